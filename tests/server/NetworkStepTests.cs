/*
 * Runs network steps inside small behaviour flows and checks whether the step behind them is
 * reached. GoesOn loads a flow that ends by setting DONE in _data, then steps the world until DONE
 * appears or the frames run out. The stages of the test build on one another: port 1, a server
 * without a login, then a registered player whose profile is saved, changed and loaded back.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.BEHAVIOUR.GAMEFLOW;
using GAME.CORE.SAVES;
using GAME.ITEMS.MODEL;
using GAME.LEVELS;
using GAME.NET;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.ONLINE;

/// <summary>Steps of the game's flow that ask the server: what follows them waits for the answer, and the game for nothing.</summary>
public class NetworkStepTests : ServerTest
{
    /// <summary>
    /// Shared by the flows of one test, so what a step leaves here, such as LOCATON, can be read
    /// after its flow. DONE has to be removed before each run.
    /// </summary>
    readonly Structure _data = new();

    static ServerProfile Record => PlayerData.Data.ServerProfile;

    /// <summary>Runs steps, and tells whether what follows them came within a while.</summary>
    bool GoesOn(string steps, int frames = 2000)
    {
        Written.Load($$"""
            LevelSO: [FORT]
            UnitSO: [HERO]
            GameBehaviourSO FLOW: {rootNode: [{{steps}}, PARAMETERS_SetBoolParameter: {saveID: DONE, value: true}]}
            """);
        _data.Remove("DONE");
        var flow = Content.Get<GameBehaviourSO>("FLOW")!.Clone()!;
        flow.Init(_data, isSubTree: false);
        flow.Execute();
        // The sleep gives the answer real time to arrive: 2000 frames last at least about two
        // seconds.
        for (var i = 0; i < frames && !_data.Contain("DONE"); i++, Thread.Sleep(1))
            World.Step();
        return _data.Contain("DONE");
    }

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void The_flow_goes_on_with_the_answer(ServerType door)
    {
        Enter(door, port: 1);
        PlayerData.ReinitSaveData(new());
        Assert.False(GoesOn("NETWORK_CheckConnection: ", frames: 100));
        Assert.True(GoesOn("NETWORK_SendNetworkEvents: , NETWORK_LoadProfileFromServer: "));
        Enter(door);
        Assert.True(GoesOn("NETWORK_CheckConnection: , NETWORK_CanConnectToServer: "));
        Assert.False(GoesOn("NETWORK_IsloginedToServer: ", frames: 20));
        Assert.True(GoesOn("NETWORK_SendUserLocation: {sendGetType: HAS, reverse: true}"));

        (Record.email, Record.password) = ("ada@far.camp", "a");
        Answer(NetworkSystem.RegisterPlayerProfile());
        Levels.Instance.Current = Levels.Instance.GetLevel(Content.Get<LevelSO>("FORT"));
        Assert.True(GoesOn("NETWORK_SendUserLocation: {firstTime: true}, NETWORK_SendUserLocation: {sendGetType: HAS}, NETWORK_SendUserLocation: {sendGetType: GET}"));
        Assert.Equal("FORT", _data.Get<LevelSO>("LOCATON")!.ID);

        PlayerData.Data.SetValue("POWER", 3);
        var hero = Unit.Create(Content.Get<UnitSO>("HERO")!, "PLAYER", register: true);
        Assert.True(GoesOn("NETWORK_SaveProfileToServer: "));
        // Changed but not saved, so the 3 expected below shows that loading replaced the local
        // value.
        PlayerData.Data.SetValue("POWER", 4);
        Assert.True(GoesOn("NETWORK_LoadUnitFromServer: {profileID: ada@far.camp, unitActionType: REGISTER}"));
        // Registering replaces the unit under PLAYER, and the storage under that ID must change
        // with it.
        Assert.NotSame(hero, Unit.Get("PLAYER"));
        Assert.Same(Unit.Get("PLAYER")!.Storage, Storage.Get("PLAYER"));
        Assert.True(GoesOn("NETWORK_LoadProfileFromServer: "));
        Assert.Equal((3, "ada@far.camp"), (PlayerData.Data.GetValue<int>("POWER"), Record.email));
        Assert.False(GoesOn("NETWORK_LoadUnitFromServer: {profileID: nobody}", frames: 200));
        Assert.Contains("In profile nobody no save data detected!", Errors);
    }
}
