/*
 * Tests sounds, particle effects and texts that are lent from pools and go back when they end.
 * Open writes the shared assets and a scene with the event bus, a Scribe, the three pools and the
 * parts of the test. Some spawns go through a component on a unit, others through an event on the
 * bus. Several tests use an object again after its return, because its former user must then have
 * no more hold on it.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using ENGINE.SOUND;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.PRESENTATION.WORLD;
using TESTS.CONTENT;
using TESTS.GAME.CORE;

namespace TESTS.GAME.PRESENTATION;

public class WorldEffectTests : WorldTest
{
    /// <summary>
    /// Sounds last 1 second and SPARKS 2. The -1 of HUM and AURA means without end, so these go on
    /// until somebody returns them.
    /// </summary>
    const string Assets =
        """
        Sound TICK: {length: 1, layers: {wave: SINE, hold: 1}}
        Sound from TICK: {TOCK: , CHIME: }
        SoundSO TICK: {audioClip: TICK}
        SoundSO from TICK: {TOCK: {audioClip: TOCK}, CHIME: {audioClip: CHIME}, HUM: {clipTime: -1}}
        Template SOUND: {AudioSource: , WorldSound: }
        Template SPARKS: {ParticleEffect: , ParticleSystem: }
        ParticleEffectSO SPARKS: {template: SPARKS, delayTime: 2}
        ParticleEffectSO AURA: {template: SPARKS, delayTime: -1}
        Template NUMBER: {WorldPopup: {worldText: this}, WorldText: }
        WorldPopupSO NUMBER: {template: NUMBER}

        """;

    static void Open(string parts)
    {
        Written.Load(
            $$$$"""
            {{{{Assets}}}}
            Scene FIELD:
              /Bus: {GameEventsSystem: }
              /Scribe: {Scribe: }
              /Pools:
                SoundPoolManager: {template: SOUND, startPoolObjects: [TICK], startCount: 1}
                ParticleEffectPoolManager:
                WorldPopupPoolManager:
              {{{{parts}}}}
            """);
        Scenes.Load(Content.Get<Scene>("FIELD")!);
        World.Step();
        World.Step();
    }

    /// <summary>
    /// The object that carries the pools; a sound that has been returned is its child again.
    /// </summary>
    static SceneObject Pools => Scenes.Find<SoundPoolManager>()!.Object;
    static SceneObject Part(string name) => Scenes.Roots.First(root => root.Name == name);
    /// <summary>
    /// Counts the active sounds only; those resting in the pool are left out.
    /// </summary>
    static int Sounding => Scenes.FindAll<WorldSound>().Count;

    static ParticleEffect Spawn(string effect, float time, SceneObject? parent = null)
    {
        // The callback fills this while Trigger runs, so Spawn relies on the effect being there
        // before Trigger returns.
        ParticleEffect? spawned = null;
        GameEventsSystem.Trigger(new EVENT_SpawnWorldParticle(
            Content.Get<ParticleEffectSO>(effect)!, parent, Vector3.UnitX, Vector3.UnitX, time, started => spawned = started));
        return spawned!;
    }

    [Fact]
    public void Music_never_ends_and_new_volumes_leave_it_alone()
    {
        Open(
            """
            /Music:
                AudioSource music: {mixerGroup: MUSIC}
                AudioSource interface:
                AudioSource effects:
                SoundPlaylist: {entrySoundSO: CHIME, musicClipList: [TICK, TOCK]}
                SoundManager:
                  initializeType: ON_AWAKE
                  audio_musicSource: AudioSource music
                  audio_soundUISource: AudioSource interface
                  audio_soundVFXSource: AudioSource effects
                  startWithInitClip: true
                  playFromPlaylist: true
                  playlist: SoundPlaylist
            """);
        // The part has three audio sources, so the music source is taken by its place as the first
        // one written.
        var music = (AudioSource)Part("Music").Components[0];
        Assert.Equal("CHIME", music.Clip!.Name);
        // CHIME lasts 1 second, so by now the playlist must have moved on.
        World.Run(1.1f);
        var clip = music.Clip;
        Assert.NotEqual("CHIME", clip.Name);
        PlayerData.Settings.musicVolume = -30;
        SoundEngine.ChangeSettings();
        // The new volume reaches the mixer, and the clip that plays is not exchanged for it.
        Assert.Equal((-30, clip), (Mixer.GetVolume(Mixer.MusicVolume), music.Clip));
        // Counts the silent frames in a row, updated after each pass. One silent frame between two
        // clips is allowed, two are not.
        for (int frame = 0, silent = 0; frame < 200; frame++, silent = music.IsPlaying ? 0 : silent + 1)
        {
            World.Step();
            Assert.True(silent < 2);
        }
    }

    [Fact]
    public void A_sound_goes_with_its_parent_and_returns_when_its_time_is_over_or_its_parent_rests()
    {
        Open("/Unit: {at: 5 0 0, WorldSoundEffect: {soundSO: TICK, spawnPositionType: VECTOR, position: 0 1 0, parentingType: SELF}}");
        var unit = Part("Unit");
        var effect = unit.Get<WorldSoundEffect>()!;
        effect.Play();
        var sound = unit.Children[0];
        unit.Position = new Vector3(9, 0, 0);
        // The sound hangs on the unit: (9, 0, 0) plus its offset of (0, 1, 0).
        Assert.Equal(new Vector3(9, 1, 0), sound.Position);
        World.Run(1.05f);
        Assert.Equal((Pools, false), (sound.Parent, sound.IsActive));

        effect.Play();
        unit.SetActive(false);
        // One frame of rest is enough to send the sound back, even though the unit wakes again
        // before its time is over.
        World.Step();
        unit.SetActive(true);
        Assert.Equal((Pools, false), (sound.Parent, sound.IsActive));

        // The next unit comes from the pool in the same frame.
        effect.Play();
        unit.SetActive(false);
        // Here no frame passes between off and on; EndUse alone has to send the sound back.
        unit.EndUse();
        unit.SetActive(true);
        World.Step();
        Assert.Equal((Pools, false), (sound.Parent, sound.IsActive));

        // Somebody else has it now.
        GameEventsSystem.Trigger(new EVENT_SpawnWorldSound(Content.Get<SoundSO>("TICK")!, default, Vector3.UnitZ, null, null));
        // The pool has lent the same object to the event above, so the Return of its former user
        // must not silence it.
        effect.Return();
        Assert.True(sound.IsActive);

        for (var i = 0; i < 3; i++)
            effect.Play(Content.Get<SoundSO>("HUM"));
        // HUM outlasts its clip of 1 second, and a single Return then ends all three.
        World.Run(3);
        Assert.Equal(3, Sounding);
        effect.Return();
        Assert.Equal(0, Sounding);
    }

    /// <summary>
    /// A time of 0 or less takes the asset's own: 2 for SPARKS, no end for AURA. A positive time
    /// overrides it. The 100 stands for an effect that does not end by itself.
    /// </summary>
    [Theory]
    [InlineData("SPARKS", 0, 2)]
    [InlineData("SPARKS", -2, 2)]
    [InlineData("SPARKS", 0.5f, 0.5f)]
    [InlineData("AURA", 0, 100)]
    public void An_effect_lasts_as_long_as_asked_or_as_its_asset_says(string kind, float time, float lasts)
    {
        Open("");
        var effect = Spawn(kind, time);
        // Stops just before the end, for example at 1.95 of 2 seconds; the next 0.1 passes it. An
        // endless effect is watched for 3.95 seconds and then disposed of by hand.
        World.Run(Math.Min(lasts, 4) - 0.05f);
        Assert.True(effect.IsLive);
        if (lasts > 4)
            effect.Dispose();
        World.Run(0.1f);
        Assert.False(effect.IsLive);
    }

    [Fact]
    public void An_effect_turns_in_the_world_and_tells_of_its_end_once()
    {
        Open("/Unit: {at: 5 0 0, turn: 0 90 0, scale: 2, WorldParticleEffect: {particleEffectSO: AURA, OnDisposeEvent: /Scribe.Scribe.Write(\"over\")}}");
        var unit = Part("Unit");
        var placed = Spawn("AURA", 0, unit).Object;
        // Place and scale are local to the unit, so the effect takes on the unit's scale of 2.
        Assert.Equal((Vector3.UnitX, Vector3.One), (placed.LocalPosition, placed.LocalScale));
        // The direction is meant in the world: the effect faces X although its parent is turned by
        // 90 degrees.
        Assert.True(Vector3.Distance(Vector3.UnitX, placed.Forward) < 1e-4f);

        var effects = new List<ParticleEffect>();
        unit.Get<WorldParticleEffect>()!.Spawn(effects.Add);
        unit.Get<WorldParticleEffect>()!.Spawn(effects.Add);
        effects[0].Return();
        // A second Return of the same effect must not tell of its end again.
        effects[0].Return();
        Assert.Single(Scenes.Find<Scribe>()!.Lines);
        // The pool lends the same effect to a spawn that has nothing to do with the unit. Its
        // return must not write to the unit's event, so only effects[1] adds the second line.
        Assert.Same(effects[0], Spawn("AURA", 0));
        effects[0].Return();
        effects[1].Return();
        Assert.Equal(2, Scenes.Find<Scribe>()!.Lines.Count);
    }

    [Fact]
    public void An_endless_effect_waits_for_a_hidden_bearer_but_not_for_one_that_rests()
    {
        Open("/Unit: ");
        var unit = Part("Unit");
        var (aura, sparks) = (Spawn("AURA", 0, unit), Spawn("SPARKS", 0, unit));
        // Two rounds take 1.2 seconds, less than the 2 that SPARKS lasts, so it is the hiding that
        // ends it. AURA stays through both.
        for (var i = 0; i < 2; i++)
        {
            unit.SetActive(false);
            World.Run(0.5f);
            unit.SetActive(true);
            World.Run(0.1f);
        }
        Assert.Equal((true, false), (aura.IsLive, sparks.IsLive));
        unit.SetActive(false);
        World.Run(0.5f);
        // Hiding alone leaves AURA on the unit; EndUse makes it go, although the unit is still
        // inactive.
        unit.EndUse();
        World.Run(0.1f);
        Assert.Empty(unit.Children);
    }

    [Fact]
    public void Texts_in_the_world_stand_where_they_are_asked_for_and_are_used_again()
    {
        Open("/Unit: {at: 5 0 0, WorldPopupHandler: {worldPopupSO: NUMBER, textData: Hello}}");
        var shown = new List<WorldPopup>();
        var handler = Part("Unit").Get<WorldPopupHandler>()!;
        handler.OnPopupSpawnedEvent.Raised += shown.Add;
        handler.Invoke();
        handler.Invoke("12");
        // Without an argument the handler shows its own textData.
        Assert.Equal(["Hello", "12"], shown.Select(popup => popup.Object.Get<WorldText>()!.Text));
        Assert.Equal(5, shown[1].Object.Position.X);
        // The second text pushes the first one up at once, without a step.
        Assert.True(shown[0].Object.Position.Y > 0.4f, "the newer one covers the older one");
        shown[0].Dispose();
        // A second Dispose must not store the popup twice. "13" gets it back and "14" needs a new
        // one, so four texts use 3 popups; stored twice, it would serve both and leave 2.
        shown[0].Dispose();
        handler.Invoke("13");
        handler.Invoke("14");
        Assert.Same(shown[0], shown[2]);
        Assert.Equal(3, shown.Distinct().Count());
    }

    [Fact]
    public void A_clip_calls_its_sounds_by_number_also_where_a_copy_has_other_takes()
    {
        Written.Load("""
            Sound: {GRASS: {layers: {wave: NOISE}}, STONE: {layers: {wave: WOOD}}}
            Template BODY:
              ClipSounds: {sounds: {0: {takes: GRASS, OnSoundEvent: /Dust.SetActive(true)}, 1: GRASS}}
              /Dust: {active: false}
            Template QUARRY_BODY from BODY: {ClipSounds: {sounds: {0: STONE}}}
            """);
        // QUARRY_BODY replaces only the takes of sound 0; that sound's event and sound 1 come from
        // BODY.
        var body = Content.Get<Template>("QUARRY_BODY")!.Create<ClipSounds>();

        // Sound 1 has no event, so Dust stays off until number 0 is called.
        body.OnSound(1);
        Assert.False(body.Object.Find("Dust")!.IsActive);
        body.OnSound(0);
        Assert.True(body.Object.Find("Dust")!.IsActive);
    }
}
