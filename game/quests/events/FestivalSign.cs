using ENGINE;
using GAME.NET;

namespace GAME.RPG.QUEST;

/// <summary>Tells those who pass whether the server lets an event run just now.</summary>
public sealed class FestivalSign : SceneComponent
{
    public SceneEvent OnRunningEvent = new();

    /// <summary>There is none, or nobody answers.</summary>
    public SceneEvent OnQuietEvent = new();

    [NonSerialized] readonly Question _question;

    public FestivalSign() => _question = new(this);

    public void Look() => _ = _question.Ask(
        static async () => await NetworkGameEventsDateTime.GetAllEventDateTime(NetworkSystem.ServerTime) is { } windows && GameQuestEventSO.Running(windows).Count > 0, OnRunningEvent, OnQuietEvent);
}
