/*
 * Checks the game's real content for mistakes that loading alone might not show. Most tests load
 * the content folder, go through all assets of a kind and gather a text for each fault, so that
 * one failed run names every one of them. The round trip uses Alike to compare values, and the
 * flicker check gets its scene geometry from BodiesOf.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using ENGINE.SOUND;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.SAVES;
using GAME.PRESENTATION.WORLD;
using GAME.UTILS;

namespace TESTS.GAME;

public class ContentTests : WorldTest
{
    [Fact]
    public void All_content_fits() => Assert.Empty(Content.Check(Content.FindFolder()).Problems);

    /// <summary>As the inspector shows it and somebody types it again, and as a tool writes it into its file.</summary>
    [Fact]
    public void What_is_written_of_an_asset_reads_as_the_same()
    {
        Content.Load(Content.FindFolder());
        var (wrong, loading, part) = (new List<string>(), Loading.OfContentInUse(), SceneObject.Create("part"));
        foreach (var asset in Content.All<Asset>())
            foreach (var field in Fields.Of(asset.GetType()).All.Where(field => Typed.CanRead(field.Type)))
            {
                var value = field.Info.GetValue(asset);
                var text = Writer.Write(value, field.Type);
                // A graph within a thing stays with its file.
                if (value is null || text.Contains(": ...,") || text.Contains(": ...}"))
                    continue;
                // Read returns null when all went well and otherwise a description of the problem,
                // so the comparison below only runs on a value that was really read.
                if (Typed.Read(loading, part, field.Type, text, out var read) is { } problem)
                {
                    // After a failure a new Loading is taken, so that the following fields aren't
                    // read with one that has already met a problem.
                    loading = Loading.OfContentInUse();
                    wrong.Add($"{asset.GetType().Name} {asset.Name}.{field.Name}: {text} -> {problem}");
                }
                else if (Alike.Differ(value, read) is { } difference)
                    wrong.Add($"{asset.GetType().Name} {asset.Name}.{field.Name}: {text} -> {difference}");
            }
        Assert.Empty(wrong);
    }

    [Fact]
    public void Nothing_flickers()
    {
        Content.Load(Content.FindFolder());
        // A model is checked alone, in its own space; a scene is checked with all its bodies at
        // their places in the world.
        var models = Content.All<Model>().Select(model => (model.Name, Flicker.In((model.Mesh, Matrix4x4.Identity))));
        var scenes = Content.All<Scene>().Select(scene => (scene.Name, Flicker.In(BodiesOf(scene.Root))));

        Assert.Empty(models.Concat(scenes).SelectMany(thing => thing.Item2.Select(found => $"{thing.Name} at {found.Place:0.00}: {found.Area:0.000} m²")));
    }

    /// <summary>They stop when their time is over, finished or not.</summary>
    [Fact]
    public void Sounds_in_the_world_have_the_time_they_need()
    {
        Content.Load(Content.FindFolder());
        // Only sounds that are placed in space, have a clip time of 0 or more and last longer than
        // it can be cut off at all.
        var inWorld = Content.All<SoundSO>().Where(sound => sound.SpatialBlend > 0 && sound.ClipTime >= 0 && sound.AudioClip.Length > sound.ClipTime);

        Assert.Empty(inWorld.Where(CutsOff).Select(sound => $"{sound.ID} needs more than a clipTime of {sound.ClipTime}"));
    }

    /// <summary>
    /// Skips to the clip time and looks for anything still louder than 600 of 32767. The cast comes
    /// before the doubling so that whole frames of left and right are skipped. Widening to int
    /// matters too, since Math.Abs throws for the smallest short.
    /// </summary>
    static bool CutsOff(SoundSO sound) => Recording.Of(sound.AudioClip).Samples.Skip((int)(sound.ClipTime * Mixer.Rate) * 2).Any(sample => Math.Abs((int)sample) > 600);

    [Theory]
    [InlineData(LanguageCode.English, "1,234.5")]
    [InlineData(LanguageCode.German, "1.234,5")]
    public void Each_language_writes_numbers_in_its_own_way(LanguageCode language, string written)
    {
        Content.Load(Content.FindFolder());
        Localization.Init(language);
        Assert.Equal(written, TextUtils.Number(1234.5f, "N1"));
    }

    /// <summary>
    /// A part that is switched off drops out with all its children. ActiveSelf is enough, because
    /// the walk comes down from the root and never gets below such a part.
    /// </summary>
    static IEnumerable<(Mesh, Matrix4x4)> BodiesOf(SceneObject part) => !part.ActiveSelf ? []
        : part.ChildList.SelectMany(BodiesOf).Concat(part.Get<MeshRenderer>() is { Model: { } model } ? [(model.Mesh, part.World)] : []);
}
