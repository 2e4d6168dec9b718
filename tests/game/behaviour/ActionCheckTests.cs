/*
 * Checks that the content reports steps of a behaviour tree that could have no effect. Each case
 * puts its steps into the tree of one unit, whose body and looks carry different tags, and
 * compares the problems found with the expected sentence; an empty one means that nothing may be
 * reported.
 */
using TESTS.CONTENT;

namespace TESTS.GAME;

public class ActionCheckTests : WorldTest
{
    /// <summary>The body has legs, its looks have an arm; nobody has a tail.</summary>
    [Theory]
    [InlineData("TRANSFORM_StopMoving: {tagSO: LEGS}, ANIMATOR_PlayAnimation: {tagSO: ARM, animtaionName: Wave}", "")]
    [InlineData("TRANSFORM_StopMoving: {tagSO: TAIL}", "ACTION_TRANSFORM_StopMoving of its tree looks for a part of its body tagged TAIL: there is none")]
    [InlineData("SubTree: {treeSO: WAG}", "ACTION_ANIMATOR_PlayAnimation of its tree looks for a part of its body tagged TAIL: there is none")]
    [InlineData("VFX_SpawnParticles: ", "")]
    [InlineData("Success: [Sequencer: [Empty: , Empty: ]]", "a Success goes on after one tick, and of the Sequencer in it only one step would be done: take a Parallel")]
    [InlineData("VFX_SpawnParticles: {spawnType: TARGET}", "with TARGET an effect begins at tagged parts, and without a \"tagSO\" there are none: nothing would be seen or heard")]
    public void What_a_unit_would_do_in_vain_is_said(string steps, string problem)
    {
        // WAG is reached through a SubTree step alone, so its missing TAIL is reported in the case
        // that names it and must stay unsaid in the others.
        var problems = Written.Problems($$$"""
            TagSO: [LEGS, ARM, TAIL]
            Template BODY:
              WorldUnit:
              /Legs: {TagObject: {tagSO: LEGS}}
            Template LOOKS:
              VisualObject:
              /Arm: {TagObject: {tagSO: ARM}}
            VisualObjectSO LOOKS: {template: LOOKS}
            BehaviourTreeSO WAG: {rootNode: [{ANIMATOR_PlayAnimation: {tagSO: TAIL, animtaionName: Wag}, yes: [Empty: ], no: [Empty: ]}]}
            BehaviourTreeSO TREE: {rootNode: [Sequencer: [{{{steps}}}]]}
            UnitSO DOG: {AI: TREE, visuals: LOOKS}
            """);
        // Cuts off what stands before the first colon of each line and joins the rest, so that a
        // second, unexpected problem would fail the comparison too.
        Assert.Equal(problem, string.Join(" | ", problems.Select(line => line[(line.IndexOf(": ") + 2)..])));
    }
}
