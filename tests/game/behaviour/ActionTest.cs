using ENGINE;
using GAME.BEHAVIOUR.TREE;
using GAME.CORE.EVENTS;
using GAME.RPG.PARAMETERS;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;

namespace TESTS.GAME;

/// <summary>
/// Base of tests that let somebody act by their tree. They stand in the middle of the world and look along +z: at a foe 2 m
/// ahead, a friend, another foe and a stony one, 3, 4 and 7 m away.
/// </summary>
public abstract class ActionTest : FlowTest
{
    const string Things = """
        BaseParameterSO: [HEALTH, SPEED, COUNT, LEVEL, EXPIRIENCE, STORAGE_SLOT, DURABILITY]
        TagSO: [LEGS, LOOKS, HERE, NOWHERE]
        Layer: [DEFAULT, UNITS]
        PropertySO: [STONE]
        TeamSO: {WE: {relations: {THEY: -1}}, THEY: {relations: {WE: -1}}, NOBODY: }
        ProgressionSO GROWTH: {progressionData: [{level: 0}, {level: 1, expirience: 10}, {level: 2, expirience: 20}]}
        UnitSO _SOMEBODY: {parameters: {HEALTH: 100, SPEED: 2, COUNT: 3, LEVEL: 0, EXPIRIENCE: 0, STORAGE_SLOT: 2}, progressionSO: GROWTH, visuals: LOOKS}
        UnitSO from _SOMEBODY: {FRIEND: {teamSO: WE}, FOE: {teamSO: THEY}, STONY: {teamSO: THEY, propertys: STONE}}
        VisualObjectSO LOOKS: {template: LOOKS}
        Template _LOOKS: {VisualObject: , AnimationController: , TagObject: {tagSO: LOOKS}, /Arm: }
        Template BODY:
          layer: UNITS
          CapsuleCollider: {radius: 0.3, height: 1.8, center: 0 0.9 0}
          WorldUnit: {visual: /Looks.Visual, OnInitEvent: [WorldSkills.Init, WorldUnitBehaviourAI.Init]}
          WorldTarget:
          WorldSkills:
          BehaviourTree:
          WorldUnitBehaviourAI:
          LocomotionController3D:
          RotationController3D: {rotationControllerType: BY_LOOKROTATION}
          TagObject: {tagSO: LEGS}
          /Looks: {Visual: }
        Template BODIES: {WorldUnitPoolManager: {template: BODY}}
        Clip STRIKE: {length: 1, tracks: {/Arm: {at: {0: 0, 1: 0 1 0}}}, events: {0.4: OnAction(0)}}
        Clip REST: {length: 0.5, tracks: {/Arm: {at: {0: 0, 0.5: 0}}}}
        AnimatorController MOVES:
          floats: {AttackSpeed: 1}
          states: {Rest: REST, Strike: {clip: STRIKE, speedParameter: AttackSpeed, to: Rest}}
        Template LOOKS from _LOOKS: {Animator+: {controller: MOVES}}

        """;

    protected WorldUnit Me { get; private set; } = null!;
    protected BehaviourTreeSO Tree => Me.Object.Get<BehaviourTree>()!.Tree!;

    /// <summary>Fills the world; the steps begin with the next frame, one after the other.</summary>
    protected void Begin(string steps, string more = "", string me = "")
    {
        Fill($"{Things}BehaviourTreeSO TREE: {{rootNode: [Sequencer: [{steps}]]}}\nUnitSO ME from _SOMEBODY: {{AI: TREE, teamSO: WE{me}}}\n{more}", "BODIES");
        foreach (var (unit, z) in new[] { ("FOE", 2), ("FRIEND", 3), ("FOE", 4), ("STONY", 7) })
            TargetsCache.Add(Put(unit, new(0, 0, z)).Object.Get<WorldTarget>());
        Me = Put("ME", Vector3.Zero);
    }

    /// <summary>Steps in frames of a tenth of a second until the tree has an end, and gives it.</summary>
    protected BehaviourState End(float seconds = 5)
    {
        for (var frames = seconds * 10; frames > 0 && Tree.treeState == BehaviourState.Running; frames--)
            World.Step(0.1f);
        return Tree.treeState;
    }

    protected static WorldUnit Put(string unit, Vector3 place)
    {
        WorldUnit? body = null;
        GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(Asset<UnitSO>(unit), "", false, place, made => body = made));
        body!.Object.Get<WorldTarget>()!.IsAliveTrue();
        return body;
    }

    protected float Left(string parameter) => Me.Stats!.GetCurrentValue(Asset<BaseParameterSO>(parameter));
}
