/*
 * Tests two kinds of pool: CratePool, which keeps crates apart by their asset, and
 * PoolableSceneObject, which lends copies of one template and can take them back after a time.
 * Open writes three crate kinds that share one template, puts the given pool into a scene, steps
 * once and returns the pool. The tests then lend and return by hand and look at which object comes
 * out next.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.PRESENTATION.POOLS;
using TESTS.CONTENT;

namespace TESTS.GAME.PRESENTATION;

public sealed class CrateSO : Asset
{
    public Crate template = null!;
}

public sealed class Crate : SceneComponent
{
    public Link<SceneObject> lid;
}

public sealed class CratePool : DictionaryPool<CrateSO, Crate>
{
    protected override Crate GetTemplate(CrateSO sourceObject) => sourceObject.template;
}

public class PoolTests : WorldTest
{
    static T Open<T>(string part) where T : SceneComponent
    {
        // With three dollar signs, single braces stay plain text and only the triple ones are
        // filled in.
        Written.Load(
            $$$"""
            Template CRATE: {Crate: {lid: /Lid}, /Lid: {BoxCollider: }}
            CrateSO WOOD: {template: CRATE}
            CrateSO from WOOD: {IRON: , PAPER: }
            Scene STORE:
              /Pool: { {{{part}}} }
            """);
        Scenes.Load(Content.Get<Scene>("STORE")!);
        World.Step();
        return Scenes.Find<T>()!;
    }

    [Fact]
    public void Lends_what_came_back_last_and_grows_only_when_it_must()
    {
        var pool = Open<CratePool>("CratePool: {startPoolObjects: [WOOD, IRON, WOOD], startCount: 3}");
        // WOOD is listed twice and counts twice: 3 entries of 3 copies make 9.
        Assert.Equal(9, pool.Object.Children.Count);
        Assert.DoesNotContain(pool.Object.Children, crate => crate.ActiveSelf);
        var kind = Content.Get<CrateSO>("PAPER")!;
        var (a, b) = (pool.Get(kind), pool.Get(kind));
        // No PAPER was prepared, so both requests had to create one: 9 + 2 = 11.
        Assert.Equal(11, pool.Object.Children.Count);
        pool.Return(kind, a);
        pool.Return(kind, b);
        // A crate that is already back must not be stored twice. The pool holds a, then b, so it
        // lends b, a and then a new one.
        pool.Return(kind, a);
        Assert.Same(b, pool.Get(kind));
        Assert.Same(a, pool.Get(kind));
        Assert.NotSame(a, pool.Get(kind));
        pool.Return(kind, a);
        // The destroyed crate was resting in the pool, which has to pass it over.
        a.Object.Destroy();
        Assert.False(pool.Get(kind).IsGone);
    }

    [Fact]
    public void Lending_makes_no_garbage_and_ends_earlier_links_but_those_that_content_wrote()
    {
        var pool = Open<CratePool>("CratePool: ");
        var kind = Content.Get<CrateSO>("WOOD")!;
        Link<Crate> link = LendOnce();
        Assert.Null(link.Value);
        // An unmeasured round first, so that what is allocated only once does not count.
        LendOften();
        World.Step();
        Assert.Equal(0, GarbageOf(LendOften));

        void LendOften()
        {
            for (var i = 0; i < 50; i++)
                LendOnce();
        }

        Link<Crate> LendOnce()
        {
            var crate = pool.Get(kind);
            Link<Crate> link = crate;
            crate.Object.SetParent(null);
            crate.Object.SetActive(true);
            // The lid link was written by content and must survive each return, unlike the link
            // taken above.
            Assert.Same(crate.Object.Children[0], crate.lid.Value);
            pool.Return(kind, crate);
            return link;
        }
    }

    [Fact]
    public void A_late_return_leaves_the_next_user_alone()
    {
        var pool = Open<PoolableSceneObject>("PoolableSceneObject: {poolbaleTemplate: CRATE, poolbaleContainer: this, startCount: 1}");
        var crate = pool.Get();
        pool.ReturnByTime(crate, 1);
        pool.Return(crate);
        // Returned early and twice while the timer of one second still runs; the crate may be lent
        // only once after that.
        pool.Return(crate);
        Assert.Same(crate, pool.Get());
        Assert.NotSame(crate, pool.Get());
        World.Run(1.1f);
        Assert.True(crate.IsActive);
        pool.ReturnByTime(crate, 1);
        World.Run(1.1f);
        Assert.False(crate.IsActive);
        crate = pool.Get();
        pool.ReturnByTime(crate, 1);
        // Disabling the pool drops the return that is still pending, so the crate stays active.
        pool.Enabled = false;
        World.Run(1.1f);
        Assert.True(crate.IsActive);
    }
}
