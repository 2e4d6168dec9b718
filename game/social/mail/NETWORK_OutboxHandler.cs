namespace GAME.NET;

/// <summary>
/// Sees to what the game or the server left half done: a letter that was being written gives its things back, one that was on its way
/// goes on, and so do points for a board.
/// </summary>
public sealed class NETWORK_OutboxHandler : SelfStarter
{
    public void SendAgain()
    {
        if (!NetworkSystem.IsLogined)
            return;
        _ = Outbox.Instance.SendAgain();
        _ = EarnedPoints.Instance.SendAgain();
    }

    protected override void Begin() => MailDraft.GiveBack();
}
