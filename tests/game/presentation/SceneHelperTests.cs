/*
 * Tries small scene helpers one at a time: a spawner, a selector of random indexes, an animation
 * player and a component that writes a shader value. Each test writes its own scene, calls the
 * helper and reads the result from the parts.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.PRESENTATION.COMPONENTS;
using TESTS.CONTENT;

namespace TESTS.GAME.PRESENTATION;

public class SceneHelperTests : SceneTest
{
    [Fact]
    public void A_spawner_keeps_its_template_and_replaces_the_copies()
    {
        Open("""
            /Spawner: {SimpleSceneObjectSpawner: {container: /Box, template: /Box/Pattern, clearOnSpawn: true}}
            /Box: {/Pattern: {at: 1 0 0}}
            """);
        The<SimpleSceneObjectSpawner>().Spawn(2);
        The<SimpleSceneObjectSpawner>().Spawn(3);
        // The pattern plus the 3 newest copies make 4. The 2 earlier copies are gone without a
        // step in between, and the pattern stays although it lies in the cleared container.
        Assert.Equal(4, Part("Box").Children.Count);
    }

    [Fact]
    public void Numbers_are_drawn_from_zero()
    {
        Open("/Dice: {RandomIndexSelector: {indexDataList: [{index: 1}, {index: 2}, {index: 3}]}}");
        var dice = The<RandomIndexSelector>();
        // Enough draws to hit each number that can come up. One entry stays free, which fits draws
        // of 0 to 2 against indexes 1 to 3.
        for (var i = 0; i < 200; i++)
            dice.Invoke();
        Assert.Equal(1, dice.GetFreeIndexes());
        dice.ResetUsed();
        Assert.Equal(3, dice.GetFreeIndexes());
    }

    [Fact]
    public void An_animation_ends_after_its_length_and_each_renderer_glows_alone()
    {
        Written.Load("""
            Clip OPEN: {length: 0.5}
            AnimatorController CHEST: {states: {OPEN: OPEN}}
            Material GOLD: {glow: 0.5}
            Scene TEST:
              /Chest: {Animator: {controller: CHEST}, AnimationPlayer: {animationClipName: OPEN}}
              /A: {MeshRenderer: {material: GOLD}, SHADER_ChangeValue: {renderer: MeshRenderer, shaderParameterID: glow, value: 2}}
              /B: {MeshRenderer: {material: GOLD}}
            """);
        Scenes.Load(Content.Get<Scene>("TEST")!);
        World.Step();
        var ends = 0;
        The<AnimationPlayer>().OnAnimationEnd.Raised += () => ends++;
        The<AnimationPlayer>().Play();
        // The clip lasts 0.5 seconds, so the checks at 0.45 and 0.55 enclose its end.
        World.Run(0.45f);
        Assert.Equal(0, ends);
        World.Run(0.1f);
        Assert.Equal(1, ends);

        The<SHADER_ChangeValue>().Invoke();
        // Both renderers name GOLD, yet only A changes, so the value goes to a material of its
        // own.
        Assert.Equal((2, 0.5f), (Glow("A"), Glow("B")));

        static float Glow(string name) => Part(name).Get<MeshRenderer>()!.Material.GetFloat("glow");
    }
}
