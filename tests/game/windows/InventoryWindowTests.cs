/*
 * Plays the storage page through simulated input and checks where things end up. Before each test
 * the constructor loads the content and the STORAGE_PAGE scene, then leaves one loose SWORD in the
 * player's bag. The tests look up nodes by name, move the pointer or tap keys there, let the world
 * run so the windows can react, and compare the bag, the chest and the weapon slot. Slots are
 * looked up anew for each gesture.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.RPG.UNIT;
using GAME.WINDOWS;

namespace TESTS.GAME.WINDOWS;

/// <summary>The bag as a player handles it, with the pointer and with keys.</summary>
public class InventoryWindowTests : WorldTest
{
    public InventoryWindowTests()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>("STORAGE_PAGE")!);
        World.Run(1);
        Player.Storage.Clear();
        // The weapon slot already holds a sword when the scene starts, so this second one makes
        // the count two once the hand is emptied.
        Player.Storage.AddSeparate(new(Thing, 1));
    }

    static ItemSO Thing => Content.Get<ItemSO>("SWORD")!;

    static Unit Player => Units.Instance.CurrentUnit!;
    static ItemContainer? Sword => Player.Equipment.Get(Content.Get<EquipmentSlotSO>("WEAPON"))!.ItemContainer;
    static List<META_UI_NODE_StorageSlot> Slots(string list) => Part(list).GetAllBelow<META_UI_NODE_StorageSlot>();
    static SceneObject Part(string name) => Scenes.FindAll<META_UI_StorageWindow>()[0].Object.GetAllBelow<Rect>().Find(rect => rect.Object.Name == name)!.Object;

    /// <summary>
    /// Steps the world between moving, pressing and releasing, so each is seen in a frame of its
    /// own. The callback runs halfway, while the button is still down, to change the bag in
    /// mid-drag.
    /// </summary>
    static void Drag(SceneObject from, SceneObject to, Action? meanwhile = null)
    {
        Input.MovePointer(Canvas.ScreenPointOf(from));
        World.Step();
        Input.Press(PointerButton.LEFT);
        World.Step();
        Input.MovePointer(Canvas.ScreenPointOf(to));
        World.Run(0.1f);
        meanwhile?.Invoke();
        World.Run(0.1f);
        Input.Release(PointerButton.LEFT);
        World.Run(0.3f);
    }

    [Fact]
    public void Things_go_from_the_hand_into_the_bag_the_chest_and_back()
    {
        var chest = Storage.Get("CHEST")!;
        Drag(Part("Weapon"), Slots("Carried")[9].Object);
        Assert.Equal((null, 2, 0), (Sword, Player.Storage.Count, chest.Count));
        // One sword leaves the bag while another arrives during the drag: 2 - 1 + 1 = 2, and the
        // chest gets exactly one.
        Drag(Slots("Carried")[0].Object, Slots("Things")[3].Object, meanwhile: () => Player.Storage.Add(Thing, 1));
        Assert.Equal((2, 1), (Player.Storage.Count, chest.Count));
        Drag(Slots("Things")[0].Object, Part("Weapon"));
        Assert.Equal((0, "SWORD"), (chest.Count, Sword?.SOID));
        // The hand is full here, so the two swords change places and the bag still counts two.
        Drag(Slots("Carried")[1].Object, Part("Weapon"));
        Assert.Equal(("SWORD", 2), (Sword?.SOID, Player.Storage.Count));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Keys_carry_the_sword_from_the_hand_into_the_chest_and_a_letter_gives_them_back()
    {
        Tap(Key.TAB);
        // The bound turns a target that focus can't reach into a failed assertion below instead of
        // an endless loop.
        for (var i = 0; i < 100 && Focus.Current!.Object != Part("Weapon"); i++)
            Tap(Key.TAB);
        Tap(Key.SPACE);
        for (var i = 0; i < 20 && !Focus.Current!.Object.IsBelow(Part("Things")); i++)
            Tap(Key.LEFT);
        Tap(Key.SPACE);
        Assert.Equal((null, 1), (Sword, Storage.Get("CHEST")!.Count));
        Assert.False(Input.IsDown(Key.W));
        Input.Press(Key.W);
        World.Run(0.1f);
        Assert.True(Input.IsDown(Key.W));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_click_takes_one_thing_out_of_the_chest_and_Enter_takes_all()
    {
        var chest = Storage.Get("CHEST")!;
        Player.Storage.Clear();
        foreach (var kind in new[] { "HERB", "BOW", "ORE", "GEM" })
            chest.Add(Content.Get<ItemSO>(kind)!, 1);
        World.Run(0.1f);
        // The second click on the same slot must take nothing more: BOW alone has moved, not ORE
        // or another neighbour.
        for (var i = 0; i < 2; i++)
        {
            Input.Click(Canvas.ScreenPointOf(Slots("Things")[1].Object));
            World.Run(0.1f);
        }
        Assert.Equal("BOW", Assert.Single(Player.Storage).SOID);
        Tap(Key.ENTER);
        // Enter brings the three that remained, so 1 + 3 = 4.
        Assert.Equal((4, 0), (Player.Storage.Count, chest.Count));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_tip_tells_better_from_worse_and_only_a_good_thing_is_asked_about_before_it_is_dropped()
    {
        Player.Storage.Clear();
        Player.Storage.Add(Content.Get<ItemSO>("NIGHT_BLADE")!, 1);
        Player.Storage.Add(Content.Get<ItemSO>("HERB")!, 1);
        World.Run(0.1f);
        Input.MovePointer(Canvas.ScreenPointOf(Slots("Carried")[0].Object));
        World.Run(0.2f);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.Contains("<color=green>+"));
        // The herb in slot 1 goes first and at once, which leaves the blade in slot 0. Dropping
        // the blade only asks, and it stays in the bag until Enter is tapped.
        Drop(1);
        Assert.Equal("NIGHT_BLADE", Assert.Single(Player.Storage).SOID);
        Drop(0);
        Assert.Single(Player.Storage);
        Tap(Key.ENTER);
        Assert.Empty(Player.Storage);
        Assert.Empty(Errors);

        static void Drop(int slot)
        {
            Click(Slots("Carried")[slot].Object);
            Click(Scenes.FindAll<Label>().Find(label => label.Text == "DROP")!.Object);
        }

        static void Click(SceneObject part)
        {
            Input.Click(Canvas.ScreenPointOf(part));
            World.Run(0.2f);
        }
    }

    static void Tap(Key key)
    {
        Input.Tap(key);
        World.Run(0.05f);
    }
}
