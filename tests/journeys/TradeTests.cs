/*
 * Plays buying, selling, crafting and quests for goods at the counters, the forge and the kettle,
 * mostly by clicking texts on the screen, and compares coins and bag with exact amounts. The
 * helpers prepare a state directly, such as coins, goods or a known recipe, and the windows then
 * do the work under test. The expected numbers come from the prices and recipes in the content, so
 * changing those changes the tests. Waiting works in two ways: the world is run for seconds, or
 * the device clock is moved by hand for time in which the game is closed.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.CRAFTING;
using GAME.ITEMS.MODEL;
using GAME.META;
using GAME.META.UI.CRAFT_WINDOW;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class TradeTests : Journey
{
    /// <summary>
    /// The clock reads this field at each call, so a test moves time by assigning to it, and
    /// otherwise it stands still. xUnit makes a new instance for each test, so each begins at this
    /// same moment.
    /// </summary>
    DateTimeOffset _now = new(2030, 5, 1, 18, 0, 0, TimeSpan.Zero);

    public TradeTests() => Time.DeviceClock = () => _now;

    static Storage Bag => Units.Instance.CurrentUnit!.Storage;
    static float Of(string ID) => Bag.GetAmount(Content.Get<ItemSO>(ID)!);
    static void Give(string ID, float amount) => Bag.Add(Content.Get<ItemSO>(ID)!, amount);
    /// <summary>
    /// Looks for a part of a text in the whole scene, not in one window, so a text must be rare
    /// enough to prove something.
    /// </summary>
    static bool IsShown(string text) => Scenes.FindAll<Label>().Any(label => label.Text.Contains(text));
    /// <summary>
    /// Sets the coins instead of adding to them: Earn(4) after a sale leaves 4, whatever there was
    /// before.
    /// </summary>
    static void Earn(float coins) => Content.Get<SavedValueSO>("COINS")!.SavedValue.Value = coins;

    static void Learn(string recipe)
    {
        Asset<CraftSchemeStorageSO>("RECIPES").Storage.Add(Asset<CraftSchemeSO>(recipe));
        World.Run(0.1f);
        // Learning a recipe brings up a message. The short run before lets it appear, and it has
        // to be closed before the test goes on.
        Click("Good");
    }

    static void Write(string text)
    {
        // Needs exactly one input field in the scene; Single throws otherwise.
        Input.Click(Canvas.ScreenPointOf(Scenes.FindAll<InputField>().Single().Object));
        World.Run(0.1f);
        Tap(Key.END);
        // Clears up to four characters from the end. A longer text would keep its beginning, and
        // the new number would be written behind it.
        for (var i = 0; i < 4; i++)
            Tap(Key.BACKSPACE);
        Input.Type(text);
        World.Run(0.1f);
    }

    [Fact]
    public void At_the_counter_one_gets_what_one_has_paid_for()
    {
        Open("CAMP");
        Walk(3.2f, 2.2f);
        Tap(Key.E);
        Assert.True(IsShown("The quartermaster"));

        // Whatever is written there, only whole pieces that are there are bought.
        Earn(100);
        // The counter has 40 arrows at one coin each. Starting with none and 100 coins, "0.9" and
        // "-3" buy nothing, "2" leaves 98 coins, and "1000" buys only the 38 that remain and
        // leaves 60.
        foreach (var (text, bought) in new[] { ("0.9", 0), ("-3", 0), ("2", 2), ("1000", 40) })
        {
            var before = (Of("ARROWS"), Coins);
            Click("Arrows");
            Click("Buy");
            Write(text);
            Click("OK");
            // The written text is in both tuples only so that a failure shows which input it was.
            Assert.Equal((text, before.Item1 + Math.Min(bought, 40 - before.Item1)), (text, Of("ARROWS")));
            Assert.Equal((text, before.Coins + before.Item1 - Of("ARROWS")), (text, Coins));
            // At one coin each, the price of all that remain equals their number. The line must
            // vanish with the last arrow.
            Assert.Equal(Of("ARROWS") < 40, IsShown($"All together: {40 - Of("ARROWS")}"));
        }
        Assert.True(IsShown("Sold"));

        // A potion costs 12, so 11 coins are one short, and the attempt must change neither the
        // coins nor the two potions.
        Earn(11);
        Click("Healing potion");
        Assert.True(IsShown("You have 2"));
        Click("Buy");
        Assert.True(IsShown("Coins: 1 missing"));
        Assert.Equal((11, 2), (Coins, Of("HEALING_POTION")));
        Tap(Key.ESCAPE);
        Assert.False(IsShown("The quartermaster"));
    }

    [Fact]
    public void Enter_alone_buys_and_each_visit_begins_at_the_top_of_the_list()
    {
        Open("CAMP");
        Earn(1000);
        Open("CAMP");      // what is only there for the rich makes the list long enough to scroll
        Walk(3.2f, 2.2f);
        Tap(Key.E);
        var list = Scenes.FindAll<GAME.WINDOWS.META_UI_NODE_TradeItemNode>()[0].Object.Parent!.GetAbove<ScrollArea>()!;
        // Empty places in the bag are null and count as 0. The sum covers all goods, because the
        // test doesn't care which one heads the list.
        var before = Bag.Items.Sum(static stack => stack?.Amount ?? 0);
        // The first row, its button, how many, and back at the button or the row.
        for (var i = 0; i < 4; i++)
            Tap(Key.ENTER);
        Assert.True(Bag.Items.Sum(static stack => stack?.Amount ?? 0) > before);
        Assert.NotNull(Focus.Current);
        list.Value = Vector2.One;
        // Proves that the list really can scroll. In a short list the value of 0 after the next
        // visit would say nothing.
        Assert.Equal(1, list.Value.Y, 2);
        Tap(Key.ESCAPE);
        Tap(Key.E);
        Assert.Equal(0, list.Value.Y);
        Assert.True(Focus.Current!.Object.IsBelow(list.Object));
    }

    [Fact]
    public void Nothing_is_dragged_across_the_counter_unpaid_or_unwanted()
    {
        Open("CAMP");
        Earn(0);
        Give("HORN", 1);
        Give("LONG_SWORD", 1);
        Walk(3.2f, 2.2f);
        Tap(Key.E);
        Assert.True(IsShown("The quartermaster"));
        Tap(Key.B);
        World.Run(0.5f);
        var slots = Scenes.FindAll<GAME.WINDOWS.META_UI_NODE_StorageSlot>();
        var arrows = Scenes.FindAll<GAME.WINDOWS.META_UI_NODE_TradeItemNode>().First(row => row.Object.GetAllBelow<Label>().Any(static label => label.Text == "Arrows")).Object;
        // With no coins, dragging goods from the counter into the last slot must not get round
        // paying.
        Drag(arrows, slots[^1].Object);
        Assert.Equal(0, Of("ARROWS"));
        // The position in Bag.Items serves as the index of the slot, so this relies on the window
        // showing the slots in the bag's order.
        Drag(slots[Bag.Items.FindIndex(static stack => stack.SOID == "HORN")].Object, arrows);
        Assert.Equal((1, 0, true), (Of("HORN"), Coins, IsShown("Not wanted here")));
        Drag(slots[Bag.Items.FindIndex(static stack => stack.SOID == "LONG_SWORD")].Object, arrows);
        // The same movement as with the horn, but for something that is wanted: it must count as a
        // sale.
        Assert.True(Of("LONG_SWORD") == 0 && Coins > 0);
    }

    [Fact]
    public void What_is_sold_brings_a_fifth_and_a_full_bag_sends_things_to_the_basket()
    {
        Open("CAMP");
        Earn(0);
        Give("SWORD", 1);
        Give("HORN", 1);
        Give("ARROWS", 4);
        Give("BOW", 1);
        Bag.GetByType(Asset<ItemSO>("BOW"))[0].Item.BrokeDurability(1000);
        Content.Get<KeyPointSO>("LAMPS_ASKED")!.SaveKeyPoint();
        Walk(3.2f, 2.2f);
        Tap(Key.E);
        Assert.False(IsShown("Horn"));    // the quartermaster has no use for it
        Assert.Single(Scenes.FindAll<Label>(), static label => label.Text == "Arrows");    // a fifth of a coin is none
        Assert.True(IsShown("Bow"));    // worn out, it brings nothing until it is mended
        Click("Sword");
        Click("Sell");
        Assert.True(IsShown("Choose something"));
        Assert.Equal((8, 0), (Coins, Of("SWORD")));

        Earn(4);
        // Fills each free place with a stack of its own; a plain Add might join the gems into one
        // stack and never use up the places.
        while (Bag.EmptyStack > 0)
            Bag.AddSeparate(new(Content.Get<ItemSO>("GEM")!, 5));
        Click("Bread");
        Click("Buy");
        Write("1");
        Click("OK");
        Assert.Equal((4, 0), (Coins, Of("BREAD")));
        // The first OK only settles the number. As the bag is full, nothing is paid until this
        // second one, which takes the 4 coins and puts the bread into GroundStorage instead of the
        // bag.
        Click("OK");
        Assert.Equal((0, 0), (Coins, Of("BREAD")));
        Assert.Equal("BREAD", Assert.Single(MetaGameManager.MetaData.GroundStorage!).SOID);
        Tap(Key.ESCAPE);

        Walk(-4.6f, 12.6f);
        Walk(-5.4f, 12.6f);
        Tap(Key.E);
        // The horn that the first counter didn't list is bought here, and since the bread took the
        // last coins, the 24 are its whole price.
        Click("Horn");
        Click("Sell");
        Assert.Equal(24, Coins);
    }

    [Fact]
    public void A_recipe_bought_and_read_makes_arrows_that_are_there_also_if_one_walks_away()
    {
        Open("CAMP");
        Walk(-4.6f, 12.6f);
        Walk(-5.4f, 12.6f);
        Tap(Key.E);
        Click("Recipe: arrows");
        Click("Buy");
        Tap(Key.ESCAPE);
        Assert.Equal(30, Coins);
        Tap(Key.B);
        // Index 1 is the second slot, where the recipe just bought must lie, so this depends on
        // what the bag holds at the start.
        Input.Click(Canvas.ScreenPointOf(Scenes.FindAll<GAME.WINDOWS.META_UI_NODE_StorageSlot>()[1].Object));
        World.Run(0.3f);
        Click("LEARN");
        Assert.Equal(0, Of("ARROWS_RECIPE"));
        Assert.True(IsShown("You know how"));
        Tap(Key.ESCAPE);
        Tap(Key.ESCAPE);

        Give("ORE", 3);
        Give("WOOD", 1);
        Walk(5.2f, 11.4f);
        Tap(Key.E);
        Click("Arrows");
        // Two rounds need two pieces of wood and there is one. The refused start must take nothing
        // at all, not even the ore; back at one round it takes one of each, from (3, 1) to (2, 0).
        Click("+");
        Click("Start");
        Assert.True(IsShown("Wood: 1 missing"));
        Assert.Equal((3, 1), (Of("ORE"), Of("WOOD")));
        Click("–");
        Click("Start");
        Assert.Equal((2, 0), (Of("ORE"), Of("WOOD")));
        Tap(Key.ESCAPE);
        // The window is closed by now, so the work must go on without it and deliver the twelve
        // arrows by itself.
        WaitFor("the arrows", () => Of("ARROWS") == 12);
        Assert.True(IsShown("Arrows: It is in your bag."));
    }

    [Fact]
    public void Work_at_the_forge_stays_with_its_save()
    {
        Open("CAMP");
        PlayerData.SaveData();
        PlayerData.IsTrial = true;      // what follows isn't in the save
        Learn("ARROWS");
        Give("ORE", 1);
        Give("WOOD", 1);
        Walk(5.2f, 11.4f);
        Tap(Key.E);
        Click("Arrows");
        Click("Start");
        // Loading goes back to before the work began. The work must go with it, or arrows would
        // turn up in a bag that never paid for them.
        PlayerData.LoadData();
        World.Run(6);
        Assert.Equal(0, Of("ARROWS"));
        Assert.False(IsShown("Bryn's forge"));
    }

    [Fact]
    public void A_sword_that_is_forged_anew_gives_back_its_gem()
    {
        Open("CAMP");
        Earn(150);
        Units.Instance.CurrentUnit!.Stats.SetBase(GAME.RPG.PARAMETERS.BaseParameterType.LEVEL, 7);
        Learn("NIGHT_BLADE");
        Give("LONG_SWORD", 1);
        Give("GEM", 1);
        Give("ORE", 15);
        // Sets a gem into the sword itself, apart from the one in the bag. It must not be lost
        // with the sword that the work uses up.
        Bag.GetByType(Asset<ItemSO>("LONG_SWORD"))[0].Item.Sockets.Items[0].Item = new(Asset<ItemSO>("GEM"));
        Walk(5.2f, 11.4f);
        Tap(Key.E);
        Click("Night blade");
        Click("Start");
        Assert.Equal((0, 1, 0), (Of("LONG_SWORD"), Of("GEM"), Coins));
    }

    [Fact]
    public void The_marked_recipe_is_the_one_that_the_forge_is_about()
    {
        Open("CAMP");
        Asset<KeyPointSO>("TRIAL_DONE").SaveKeyPoint();    // else the key means Bryn, who has news
        Learn("ARROWS");
        Learn("FIRE_BASKET");
        Give("ORE", 1);
        Give("WOOD", 1);
        Walk(5.2f, 11.4f);
        Tap(Key.E);
        Click("Arrows");
        Click("Start");
        // Chooses another recipe while the arrows are being made. After six seconds the mark must
        // be on the arrows, which the forge has worked on, and not on the last click.
        Click("Fire basket");
        World.Run(6);
        Assert.Equal("ARROWS", Marked());
        Click("Fire basket");
        Tap(Key.E);
        Tap(Key.E);
        Assert.Equal("FIRE_BASKET", Marked());

        // Compares the row's panel with the ROW_ON style, and Assert.Single also fails if two rows
        // are marked or none.
        static string Marked() => Assert.Single(Scenes.FindAll<META_UI_TREENODE_RecipeNode>(), static row => row.Object.Get<Image>()!.Panel == Asset<PanelStyle>("ROW_ON")).CraftScheme!.SOID;
    }

    [Fact]
    public void A_potion_brews_while_the_game_is_closed_and_is_there_once()
    {
        Open("CAMP");
        Asset<KeyPointSO>("SPOON_ASKED").SaveKeyPoint();    // else the key means Tove, who has news
        Learn("HEALING_POTION");
        Give("HERB", 20);
        Walk(4.5f, -6.3f);
        Tap(Key.E);
        Click("Healing potion");
        // Two rounds use up all 20 herbs and make two potions, which join the two that are there
        // from the start.
        Click("+");
        Click("Start");
        Assert.Equal(0, Of("HERB"));
        PlayerData.SaveData();

        // Moving the clock between saving and loading stands for a closed game. After 230 seconds
        // the potions are not ready; 20 more make it 250, and both are there.
        _now = _now.AddSeconds(230);
        PlayerData.LoadData();
        Open("CAMP");
        Assert.Equal(2, Of("HEALING_POTION"));
        _now = _now.AddSeconds(20);
        WaitFor("the potions", () => Of("HEALING_POTION") == 4);
        World.Run(1);
        PlayerData.SaveData();
        // The finished brew was saved as handed over, so loading a day later must still give 4
        // potions and not 6.
        _now = _now.AddDays(1);
        PlayerData.LoadData();
        Open("CAMP");
        Assert.Equal(4, Of("HEALING_POTION"));
    }

    [Fact]
    public void The_pedlar_has_new_goods_for_each_stay_and_his_map_until_somebody_follows_it()
    {
        Open("CAMP");
        Assert.Equal((1, 0), Return());
        // With the quest for the map under way, the next stay must bring new goods without the
        // map.
        GameEventsSystem.Trigger(new EVENT_Quest_Add(new Quest(Asset<QuestSO>("TORN_MAP")), Asset<QuestsSO>("FIRE")));
        Assert.Equal((0, 0), Return());

        static (float Maps, float Sold) Return()
        {
            // Leaves him only a horn, as if someone had sold it to him, and opens the camp again.
            // A horn count of 0 then shows that his goods were replaced and not just added to.
            Unit.Get("JORY")!.Storage.Clear();
            Unit.Get("JORY")!.Storage.Add(Asset<ItemSO>("HORN"), 1);
            Open("CAMP");
            return (Unit.Get("JORY")!.Storage.GetAmount(Asset<ItemSO>("TORN_MAP")), Unit.Get("JORY")!.Storage.GetAmount(Asset<ItemSO>("HORN")));
        }
    }

    [Fact]
    public void The_pedlars_map_leads_to_a_chest_and_is_gone_from_his_cart()
    {
        Open("CAMP");
        Walk(-4.6f, 12.6f);
        Walk(-5.4f, 12.6f);
        Tap(Key.E);
        Click("Torn map");
        Click("Buy");
        Tap(Key.ESCAPE);
        Tap(Key.B);
        Input.Click(Canvas.ScreenPointOf(Scenes.FindAll<GAME.WINDOWS.META_UI_NODE_StorageSlot>()[1].Object));
        World.Run(0.3f);
        Click("FOLLOW");
        Assert.Equal(0, Of("TORN_MAP"));
        Assert.Equal("TORN_MAP", Assert.Single(Quests.Get(Asset<QuestsSO>("FIRE")).QuestList).QuestSO?.ID);
        Tap(Key.ESCAPE);
        Tap(Key.E);
        // The recipe is checked as well, since an empty or closed window would also show no map.
        Assert.True(IsShown("Recipe: arrows") && !IsShown("Torn map"));

        Open("QUARRY");
        Strengthen();
        Player.Get<RigidBody>()!.Teleport(new Vector3(19.2f, 1.8f, 29.6f));
        var coins = -1f;
        // Starts at -1 so that the loop runs at least once, and ends when three seconds bring no
        // more coins. Otherwise loose coins picked up late would blur the 10 that the chest gives.
        while (coins != Coins)    // those that lie beside it come first
        {
            coins = Coins;
            World.Run(3);
        }
        Tap(Key.E);
        World.Run(0.5f);
        Assert.Equal(coins + 10, Coins);
        Assert.Empty(Quests.Get(Asset<QuestsSO>("FIRE")).QuestList);
    }
}
