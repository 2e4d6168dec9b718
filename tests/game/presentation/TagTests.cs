/*
 * Checks how objects are listed under their tag and how a TagObjectFinder picks among them. Open
 * writes four bearers of LAMP, A to D, which switch themselves off and write their letter to the
 * Scribe when they are told to disable. The Scribe's lines therefore show whom the finder reached
 * and in which order, while Names shows who is still listed.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.PRESENTATION.WORLD;
using TESTS.CONTENT;
using TESTS.GAME.CORE;

namespace TESTS.GAME.PRESENTATION;

public sealed class Signpost : SceneComponent
{
    public TagObjectFinder finder = new();
}

public class TagTests : WorldTest
{
    /// <summary>
    /// Looked up at each use, so it comes from the content that Open has just loaded.
    /// </summary>
    static TagSO Tag => Content.Get<TagSO>("LAMP")!;

    static string Names => string.Join(" ", Tag.FindObjectsAll().Select(tagObject => tagObject.Object.Name));

    static void Open(string finder = "")
    {
        Written.Load(
            $$$$"""
            TagSO: [LAMP, TORCH, OIL]
            Template _LAMP: {StringTagObject: {tagSO: LAMP, text: tall}}
            Scene YARD:
              /Tags: {TagObjectManager: {initializeType: ON_START}}
              /Scribe: {Scribe: , Signpost: {finder: { {{{{finder}}}} }}}
              /A from _LAMP: {StringTagObject: {OnDisableEvent: [this.SetActive(false), /Scribe.Scribe.Write("A")]}}
              /B from _LAMP: {StringTagObject: {text: low, OnDisableEvent: [this.SetActive(false), /Scribe.Scribe.Write("B")]}}
              /C: {BaseSOTagObject: {tagSO: LAMP, baseSO: OIL, OnDisableEvent: [this.SetActive(false), /Scribe.Scribe.Write("C")]}}
              /D from _LAMP: {StringTagObject: {OnDisableEvent: [this.SetActive(false), /Scribe.Scribe.Write("D")]}}
            """);
        Scenes.Load(Content.Get<Scene>("YARD")!);
        World.Step();
        World.Step();
    }

    /// <summary>
    /// A and D keep the template's text "tall", while B overrides it and C has no text.
    /// FROM_LAST_MINUS_INDEX counts back from D: place 3 - 1 = 2 is C. INDEX without an index
    /// reaches nobody.
    /// </summary>
    [Theory]
    [InlineData("", "A B C D")]
    [InlineData("findType: TEXT, text: tall", "A D")]
    [InlineData("findType: BASE_SO, baseSO: OIL", "C")]
    [InlineData("indexType: FIRST", "A")]
    [InlineData("indexType: LAST", "D")]
    [InlineData("indexType: INDEX, index: 1", "B")]
    [InlineData("indexType: FROM_LAST_MINUS_INDEX, index: 1", "C")]
    [InlineData("indexType: INDEX", "")]
    public void A_finder_reaches_whom_it_means_though_they_switch_themselves_off(string finder, string reached)
    {
        // An empty case would leave a comma and a blank at the end, which are cut off.
        Open($"tagSO: LAMP, enableDisableType: DISABLE, {finder}".TrimEnd(',', ' '));
        // Those reached leave the tag's list while the finder is still going through it, and
        // nobody may be skipped for that.
        Scenes.Find<Signpost>()!.finder.EnableDisableTagObject();
        Assert.Equal(reached, string.Join(" ", Scenes.Find<Scribe>()!.Lines));
        Assert.Equal(4 - Scenes.Find<Scribe>()!.Lines.Count, Tag.FindObjectsAll().Count);
    }

    [Fact]
    public void Objects_are_known_by_their_tag_from_the_moment_they_have_it_until_they_go()
    {
        Open();
        var first = Tag.FindObjectsAll()[0].Object;
        first.SetActive(false);
        first.SetActive(true);
        // Switching off takes A from the list, and switching on adds it at the end.
        Assert.Equal("B C D A", Names);

        var sleeping = SceneObject.Create("E");
        sleeping.SetActive(false);
        var tagObject = sleeping.Add<BaseSOTagObject>();
        // The object is inactive, so Init itself has to list it. The second Init moves it from
        // TORCH to LAMP.
        tagObject.Init(Content.Get<TagSO>("TORCH")!);
        tagObject.Init(Tag);
        Assert.Empty(Content.Get<TagSO>("TORCH")!.FindObjectsAll());
        Assert.Equal("B C D A E", Names);
        sleeping.Destroy();
        first.Destroy();
        Assert.Equal("B C D", Names);

        // The result keeps a place for each listed object: B and D have no BaseSOTagObject and
        // give null.
        Assert.Equal([null, "C", null], Tag.FindObjectsAllOfType<BaseSOTagObject>().Select(found => found?.Object.Name));
        Assert.Equal("B", Tag.FindFirstOneOfType<SceneObject>()!.Name);
        Assert.Null(Tag.GetComponents<SceneObject>(Scenes.Find<Scribe>()!.Object));
        // Disabling the manager empties the list, though B, C and D still exist.
        Scenes.Find<TagObjectManager>()!.Enabled = false;
        Assert.Equal("", Names);
    }
}
