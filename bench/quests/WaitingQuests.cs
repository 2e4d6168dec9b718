using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;

namespace BENCH.QUESTS;

/// <summary>Frames in which a hundred quests are in the save, and forty of them wait in the scene: nothing is to be asked all the time.</summary>
sealed class WaitingQuests : Measurement
{
    const int Frames = 1000, Running = 40, Listed = 100;

    public WaitingQuests()
    {
        World.Reset();
        foreach (var problem in Content.Load(Path.Combine(AppContext.BaseDirectory, "quests")))
            throw new InvalidDataException(problem.ToString());
        PlayerData.ReinitSaveData(new());
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        Content.Get<Template>("LOG")!.Create().Get<QuestManager>()!.Init();
    }

    public override string Name => "frame of 40 waiting quests, 100 in the save";
    public override string Aim => "1.1";
    public override int Pieces => Frames;

    /// <summary>First without any quest, then with all.</summary>
    public override Figures Run()
    {
        var empty = base.Run();
        Begin();
        return base.Run() with { Bare = empty.Ours };
    }

    public override void Ours()
    {
        for (var i = 0; i < Frames; i++)
            World.Step();
    }

    static void Begin()
    {
        var giver = new QuestGiver(Content.Get<UnitSO>("GIVER")!);
        for (var i = 0; i < Listed; i++)
            Quests.Get(Content.Get<QuestsSO>(i < Running ? "LOG" : "BOARD")!).Add(new Quest(Content.Get<QuestSO>("WAITS")!) { QuestGiver = giver });
        if (Scenes.FindAll<QuestTree>().Count != Running)
            throw new InvalidOperationException("Not all quests run");
    }
}
