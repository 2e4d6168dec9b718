/*
 * Tests clips and animator controllers that are written as content, together with the templates
 * that refer to them. Wolf is one text without a mistake: the first test loads and plays it, the
 * second spoils one piece of it per case and expects a single problem. Load writes the text into a
 * folder of the test's own, which Dispose deletes.
 */
using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.CONTENT;

namespace TESTS.ENGINE;

public class ClipContentTests : WorldTest
{
    readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public override void Dispose()
    {
        Directory.Delete(_folder, true);
        base.Dispose();
    }

    IEnumerable<string> Load(string text)
    {
        File.WriteAllText(Path.Combine(_folder, "clips.yaml"), text);
        // Content.Load runs at once; only turning the problems into texts waits until the result
        // is read.
        return Content.Load(_folder).Select(problem => problem.ToString());
    }

    const string Wolf = """
        Clip WOLF_BITE:
          length: 0.7
          tracks:
            /Body: {at: {0: 0 0.62 0, 0.35: 0 0.66 0.3, 0.7: 0 0.62 0}}
            /Body/Head:
              turn: {0: 0 0 0, 0.35: 20 0 0, 0.7: 0 0 0}
          events:
            0.3: OnSound(0)
            0.35: OnAction(0)
        Clip BEAR_BITE from WOLF_BITE:
          tracks: {/Body: {at: {0.35: 0 2 0}}}
        AnimatorController WOLF:
          floats: {Speed: 0.5}
          triggers: bite
          states:
            IDLE: {to: {BITE: bite}}
            BITE: {clip: WOLF_BITE, speedParameter: AttackSpeed, to: {IDLE: {fade: 0.1}}}
        AnimatorController BEAR from WOLF:
          states: {BITE: BEAR_BITE}
        Model WOLF: {/Body: {/Head: {shapes: [Sphere: {size: 0.4}]}}}
        Template WOLF:
          MeshRenderer: {model: WOLF}
          Animator: {controller: WOLF}
          Button: {OnClickEvent: [Animator.SetTrigger("bite"), Animator.Play("BITE")]}
          AnimationPlayer: {animationClipName: IDLE}
          WalkAnimation: {parameter: Speed}
          /Collar: {PartFollower: {part: /Body}}
        Scene DEN:
          /Wolf from WOLF: {at: [1, 2]}
          /Bear from WOLF: {Animator: {controller: BEAR}}

        """;

    [Fact]
    public void A_written_controller_plays_and_its_variant_plays_other_clips()
    {
        Assert.Empty(Load(Wolf));
        var wolf = SceneObject.Create("wolf");
        var head = SceneObject.Create("Head", SceneObject.Create("Body", wolf));
        var animator = wolf.Add<Animator>();
        // The same animator plays both, so the second round also exchanges the controller of an
        // animator in use.
        foreach (var (name, height) in new[] { ("WOLF", 0.66f), ("BEAR", 2f) })
        {
            animator.Controller = Content.Get<AnimatorController>(name);
            animator.SetTrigger("bite");
            World.Step(0.35f);
            // 0.35 seconds is the time of the middle key, so the height is the written one: 0.66
            // for the wolf, 2 for the bear.
            Assert.Equal(("BITE", height), (animator.CurrentState().Name, head.Parent!.LocalPosition.Y));
            Assert.Equal(20, head.LocalAngles.X, 3);
            World.Step(0.35f);
            // The step before ended at 0.7, the clip's length; this one takes the transition to
            // IDLE.
            World.Step(0.1f);
            Assert.Equal("IDLE", animator.CurrentState().Name);
        }
    }

    /// <summary>
    /// The first text of a row must occur in Wolf letter for letter. If it does not, Replace
    /// changes nothing, no problem is found and the case fails.
    /// </summary>
    [Theory]
    [InlineData("0.35: OnAction(0)", "0.35: OnJump(0)", "OnJump(0)")]
    [InlineData("length: 0.7", "length: 0.5", "after the clip's end")]
    [InlineData("BITE: bite", "BITE: bark", "bark, which is no parameter")]
    [InlineData("BITE: bite", "BITES: bite", "no state BITES")]
    [InlineData("BITE: bite", "BITE: bite now", "\"bite now\"")]
    [InlineData("speedParameter: AttackSpeed", "speedParameter: BiteSpeed", "BiteSpeed")]
    [InlineData("/Body/Head:", "/Head:", "clips.yaml:5: WOLF has no part /Head to move (did you mean /Body/Head?)")]
    [InlineData("SetTrigger(\"bite\")", "SetTrigger(\"bit\")", "WOLF has no trigger bit (did you mean bite?)")]
    [InlineData("Play(\"BITE\")", "Play(\"BITS\")", "WOLF has no state BITS (did you mean BITE?)")]
    [InlineData("Name: IDLE", "Name: IDEL", "WOLF has no state IDEL (did you mean IDLE?)")]
    [InlineData("parameter: Speed", "parameter: Sped", "WOLF has no float Sped (did you mean Speed?)")]
    [InlineData("part: /Body", "part: /Bdy", "WOLF has no part /Bdy to follow (did you mean /Body?)")]
    [InlineData("{model: WOLF}", "{modl: WOLF}", "MeshRenderer has no field modl")]
    public void What_does_not_fit_is_said_once(string right, string wrong, string message) =>
        Assert.Contains(message, Assert.Single(Load(Wolf.Replace(right, wrong))));
}
