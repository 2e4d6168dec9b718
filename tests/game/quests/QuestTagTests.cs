/*
 * Runs quest steps that act on tagged things and checks what became of the scene. Room creates a
 * room with three things tagged LAMP and only then begins the quest, because the steps run within
 * Begin and have to find those things there. Most results are read from the room or through the
 * tag afterwards. Requests for effects are instead caught by listeners, which must be set up
 * before Room is called.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.CORE.EVENTS;
using GAME.PRESENTATION.WORLD;

namespace TESTS.GAME;

/// <summary>What quests do to things that have a tag.</summary>
public class QuestTagTests : QuestTest
{
    const string A = "DEBUG_ShowConsoleMessage: {text: a}";
    /// <summary>
    /// Enabling a lamp activates its Lit object, while disabling it switches off the lamp itself,
    /// so both leave a trace in the scene. Two is the only lamp with a renderer, a place away from
    /// the origin and a turn, and it carries no item. Other uses the same model as Two but has no
    /// tag.
    /// </summary>
    const string Lamps = """
        TagSO: [LAMP, BURNS]
        ItemSO: [OIL, WAX]
        ParticleEffectSO: {SMOKE: {template: EFFECT}, SPARKS: {template: EFFECT}}
        Template EFFECT: {ParticleEffect: }
        Template POOL: {ParticleEffectPoolManager: }
        SoundSO HUM: {audioClip: HUM}
        Sound HUM: {layers: {wave: SINE}}
        Model BOX: {shapes: [Box: {}]}
        Template ROOM:
          /One: {ItemTagObject: {tagSO: LAMP, itemSO: OIL, OnEnableEvent: /Lit1.SetActive(true), OnDisableEvent: /One.SetActive(false)}}
          /Two: {at: 10 0 0, turn: 0 90 0, TagObject: {tagSO: LAMP, OnEnableEvent: /Lit2.SetActive(true), OnDisableEvent: /Two.SetActive(false)}, SHADER_ChangeValue: {renderer: MeshRenderer}, MeshRenderer: {model: BOX}}
          /Three: {ItemTagObject: {tagSO: LAMP, itemSO: WAX, OnEnableEvent: /Lit3.SetActive(true), OnDisableEvent: /Three.SetActive(false)}}
          /Other: {MeshRenderer: {model: BOX}}
          /Lit1: {active: false}
          /Lit2: {active: false}
          /Lit3: {active: false}
        """;

    /// <summary>
    /// The expected digits name the lamps chosen out of One, Two and Three. One past the first and
    /// one before the last both give 2, and WAX fits only Three. INDEX without an index chooses
    /// none.
    /// </summary>
    [Theory]
    [InlineData("", "123")]
    [InlineData(", indexType: FIRST", "1")]
    [InlineData(", indexType: LAST", "3")]
    [InlineData(", indexType: INDEX", "")]
    [InlineData(", indexType: FROM_FIRST_PLUS_INDEX, index: 1", "2")]
    [InlineData(", indexType: FROM_LAST_MINUS_INDEX, index: 1", "2")]
    [InlineData(", findType: ITEM_SO, itemSO: WAX", "3")]
    public void The_chosen_ones_answer(string choice, string lit)
    {
        var room = Room($"TAGOBJECTS_EnableDisableTagObject: {{tagSO: LAMP{choice}}}");
        // Keeps the digits whose Lit object is active. The letter a is expected even where no lamp
        // was chosen, so an empty choice doesn't stop the graph.
        Assert.Equal(lit, string.Concat("123".Where(number => room.Find($"Lit{number}")!.ActiveSelf)));
        Assert.Equal("a", Said);
    }

    /// <summary>
    /// A lamp that is disabled or disposed drops out of what the tag finds while the step is still
    /// going through the lamps. Walking a list that shrinks on the way could take One and then skip
    /// Two, so the test asks for none to be left.
    /// </summary>
    [Theory]
    [InlineData("TAGOBJECTS_EnableDisableMultiTagObjects: {tagsFinder: {tagSO: LAMP, enableDisableType: DISABLE}}")]
    [InlineData("WORLD_DisposeGameObject: {tagSO: LAMP}")]
    [InlineData("WORLD_DisposeWorldObject: {tagSO: LAMP}")]
    public void What_goes_doesnt_keep_the_next_from_going(string step)
    {
        Room(step);
        Assert.Equal((0, "a"), (Asset<TagSO>("LAMP").FindObjectsAll().Count, Said));
    }

    [Fact]
    public void One_thing_glows_and_others_like_it_dont()
    {
        var room = Room("SHADER_SetShaderValue: {tagOS: LAMP, shaderParameterID: glow, value: 0.5}");
        // Two and Other are drawn from the same model, so a value written into something they
        // share would show up on both.
        Assert.Equal((0.5f, 0), (Glow("Two"), Glow("Other")));

        float Glow(string part) => room.Find(part)!.Get<MeshRenderer>()!.Material.GetFloat(NameHash.Of("glow"));
    }

    /// <summary>An effect that hangs on something stands off it by the offset, wherever that is.</summary>
    [Theory]
    [InlineData("VFX_SpawnParticle: {particleEffectSO: SMOKE")]
    [InlineData("VFX_SpawnSound: {soundSO: HUM")]
    public void An_effect_comes_to_each_of_them(string step)
    {
        // Both kinds of request go into one list, since the same test serves the particle step and
        // the sound step.
        var places = new List<(Vector3, SceneObject?)>();
        GameEventsSystem.Listen<EVENT_SpawnWorldParticle>(Scenes.Life, asked => places.Add((asked.position, asked.parent)));
        GameEventsSystem.Listen<EVENT_SpawnWorldSound>(Scenes.Life, asked => places.Add((asked.position, asked.parent)));
        var room = Room($"{step}, tagSO: LAMP, offsetPosition: 0 1 0}}, {step}, tagSO: LAMP, setParent: true, offsetPosition: 0 1 0}}");
        // The first step asks for three effects without a parent, at the lamp's place plus the
        // offset: 10 0 0 and 0 1 0 give 10 1 0 for Two.
        Assert.Equal([(new(0, 1, 0), null), (new(10, 1, 0), null), (new(0, 1, 0), null)], places[..3]);
        // The second step's requests begin at index 3, so index 4 is Two. With a parent the
        // position is the bare offset, counted from the parent, and not 10 1 0.
        Assert.Equal((new(0, 1, 0), room.Find("Two")), places[4]);
    }

    [Fact]
    public void Only_effects_of_that_kind_end()
    {
        Write(Lamps);
        // The pool's template can be had only once Lamps is loaded, and the pool should stand in
        // the scene before Room runs the spawning steps. That is why Lamps is written here ahead
        // of Room.
        Content.Get<Template>("POOL")!.Create();
        const string Smoke = "VFX_SpawnParticle: {particleEffectSO: SMOKE, tagSO: LAMP", Hangs = "setParent: true, addTagsSO: BURNS";
        // Smoke is left without its closing brace so that each use can add its own ending. The
        // steps hang a SMOKE and a SPARKS on each of the three lamps, then despawn SMOKE, which
        // must leave the three SPARKS alone.
        Room($"{Smoke}, {Hangs}}}, {Smoke.Replace("SMOKE", "SPARKS")}, {Hangs}}}, {Smoke}, spawnDespawnType: DESPAWN}}");
        Assert.Equal(["SPARKS", "SPARKS", "SPARKS"], Asset<TagSO>("BURNS").FindObjectsAllOfType<ParticleEffect>().Select(effect => effect!.ParticleEffectSO!.ID));
    }

    static SceneObject Room(string steps)
    {
        Write(Lamps);
        var room = Content.Get<Template>("ROOM")!.Create();
        Begin($"[{steps}, {A}]", Lamps);
        return room;
    }
}
