using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.RESOURCES;

namespace TESTS.GAME.CORE;

public class GameResourcesTests : WorldTest
{
    abstract class ToolSO : BaseSO;

    class HammerSO : ToolSO;

    sealed class SledgeSO : HammerSO;

    sealed class Shelf : IDisposable
    {
        public Shelf(params Asset[] assets) => GameResources.Source = () => assets;
        public void Dispose() => GameResources.Source = () => [];
    }

    static readonly HammerSO _claw = new() { Name = "CLAW" };
    static readonly HammerSO _ball = new() { Name = "BALL" };
    static readonly SledgeSO _sledge = new() { Name = "SLEDGE" };

    readonly Shelf _shelf = new(_claw, _sledge, _ball);

    public override void Dispose()
    {
        _shelf.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Lists_hold_one_class_whole_whatever_was_asked_for_before(bool allAtOnce)
    {
        if (allAtOnce)
            GameResources.Init();
        else
            GameResources.FakeInit();
        Assert.Same(_ball, GameResources.GetData<HammerSO>("BALL"));
        Assert.Same(_sledge, GameResources.GetData<ToolSO>("SLEDGE"));
        Assert.Null(GameResources.GetData<SledgeSO>("BALL"));
        Assert.Equal([_claw, _ball], GameResources.GetResourceList<HammerSO>());
        Assert.Empty(GameResources.GetResourceList<ToolSO>());
        Assert.Equal([_claw, _ball, _sledge], GameResources.GetResourceListByBaseClass<ToolSO>());
    }
}
