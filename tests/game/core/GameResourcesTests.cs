/*
 * Checks how GameResources hands out assets, singly by ID and as lists by class. The constructor
 * loads the assets of Tools and turns the full log on. The tests then take them in by different
 * roads: a direct call, a ResourceInitializer in a scene, or settings that fill themselves from
 * the content.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.RESOURCES;
using TESTS.CONTENT;

namespace TESTS.GAME.CORE;

public abstract class ToolSO : BaseSO;

public class HammerSO : ToolSO;

public sealed class SledgeSO : HammerSO;

public class GameResourcesTests : WorldTest
{
    /// <summary>
    /// HIDDEN can be fetched by its ID but stays out of the lists, because of noCaching. Three of
    /// the four entries in START have preCache, so the progress counts to 3. LOST names a path with
    /// no asset behind it and has to end as an error.
    /// </summary>
    const string Tools = """
        HammerSO: [CLAW, BALL]
        SledgeSO: [SLEDGE]
        HammerSO HIDDEN: {noCaching: true}
        GameResourcesSettingsSO START:
          loadResourcePaths:
            TESTS.GAME.CORE.SledgeSO: {preCache: true, info: Sledges}
            TESTS.GAME.CORE.HammerSO: {preCache: true, info: Hammers, resourcePaths: {BALL: test/BALL, LOST: test/LOST}}
            TESTS.GAME.CORE.ToolSO: {info: never}
            GAME.CORE.LOCALIZATION.LanguageSO: {preCache: true, info: Languages}
        """;

    readonly List<string> _notices = [];

    public GameResourcesTests()
    {
        Written.Load(Tools);
        GameLog.Init(GameLogType.FULL);
    }

    static string Names(IEnumerable<BaseSO> assets) => string.Join(' ', assets.Select(asset => asset.ID));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Lists_hold_one_class_whole_whatever_was_asked_for_before(bool allAtOnce)
    {
        if (allAtOnce)
            GameResources.Init();
        else
            GameResources.FakeInit();
        // The single lookups come before the lists, so that a list made of what was already
        // fetched would give itself away, for instance by holding HIDDEN.
        Assert.Equal("BALL", GameResources.GetData<HammerSO>("BALL")!.ID);
        Assert.Equal("SLEDGE", GameResources.GetData<ToolSO>("SLEDGE")!.ID);
        Assert.Equal("HIDDEN", GameResources.GetData<HammerSO>("HIDDEN")!.ID);
        Assert.Null(GameResources.GetData<SledgeSO>("BALL"));
        Assert.Equal("CLAW BALL", Names(GameResources.GetResourceList<HammerSO>()));
        Assert.Empty(GameResources.GetResourceList<ToolSO>());
        Assert.Equal("CLAW BALL SLEDGE", Names(GameResources.GetResourceListByBaseClass<ToolSO>()));
    }

    [Fact]
    public void Settings_decide_what_is_taken_in_while_the_progress_is_told()
    {
        Written.Load(Tools + """

            Scene START:
              /Resources:
                ResourceInitializer: {initializeType: ON_AWAKE, resourceLoadingType: LOAD_FROM_SETTINGS, gameResourcesSettingsSO: START}
            """);
        Scenes.Load(Content.Get<Scene>("START")!);
        World.Step();
        var initializer = Scenes.Find<ResourceInitializer>()!;
        initializer.OnPercentTextEvent.Raised += _notices.Add;
        initializer.OnAmountChangeTextEvent.Raised += text => _notices.Add(text.Split(' ')[1]);
        initializer.OnInitEvent.Raised += () => _notices.Add("done");
        World.Run(0.2f);
        Assert.Equal(["33%", "1/3", "67%", "2/3", "100%", "3/3", "done"], _notices);
        Assert.Equal("Loading resource type TESTS.GAME.CORE.HammerSO at path test/LOST - not found!", Assert.Single(Errors));
        // The entry for HammerSO names BALL and LOST, so CLAW is missing from the list, yet a
        // lookup by ID still finds it. SledgeSO names no paths and gets its class whole.
        Assert.Equal("BALL", Names(GameResources.GetResourceList<HammerSO>()));
        Assert.Equal("SLEDGE", Names(GameResources.GetResourceList<SledgeSO>()));
        Assert.Equal("CLAW", GameResources.GetData<HammerSO>("CLAW")!.ID);
    }

    [Fact]
    public void Settings_can_be_filled_with_all_that_there_is()
    {
        var settings = new GameResourcesSettingsSO();
        settings.FillResources();
        settings.UpdateResources();
        // HIDDEN counts among the three hammers, and the abstract ToolSO gets no entry.
        Assert.Equal(["SledgeSO 1", "HammerSO 3"], settings.ResourcePaths.Select(entry => $"{entry.info} {entry.resourcePaths.Count}"));
        Assert.Equal("test/CLAW", settings.GetPathByTypeAndID(typeof(HammerSO), "CLAW"));
    }
}
