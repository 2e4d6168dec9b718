/*
 * Tests what changes the look of a body: Visual with its looks, the collider and follower that
 * depend on them, an animated switch and lines between points. Open writes the shared content,
 * puts the given body into a scene, steps once and returns it. SMALL and LARGE differ in the
 * height of the hand (1 and 3) and in the size of the box (1 and 3), so a number tells which of
 * them is worn.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using ENGINE.PHYSICS;
using GAME.PRESENTATION.WORLD;
using GAME.RPG.VISUAL;
using GAME.UTILS;
using TESTS.CONTENT;
using TESTS.GAME.CORE;

namespace TESTS.GAME.PRESENTATION;

public class VisualTests : WorldTest
{
    static SceneObject Open(string body)
    {
        Written.Load(
            $$$$"""
            TagSO: [SHAPE]
            Layer: [DEFAULT, UNITS]
            Model SMALL: {/Hand: {at: 0 1 0}}
            Model LARGE: {/Hand: {at: 0 3 0}}
            Material IRON: {glow: 0.5}
            Template _LOOKS:
              VisualObject:
              /Part: {MeshRenderer: {model: SMALL}, MaterialAndColorSetter: , TagObject: {tagSO: SHAPE}, BoxCollider: {size: 1}}
            Template SMALL from _LOOKS:
            Template LARGE from _LOOKS: {/Part: {MeshRenderer: {model: LARGE}, BoxCollider: {size: 3}}}
            Template BEAM: {LineRenderer: , Lines3D: {lineRenderers: this}}
            VisualObjectSO SMALL: {template: SMALL}
            VisualObjectSO LARGE: {template: LARGE, materials: IRON, colors: [ff0000]}
            Clip CLIP: {length: 0.5, tracks: {/Part: {at: {0: 0, 0.5: 1}} }}
            AnimatorController SWITCH:
              bools: {Visible: false}
              states: {Off: {clip: CLIP, to: {On: Visible}}, On: {clip: CLIP, to: {Off: not Visible}}}
            Scene ROOM:
              /Scribe: {Scribe: }
              /Body: {{{{body}}}}
            """);
        Scenes.Load(Content.Get<Scene>("ROOM")!);
        World.Step();
        return Scenes.Roots.First(root => root.Name == "Body");
    }

    [Fact]
    public void A_body_takes_other_looks_and_their_shape_in_the_same_frame()
    {
        var body = Open("{Visual: {visualObjectSO: SMALL}, BoxCollider: , ColliderSetter: {realMeshTagSO: SHAPE, colliderType: BOX, boxCollider: BoxCollider}, /Looks from SMALL: }");
        var (visual, small, large) = (body.Get<Visual>()!, Content.Get<VisualObjectSO>("SMALL")!, Content.Get<VisualObjectSO>("LARGE")!);
        // The looks written into the scene already count as SMALL: setting SMALL keeps them, and
        // SetIfEmpty finds the place taken.
        var authored = visual.GO;
        visual.Set(small);
        visual.SetIfEmpty(large);
        Assert.Same(authored, visual.GO);

        visual.Set(large);
        // No step lies between Set and Init, so the old part must no longer be found by its SHAPE
        // tag; otherwise its size of 1 could be taken.
        body.Get<ColliderSetter>()!.Init();
        Assert.Equal(new Vector3(3), body.Get<BoxCollider>()!.Size);
        Assert.Single(body.Children);
        var material = body.GetBelow<MeshRenderer>()!.Material;
        // The asset also lists red, but after Set the material has only IRON's glow and is still
        // white.
        Assert.Equal((0.5f, Color.White), (material.GetFloat("glow"), material.Color));
        // The renderer has its own material, so changes to it do not reach the asset.
        Assert.NotSame(Content.Get<Material>("IRON"), material);

        var first = visual.GO;
        visual.Set(large);
        // Setting LARGE again builds new looks, unlike the authored SMALL above, which was kept.
        Assert.NotSame(first, visual.GO);
        visual.Unset();
        Assert.True(visual.IsEmpty());
    }

    [Fact]
    public void Looks_take_the_layer_of_their_body_and_hands_are_found_in_each_of_them()
    {
        var body = Open("{layer: UNITS, RigidBody: {kinematic: true}, /Looks: {Visual: }, /Sword: {PartFollower: {part: /Hand}}}");
        var (visual, sword) = (body.Find("Looks")!.Get<Visual>()!, body.Find("Sword")!);
        // SMALL comes twice, so the follower must also find the hand after a change back.
        foreach (var (looks, height) in new[] { ("SMALL", 1), ("LARGE", 3), ("SMALL", 1) })
        {
            visual.Set(Content.Get<VisualObjectSO>(looks)!);
            // The follower gets one frame to move the sword to the new hand.
            World.Step();
            Assert.Equal(height, sword.Position.Y);
            Assert.Equal(body.Layer, visual.Object.GetBelow<MeshRenderer>()!.Object.Layer);
        }
    }

    [Fact]
    public void A_switch_tells_when_its_animation_begins_and_has_ended()
    {
        var body = Open("{Animator: {controller: SWITCH}, AnimationBoolController: {OnStartTrueAnimationEvent: /Scribe.Scribe.Write(\"begins\"), OnEndTrueAnimationEvent: /Scribe.Scribe.Write(\"ended\")}, /Part: }");
        var lines = Scenes.Find<Scribe>()!.Lines;
        body.Get<AnimationBoolController>()!.SetValue(true, () => lines.Add("back"));
        // SetValue returns before anything is told; the events come with the frames.
        Assert.Empty(lines);
        // The clip lasts 0.5 seconds, but the end is not yet told at 0.55, only by 0.65. The
        // callback comes before the end event.
        World.Run(0.55f);
        Assert.Equal(["begins"], lines);
        World.Run(0.1f);
        Assert.Equal(["begins", "back", "ended"], lines);
        // The switch is already on, so nothing is told again and the count stays at 3.
        body.Get<AnimationBoolController>()!.InvokeTrue();
        World.Run(1);
        Assert.Equal(3, lines.Count);
    }

    [Fact]
    public void Lines_share_out_pairs_of_points_and_leave_an_odd_one()
    {
        var body = Open("{Line3D: {template: BEAM}}");
        var beams = body.Get<Line3D>()!;
        beams.CreateLines(3);
        // Five points make two pairs for the first two lines; the fifth has no partner, so the
        // third line stays empty.
        beams.InvokeOneToAll([Vector3.Zero, Vector3.One, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ]);
        Assert.Equal([2, 2, 0], body.GetAllBelow<LineRenderer>().Select(line => line.PointCount));
        // A single point makes no pair, and the lines must then lose their old points.
        beams.Invoke([Vector3.One]);
        Assert.Equal([0, 0, 0], body.GetAllBelow<LineRenderer>().Select(line => line.PointCount));
        var first = body.Children[0];
        beams.CreateLines(4);
        Assert.Same(first, body.Children[0]);
        // Growing to 4 kept the first line, but shrinking to 2 removes it, at once and without a
        // step.
        beams.CreateLines(2);
        Assert.Equal((2, true), (body.Children.Count, first.IsGone));
    }
}
