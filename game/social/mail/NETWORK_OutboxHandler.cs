namespace GAME.NET;

/// <summary>Sees to letters that the game or the server left half done: one that was being written gives its things back, one that was on its way goes on.</summary>
public sealed class NETWORK_OutboxHandler : SelfStarter
{
    public void SendAgain() => _ = Outbox.Instance.SendAgain();

    protected override void Begin() => MailDraft.GiveBack();
}
