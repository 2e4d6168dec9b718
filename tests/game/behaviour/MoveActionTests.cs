/*
 * Checks the steps that move and turn a unit: walking to a point or a target, being set down
 * somewhere, turning, and steering by stick and camera. A row holds a piece of behaviour text that
 * is spliced into a longer script. Begin takes that script in, World.Run lets time pass, and only
 * then are place, yaw or tree state compared. The set-up steps stand before those of the row,
 * because offsets and turns depend on where the unit stands and looks by then.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.BEHAVIOUR.TREE;

namespace TESTS.GAME;

public class MoveActionTests : ActionTest
{
    /// <summary>
    /// Makes the foe 2 m ahead the current target; the comma at the end lets the next step be
    /// joined on.
    /// </summary>
    const string Foe = "TARGETS_FindTargetsByTeam: {targetType: CACHE}, ";
    /// <summary>
    /// Saves a point 3 m to the unit's own right. For a unit that looks along x this is 0 0 -3 in
    /// the world.
    /// </summary>
    const string Aside = "POSITIONS_SetPosition: {positionType: FROM_SELF, offsetPosition: 3 0 0}, ";

    /// <summary>After two seconds at 2 m a second, for somebody who looks to the right.</summary>
    [Theory]
    [InlineData(Aside + "TRANSFORM_MoveToPosition: {tagSO: LEGS, statsGetter: UNIT SPEED}", BehaviourState.Success, 0, -4)]
    [InlineData(Aside + "TRANSFORM_MoveToPosition: {tagSO: LEGS, statsGetter: UNIT SPEED}, TRANSFORM_StopMoving: {tagSO: LEGS}", BehaviourState.Success, 0, -3)]
    [InlineData("TRANSFORM_MoveToPosition: {tagSO: LEGS, statsGetter: UNIT SPEED}", BehaviourState.Failure, 0, 0)]
    [InlineData(Aside + "TRANSFORM_MoveToPosition: {tagSO: LOOKS, statsGetter: UNIT SPEED}", BehaviourState.Failure, 0, 0)]
    [InlineData(Foe + "TRANSFORM_MoveToCurrentTarget: {tagSO: LEGS, moveSpeedGetter: UNIT SPEED}", BehaviourState.Running, 0, 2)]
    [InlineData("TRANSFORM_MoveToCurrentTarget: {tagSO: LEGS, moveSpeedGetter: UNIT SPEED}", BehaviourState.Success, 0, 0)]
    [InlineData("TRANSFORM_MoveObjectByDirection: {tagSO: LEGS, statsGetter: UNIT SPEED, directionType: BACKWARD}, TRANSFORM_MoveToPosition: {tagSO: LEGS}", BehaviourState.Running, -4, 0)]
    [InlineData("TRANSFORM_SetUnitPosition: {position: 5 0 6}", BehaviourState.Success, 5, 6)]
    [InlineData("TRANSFORM_SetUnitPosition: {position: 5 0 6}, TRANSFORM_SetUnitPosition: {setPositionType: OFFSET, position: 1 0 0}", BehaviourState.Success, 6, 6)]
    [InlineData("TRANSFORM_SetUnitPosition: {position: 5 0 6}, TRANSFORM_SetUnitPosition: {setPositionType: ELEMENT, vectorElementType: Z}", BehaviourState.Success, 5, 0)]
    [InlineData(Aside + "TRANSFORM_SetUnitPosition: {setPositionType: SAVED_POSITION}", BehaviourState.Success, 0, -3)]
    [InlineData("TRANSFORM_SetUnitPosition: {position: 5 0 6}, TRANSFORM_SetUnitPosition: {setPositionType: SAVED_POSITION}", BehaviourState.Success, 5, 6)]
    public void A_unit_goes_where_the_step_says(string steps, BehaviourState state, int x, int z)
    {
        // The turn must come first: BACKWARD then means along -x, so two seconds at 2 m a second
        // end near x = -4. Doubled braces become single ones in the finished text.
        Begin($"TRANSFORM_SetUnitRotation: {{rotation: 0 90 0}}, {steps}");
        World.Run(2.1f);
        // Read without calling End, as two rows expect the tree to be Running still.
        Assert.Equal(state, Tree.treeState);
        // The slack of 0.6 m is smaller than the metre between -3 and -4. So the row with
        // TRANSFORM_StopMoving fails if the unit walks on, and the row without it fails if the
        // unit halts at its point.
        Assert.InRange(Vector3.Distance(new(x, 0, z), Me.Object.Position), 0, 0.6f);
    }

    /// <summary>The foe stands 2 m to the right and looks ahead.</summary>
    [Theory]
    [InlineData("RotateObjectToCurrentTarget: {tagSO: LEGS, statsGetter: 20}", 90)]
    [InlineData("RotateObjectToCurrentTarget: {tagSO: LEGS, statsGetter: 20, withLeadingPoint: true, predictOffset: 2, predictMaxDistance: 2.1}", 90)]
    [InlineData("RotateObjectToCurrentTarget: {tagSO: LEGS, statsGetter: 20, withLeadingPoint: true, predictOffset: 2, predictMaxDistance: 2}", 45)]
    [InlineData("RotateObjectToCurrentTarget: {tagSO: LEGS, statsGetter: 1}, TRANSFORM_StopRotation: {tagSO: LEGS}", 9)]
    [InlineData("RotateToPosition: {tagSO: LEGS, statsGetter: 20}", 0)]
    [InlineData("RotateToPosition: {tagSO: LEGS, statsGetter: 20, saveID: BACK}", 180)]
    public void A_unit_turns_to_where_the_step_says(string steps, int yaw)
    {
        // The foe at 0 0 2 is sought before the unit is set to -2 0 2, and BACK is saved after
        // that, at -2 0 1. A lead of 2 puts the aim at 0 0 4, which is 2 across and 2 ahead, hence
        // 45 degrees; with predictMaxDistance 2.1 the foe at 2 m is aimed at directly.
        Begin($"{Foe}TRANSFORM_SetUnitPosition: {{position: -2 0 2}}, POSITIONS_SetPosition: {{saveID: BACK, positionType: FROM_SELF, offsetPosition: 0 0 -1}}, TRANSFORM_{steps}");
        End();
        // Time goes on after the steps, so a turn that TRANSFORM_StopRotation had not ended would
        // go past 9 degrees.
        World.Run(2);
        // Precision 0 compares whole degrees.
        Assert.Equal(yaw, Me.Object.Angles.Y, 0);
        Assert.Empty(Errors);
    }

    /// <summary>The stick is half up, the camera looks to the right and down; one second at 2 m a second.</summary>
    [Theory]
    [InlineData("moveControllerType: BY_JOYSTICK", 0, 1, 0, 0, true, false)]
    [InlineData("moveControllerType: BY_CAMERA_VIEW, moveControllerSpace: WORLD", 2, 0, 0, 0, true, false)]
    [InlineData("moveControllerType: BY_CAMERA_VIEW, moveControllerSpace: WORLD, rotateControllerType: BY_MOVING_DIRECTION", 2, 0, 0, 90, true, true)]
    [InlineData("moveControllerType: BY_TRANSFORM_FORWARD, moveControllerSpace: WORLD", 0, 0, 2, 0, true, false)]
    [InlineData("rotateControllerType: BY_CAMERA_VIEW", 0, 0, 0, 90, false, true)]
    [InlineData("rotateControllerType: BY_MOVING_DIRECTION", 0, 0, 0, 0, false, false)]
    public void The_player_steers(string settings, int x, int y, int z, int yaw, bool isMoving, bool isRotating)
    {
        // Repeat keeps the controller reading the stick while the world runs. By joystick, half a
        // stick at 2 m a second gives 1 m upwards in a second; by camera view the rows expect the
        // full 2 m, level with the ground in spite of the camera's 45 degrees down.
        Begin($"Repeat: [PLAYER_PlayerInputController: {{tagSO: LEGS, settingsType: UNIT, moveSpeedParameterSO: SPEED, rotateSpeedParameterSO: HEALTH, {settings}}}]", """
            Template SCREEN: {Canvas: , InputController: , /Stick: {FloatingJoystick: {handleRange: 100}}}
            Template EYE: {turn: 45 90 0, Camera: }
            """);
        Content.Get<Template>("EYE")!.Create();
        Content.Get<Template>("SCREEN")!.Create();
        Input.MovePointer(new Vector2(200, 200));
        Input.Press(PointerButton.LEFT);
        // The press gets a step of its own, so that the pull is measured from 200, 200 and goes
        // straight up.
        World.Step();
        Input.MovePointer(new Vector2(200, 233.3f));
        World.Run(1);
        Assert.InRange(Vector3.Distance(new(x, y, z), Me.Object.Position), 0, 0.2f);
        Assert.Equal(yaw, Me.Object.Angles.Y, 0);
        Assert.Equal((isMoving, isRotating), (Tree.Data.Get<bool>("PLAYER_IS_MOVING"), Tree.Data.Get<bool>("PLAYER_IS_ROTATING")));
        Input.Release(PointerButton.LEFT);
        World.Run(0.1f);
        // Noted only after a tenth of a second, to let the release take effect. From here the
        // place is compared without slack, so even a small drift fails.
        var place = Me.Object.Position;
        World.Run(0.5f);
        Assert.Equal((place, false), (Me.Object.Position, Tree.Data.Get<bool>("PLAYER_IS_MOVING")));
        Assert.Empty(Errors);
    }
}
