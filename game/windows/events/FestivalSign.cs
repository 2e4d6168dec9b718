using ENGINE;
using GAME.NET;

namespace GAME.WINDOWS;

/// <summary>Tells those who pass whether there is a reason to come: a festival runs just now, or a prize of the last one waits.</summary>
public sealed class FestivalSign : SceneComponent
{
    public SceneEvent OnCallEvent = new();

    /// <summary>There is none, or nobody answers.</summary>
    public SceneEvent OnQuietEvent = new();

    [NonSerialized] readonly Question _question;

    public FestivalSign() => _question = new(this);

    public void Look() => _ = _question.Ask(static async () => await Runs() || await HasPrize(), OnCallEvent, OnQuietEvent);

    static async Work<bool> Runs() => await GameQuestEventSO.Running() is { Count: > 0 };

    static async Work<bool> HasPrize() => NetworkSystem.IsLogined && PlayerData.Data.ServerProfile.email is { } player
        && await Prizes.All(player) is { } reached && reached.Exists(static one => Prizes.CanBeClaimed(one) || Prizes.IsOwed(one));
}
