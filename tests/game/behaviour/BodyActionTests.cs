/*
 * Tests the steps of a tree that act on a body: animations and looks, worn equipment, physics and
 * layers, rewards, and things picked up from the ground. A test calls Begin with the steps,
 * changes the world where the case needs it, and lets End run the frames until the tree succeeds,
 * fails or runs out of time. Arm does the same beginning for an archer with arrows and a worn-out
 * bow. What counts is the end state of the tree and what has become of the unit.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.PHYSICS;
using GAME.BEHAVIOUR.TREE;
using GAME.CORE.EVENTS;
using GAME.CORE.STATE;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.WORLD;
using GAME.RPG.UNIT.CONTROL;
using GAME.RPG.WORLD;

namespace TESTS.GAME;

public class BodyActionTests : ActionTest
{
    /// <summary>The stroke takes a second and lands after 0.4.</summary>
    [Theory]
    [InlineData("animtaionName: Strike", 1, 1)]
    [InlineData("animtaionName: Strike", 2, 0.5f)]
    [InlineData("animtaionName: Strike, animtaionCrossFade: CROSSFADE, crossFadeDuration: 0.2", 1, 1)]
    [InlineData("animtaionName: Strike, playAnimationType: INSTANT", 1, 0)]
    [InlineData("animtaionName: Strike, continueType: ON_ACTION", 1, 0.4f)]
    [InlineData("animtaionName: Strike, continueType: ON_ACTION", 2, 0.2f)]
    [InlineData("animtaionName: Rest, continueType: ON_ACTION", 1, 0.5f)]
    public void An_animation_lasts_as_long_as_it_is_seen(string animation, float speed, float seconds)
    {
        Begin($"ANIMATOR_SetAnimationParameter: {{tagSO: LOOKS, parameterName: AttackSpeed, floatValue: {speed}}}, ANIMATOR_PlayAnimation: {{tagSO: LOOKS, {animation}}}");
        // This frame is spent on setting the speed, so the time taken below is that of the
        // animation alone.
        World.Step(0.1f);
        var began = Time.Now;
        Assert.Equal(BehaviourState.Success, End());
        // Two frames of 0.1 may be added, as an end is noticed in a frame. At speed 2 the stroke
        // takes 1 / 2 = 0.5 and lands at 0.4 / 2 = 0.2. Rest has no event to wait for, so
        // ON_ACTION lasts until its end at 0.5.
        Assert.InRange(Time.Now - began, seconds - 0.01, seconds + 0.21);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_stroke_that_gives_way_does_not_land()
    {
        Begin("ANIMATOR_PlayAnimation: {tagSO: LOOKS, animtaionName: Strike, continueType: ON_ACTION}");
        // Half the way to the event at 0.4: the stroke is under way but has not landed when Rest
        // takes its place.
        World.Run(0.2f);
        Me.Object.GetBelow<AnimationController>()!.SetAnimation("Rest");
        Assert.Equal(BehaviourState.Failure, End());
    }

    [Fact]
    public void New_looks_move_too()
    {
        // ANGRY is added behind LOOKS and so has index 1. It takes over animator and arm
        // unchanged, which lets the same tag and the same clip work on it.
        Begin("ANIMATOR_PlayAnimation: {tagSO: LOOKS, animtaionName: Rest}, WORLDUNIT_SetVisual: {index: 1}, ANIMATOR_EnableDisableAnimator: {tagSO: LOOKS}, ANIMATOR_PlayAnimation: {tagSO: LOOKS, animtaionName: Strike}",
            "VisualObjectSO ANGRY: {template: ANGRY}\nTemplate ANGRY from LOOKS:", ", visuals+: ANGRY");
        World.Run(1.1f);
        Assert.Equal("ANGRY", Me.Visual!.GO!.Object.Name);
        // Rest has taken 0.5 and the steps between some frames, so the stroke is partly done. It
        // lifts the arm from 0 to 1, and a height in between shows that the new looks are moving.
        Assert.InRange(Me.Object.GetBelow<AnimationController>()!.Object.Find("Arm")!.LocalPosition.Y, 0.1f, 0.9f);
        Assert.Empty(Errors);
    }

    /// <summary>Three arrows lie ready and twenty wait in the quiver; the bow is worn out.</summary>
    [Theory]
    [InlineData("ExchangeAmount: {fromEquipmentSlotSO: QUIVER, toEquipmentSlotSO: STRING, amountMaxGetter: 10}", true, "STRING 10, QUIVER 13, HAND 1")]
    [InlineData("ExchangeAmount: {fromEquipmentSlotSO: QUIVER, toEquipmentSlotSO: STRING, amountMaxGetter: 99}", true, "STRING 23, HAND 1")]
    [InlineData("ExchangeAmount: {fromEquipmentSlotSO: QUIVER, toEquipmentSlotSO: STRING, amountMaxGetter: 2}", true, "STRING 3, QUIVER 20, HAND 1")]
    [InlineData("ExchangeAmount: {fromEquipmentSlotSO: QUIVER, toEquipmentSlotSO: STRING}", false, "STRING 3, QUIVER 20, HAND 1")]
    [InlineData("ExchangeAmount: {fromEquipmentSlotSO: QUIVER, toEquipmentSlotSO: HAND, amountMaxGetter: 9}", false, "STRING 3, QUIVER 20, HAND 1")]
    [InlineData("ExchangeAmount: {fromEquipmentSlotSO: HEAD, toEquipmentSlotSO: STRING, amountMaxGetter: 9}", false, "STRING 3, QUIVER 20, HAND 1")]
    [InlineData("CopyFrom: {getEquipmentSlotSO: QUIVER, setEquipmentSlotSO: STRING, amount: 5}", true, "STRING 5, QUIVER 20, HAND 1")]
    [InlineData("CopyFrom: {getEquipmentSlotSO: HAND, setEquipmentSlotSO: STRING}", true, "STRING 3, QUIVER 20, HAND 1")]
    [InlineData("ItemAmount_Change: {equipmentSlotSO: STRING, mathOperationType: SUBTRACT, valueGetter: 1}", true, "STRING 2, QUIVER 20, HAND 1")]
    [InlineData("ItemAmount_Change: {equipmentSlotSO: STRING, mathOperationType: SUBTRACT, valueGetter: 4}, WORLDUNIT_EquipedSlotEmpty: {equipmentSlotSO: STRING}", true, "QUIVER 20, HAND 1")]
    [InlineData("ItemAmount_Compare: {equipmentSlotSO: STRING, comparsionType: BETWEEN, valueMinGetter: 3, valueMaxGetter: 4}", true, "STRING 3, QUIVER 20, HAND 1")]
    [InlineData("ItemAmount_Compare: {equipmentSlotSO: HEAD, reverse: true}", false, "STRING 3, QUIVER 20, HAND 1")]
    [InlineData("ItemHasProperty: {equipmentSlotSO: STRING, propertySO: STONE}", true, "STRING 3, QUIVER 20, HAND 1")]
    [InlineData("HasSameProperty: {equipmentSlotsSO: [STRING, QUIVER], propertySO: STONE}", true, "STRING 3, QUIVER 20, HAND 1")]
    [InlineData("HasSameProperty: {equipmentSlotsSO: [STRING, HAND], propertySO: STONE}", false, "STRING 3, QUIVER 20, HAND 1")]
    public void What_is_worn_is_counted_and_moved(string step, bool succeeds, string worn)
    {
        // The cases leave out this common beginning of the name; a second step in a case has to
        // bring its full name.
        Arm($"WORLDUNIT_EquipedSlot_{step}");
        // Having nothing to move can still be a success: with a maximum of 2 the three arrows stay
        // as they are. Without a maximum, from an empty slot or onto the bow it is a failure.
        Assert.Equal(succeeds ? BehaviourState.Success : BehaviourState.Failure, End());
        // Empty slots are left out, so a slot used up is missing from the text. Filling up to 10
        // takes 7 of the 20 arrows and leaves 13; up to 99 takes all 20, and QUIVER is gone.
        // CopyFrom takes nothing away.
        Assert.Equal(worn, string.Join(", ", Me.Equipment!.Slots.Where(slot => !slot.IsEmpty).Select(slot => $"{slot.SOID} {slot.ItemContainer!.Amount}")));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// To reverse a question is not to turn round its failure: an empty HEAD holds nothing that
    /// could be usable or worn out, so the reversed question fails as well.
    /// </summary>
    [Theory]
    [InlineData("EquipedSlotEmpty: {equipmentSlotSO: HEAD}", true)]
    [InlineData("EquipedSlotEmpty: {equipmentSlotSO: HAND, reverse: true}", true)]
    [InlineData("EquipedSlotIsUsable: {equipmentSlotSO: STRING}", true)]
    [InlineData("EquipedSlotIsUsable: {equipmentSlotSO: HAND}", false)]
    [InlineData("EquipedSlotIsUsable: {equipmentSlotSO: HAND, reverse: true}", true)]
    [InlineData("EquipedSlotIsUsable: {equipmentSlotSO: HEAD, reverse: true}", false)]
    public void A_slot_answers(string question, bool holds)
    {
        Arm($"WORLDUNIT_{question}");
        Assert.Equal(holds ? BehaviourState.Success : BehaviourState.Failure, End());
    }

    [Theory]
    [InlineData("OnEquipmentChange: ", "QUIVER", true)]
    [InlineData("OnEquipmentSlotChange: {equipmentSlotSO: [STRING, HEAD]}", "QUIVER", false)]
    [InlineData("OnEquipmentSlotChange: {equipmentSlotSO: [STRING, QUIVER]}", "QUIVER", true)]
    public void A_change_of_dress_is_waited_for(string step, string slot, bool ends)
    {
        Arm($"Wait: {{duration: 0.2}}, WORLDUNIT_{step}");
        // Comes before the first frame, while the tree has yet to get past its Wait. A change from
        // before the waiting step began must not end it.
        Me.Equipment!.Get(Asset<EquipmentSlotSO>("STRING"))!.Unset(silent: false);
        Assert.Equal(BehaviourState.Running, End(1));
        // Now the step is listening. Whether it ends depends on the slot: a change of QUIVER means
        // nothing to a step that was given STRING and HEAD.
        Me.Equipment.Get(Asset<EquipmentSlotSO>(slot))!.Unset(silent: false);
        Assert.Equal(ends ? BehaviourState.Success : BehaviourState.Running, End(1));
    }

    /// <summary>
    /// STRING and QUIVER are given to the archer empty and filled afterwards, HAND gets the bow,
    /// and HEAD is left out of the equipment.
    /// </summary>
    void Arm(string steps)
    {
        Begin(steps, """
            ItemSO: {ARROW: {maxStack: 99, propertys: STONE}, BOW: {maxStack: 1, individualParameters: {DURABILITY: 5}}}
            EquipmentSlotSO: [STRING, QUIVER, HAND, HEAD]
            EquipmentItemSO: {ARROW: {itemSO: ARROW, equipmentSlotSO: STRING, equipmentSlots: QUIVER}, BOW: {itemSO: BOW, equipmentSlotSO: HAND}}
            EquipmentGeneratorSO ARCHER: {equipmentData: {STRING: [], QUIVER: [], HAND: BOW}}
            """, ", equipmentGeneratorSO: ARCHER");
        // Calls the local function below, which hides the inherited one that fills the world. It
        // is silent, so that arming is not taken for a change of dress, and needs the unit that
        // Begin has made.
        Fill("STRING", 3);
        Fill("QUIVER", 20);
        // Takes all 5 of the bow's durability: it stays in the hand but is no longer usable.
        Me.Equipment!.Get(Asset<EquipmentSlotSO>("HAND"))!.ItemContainer!.Item.BrokeDurability(5);

        void Fill(string slot, float amount) =>
            Me.Equipment!.Get(Asset<EquipmentSlotSO>(slot))!.Set(new ItemContainer(Asset<ItemSO>("ARROW"), amount), silent: true);
    }

    [Fact]
    public void The_body_and_the_player_get_what_the_tree_gives_them()
    {
        Begin("PHYSICS_EnableDisableKinematic: {tagSO: LEGS}, PLAYER_SetLayer: {tagSO: LEGS, layerMask: [DEFAULT, THINGS]}, BUFFDEBUFF_AddBuff: {buffsDebuffsSO: FIRE}, "
            + "REWARDS_AddRewardFromUnit: , THOUGHTS_GetRandomThoughts: {thoughtSO: HUNGRY}, EVENTS_InvokeGameEvent: {gameEventSO: BELL}", """
            Layer: [THINGS]
            BuffDebuffSO: [FIRE]
            SavedValueSO: [COINS]
            RewardSO COINS: {rewardBonusType: SAVED_VALUE, savedValuesSO: COINS, amount: 5}
            ThoughtSO HUNGRY: {items: I am hungry}
            GameEventSO: [BELL]
            Template BELL: {GameEventListener: {gameEvents: {BELL: this.SetActive(false)}}}
            """, ", rewards: COINS");
        // Has to stand in the world before the tree rings, since its answer, to switch itself off,
        // is what is looked at below.
        var bell = Content.Get<Template>("BELL")!.Create();
        var body = Me.Object.Add<RigidBody>();
        (body.UseGravity, body.Velocity) = (false, Vector3.UnitX);
        // The body was added after Begin had bound the tree, so the tree is bound anew and starts
        // with the body in place.
        Me.Object.Get<BehaviourTree>()!.Reinit();
        Assert.Equal(BehaviourState.Success, End());
        // Becoming kinematic also has to take away the speed given above. Layer 2 is THINGS, after
        // DEFAULT and UNITS, although the step names DEFAULT as well.
        Assert.Equal((true, Vector3.Zero, 2), (body.Kinematic, body.Velocity, Me.Object.Layer));
        Assert.Equal("FIRE", Assert.Single(Me.BuffsDebuffs!.Items).SOID);
        Assert.Equal((5, "I am hungry", false), (Asset<SavedValueSO>("COINS").Value, Tree.Data.Get<string>("THOUGHT_TEXT"), bell.IsActive));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_pickup_is_taken_by_whoever_comes_near()
    {
        Begin("INTERACTION_WorldBonusInteraction: {statsGetter: 2, layerMask: THINGS}", """
            Layer: [THINGS]
            WorldBonusSO: [HEART]
            Template HEART: {layer: THINGS, SphereCollider: {trigger: true}, WorldBonus: }
            """);
        var taken = new List<string>();
        // One heart lies within the reach of 2 and one beyond it. Both are on the right layer, so
        // distance alone decides.
        foreach (var x in new[] { 1, 5 })
        {
            var heart = Content.Get<Template>("HEART")!.Create(new Vector3(x, 0, 0), Quaternion.Identity).Get<WorldBonus>()!;
            heart.Init(Asset<WorldBonusSO>("HEART"), null);
            heart.OnInteractEvent.Raised += (_, who) => taken.Add($"{x} {who.UnitSO!.ID}");
        }
        Assert.Equal(BehaviourState.Success, End());
        Assert.Equal(["1 ME"], taken);
    }

    /// <summary>Ten pelts fit into the bag and five into the ground storage; the rest lies down again.</summary>
    [Fact]
    public void Nothing_that_is_picked_up_is_lost()
    {
        // Two slots with stacks of 5 make the 10 of the bag, and the ground storage takes one more
        // stack: of 17 pelts 2 are left.
        Begin("INTERACTION_WotldItemInteraction: {statsGetter: 2, storageSO: GROUND, layerMask: THINGS}", """
            Layer: [THINGS]
            ItemSO PELT: {maxStack: 5}
            StorageSO GROUND: {maxStack: 1, register: true}
            Template LYING: {layer: THINGS, SphereCollider: {trigger: true}, WorldItem: }
            Template THINGS: {WorldItemPoolManager: {prefab: LYING}}
            """);
        // The pool answers the spawn event, so it has to be there before the event is triggered.
        Content.Get<Template>("THINGS")!.Create();
        WorldItem? pelts = null;
        GameEventsSystem.Trigger(new EVENT_SpawnWorldItem(new(Asset<ItemSO>("PELT"), 17), new(1, 0, 0), made => pelts = made));
        Assert.Equal(BehaviourState.Success, End());
        // The tree is done, yet the bag is still empty: the pelts are handed over when the lying
        // item is disposed of.
        Assert.Empty(Me.Storage!.Items);
        pelts!.Dispose();
        Assert.Equal((10, 5), (Me.Storage.GetAmount(Asset<ItemSO>("PELT")), Storage.Get("GROUND")!.GetAmount(Asset<ItemSO>("PELT"))));
        // The rest must lie in the world as one item, at the place where the 17 lay.
        var left = Assert.Single(Scenes.FindAll<WorldItem>(), item => item.IsOut);
        Assert.Equal((2, new Vector3(1, 0, 0)), (left.ItemContainer!.Amount, left.Object.Position));
    }
}
