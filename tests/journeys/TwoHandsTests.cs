/*
 * Plays 400 random acts in the camp and takes stock of goods and coins after each one. The test
 * fills the storage, then loops: Act does one thing with mouse or keys, World.Run lets a moment
 * pass, and Sums counts again for comparison with the stock before. One seeded Random feeds the
 * choice of act, the picks and the pauses, so a draw added or removed anywhere changes all that
 * follows for that seed. The notes in _acts are printed when the stock doesn't add up.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using GAME.BEHAVIOUR.GAMEFLOW;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.ECONOMY;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.WORLD;
using GAME.META;
using GAME.PRESENTATION.UI;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

/// <summary>Somebody handles their things in the camp with mouse and keys at once, trades, leaves in the middle and comes back: none is lost, made or free.</summary>
public class TwoHandsTests : Journey
{
    const int Acts = 400;

    /// <summary>What nothing in the camp uses up, or gives for nothing.</summary>
    static readonly (string Kind, float Amount)[] _things =
        [("SWORD", 1), ("LONG_SWORD", 1), ("ARROWS", 60), ("FIRE_ARROWS", 12), ("GEM", 3), ("RUCKSACK", 1), ("SATCHEL", 1), ("HELMET", 1), ("TUNIC", 2), ("RING", 1)];

    static readonly Key[] _keys = [Key.B, Key.ESCAPE, Key.TAB, Key.ENTER, Key.UP, Key.DOWN, Key.LEFT, Key.RIGHT, Key.E, Key.Q, Key.I, Key.DIGIT_1, Key.DIGIT_2];

    /// <summary>
    /// An act that finds no button, or nothing to drag, leaves no note, so the last line printed
    /// may belong to an earlier act.
    /// </summary>
    readonly List<string> _acts = [];
    Random _random = null!;

    [Theory]
    [InlineData(104)]
    [InlineData(125)]
    public void Every_thing_stays_or_is_paid(int seed)
    {
        _random = new(seed);
        Open("CAMP");
        foreach (var (kind, amount) in _things)
            MetaGameManager.MetaData.AddRewardToStorage(new(Asset<ItemSO>(kind), amount));
        Asset<SavedValueSO>("COINS").SavedValue.Value = 400;
        var before = Sums();
        for (var act = 0; act < Acts; act++)
        {
            Act();
            World.Run(_random.NextSingle() * 0.4f);
            var after = Sums();
            // While the coins stay the same, the named kinds must too. When coins rise the total
            // has to fall, and when they fall it must not. If 400 coins become 390 and 90 things
            // become 91, the comparison is false == true and the test goes on; if 90 become 89 it
            // is false == false and fails.
            if (after.Coins == before.Coins ? after.Kinds != before.Kinds : after.Coins > before.Coins == after.All >= before.All)
                Assert.Fail($"After act {act} of {seed}, in {Canvases.TopWindow?.Object.Name}:\n{string.Join("\n", _acts.TakeLast(8))}\nbefore: {before}\nafter:  {after}");
            // Stock is compared from act to act, not with the start, so a failure points at the
            // act that caused it.
            before = after;
        }
    }

    /// <summary>
    /// An empty list gives the default and uses up no random number.
    /// </summary>
    T? Any<T>(IReadOnlyList<T> list) => list.Count == 0 ? default : list[_random.Next(list.Count)];

    void Act()
    {
        // Draws 0 to 34. A 5 or 6 whose second draw isn't 0 falls through to the key tap, along
        // with 7 and 8; 9 to 17 click, and 18 to 34 drag.
        switch (_random.Next(35))
        {
            case 0:
                Note("the chest");
                Scenes.Find<META_WORLD_ShowStorageWindow>()?.Invoke();
                break;
            case 1:
                Note("lost and found");
                Asset<UISO>("STASH").ShowUI();
                break;
            case 2:
                Note("the stump");
                Scenes.Roots.FirstOrDefault(static part => part.Name == "Hollow")?.Get<GameBehaviourTreeHandler>()?.Invoke(Asset<GameBehaviourSO>("HOLLOW_STUMP"));
                break;
            case 3:
                Note("the bag");
                Asset<UISO>("INVENTORY").ShowUI();
                break;
            case 4:
                Note("the trader");
                Any(Scenes.FindAll<TradingHandler>())?.Invoke();
                break;
            case 5 when _random.Next(3) == 0:
                Note("quits and comes back");
                // The caller keeps its last stock across the restart, so whatever saving drops or
                // doubles shows right after this act.
                App.NoticeQuit();
                World.Reset();
                Open("CAMP");
                break;
            case 6 when _random.Next(3) == 0:
                Note("loads");
                PlayerData.SaveData();
                PlayerData.LoadData();
                break;
            case < 9:
                Tap();
                break;
            case < 18:
                Click();
                break;
            default:
                Drag();
                break;
        }
    }

    void Note(string act) => _acts.Add(act);

    void Tap()
    {
        var key = Any(_keys);
        Note($"key {key}");
        Input.Tap(key);
    }

    void Click()
    {
        if (Any(Seen<Button>(static button => button.IsUsable)) is not { } button)
            return;
        Note($"click {button.Object.FullPath}");
        Input.Click(Canvas.ScreenPointOf(button.Object));
    }

    /// <summary>The other hand doesn't rest meanwhile.</summary>
    void Drag()
    {
        if (Any(Seen<DragUIHandler>(static handler => handler.CanBeCarried)) is not { } thing || Any(Seen<DropUIHandler>(static _ => true)) is not { } place)
            return;
        Note($"drag {thing.Object.FullPath} to {place.Object.FullPath}");
        Input.MovePointer(Canvas.ScreenPointOf(thing.Object));
        // The steps between moving, pressing and moving again let the game meet them one after
        // another instead of all at once.
        World.Step();
        Input.Press(PointerButton.LEFT);
        World.Step();
        Input.MovePointer(Canvas.ScreenPointOf(place.Object));
        World.Run(0.1f);
        // In one drag of four a key is tapped while the button is still down, so a window may
        // close or change under the thing that is carried.
        if (_random.Next(4) == 0)
            Tap();
        World.Run(0.05f);
        Input.Release(PointerButton.LEFT);
    }

    static List<T> Seen<T>(Predicate<T> fits) where T : SceneComponent =>
        Scenes.FindAll<T>().FindAll(part => part.IsLive && IsInFront(part) && fits(part));

    /// <summary>
    /// A part that lies in no window doesn't count. While there is a top window, only its own parts
    /// do.
    /// </summary>
    static bool IsInFront(SceneComponent part) =>
        part.Object.GetAbove<UISO_Initializer>() is { } window && (Canvases.TopWindow is null || window.Object == Canvases.TopWindow.Object);

    /// <summary>What the player has of each kind, wherever it lies, is worn or set; of everything; and of money.</summary>
    static (string Kinds, float All, float Coins) Sums()
    {
        var saved = PlayerData.Data.ServiceLocator;
        // What traders have in store is left out, so a purchase raises the sums and a sale lowers
        // them.
        var traders = saved.GetList<Unit>()!.Where(static unit => TradingGoodsSO.Get(unit.UnitSO!) is not null).Select(static unit => unit.Storage);
        var all = saved.GetList<Storage>()!.Except(traders).SelectMany(static storage => storage.Items)
            .Concat(saved.GetList<Unit>()!.SelectMany(static unit => unit.Equipment.Slots).Select(static slot => slot.Worn).OfType<ItemContainer>())
            .Concat(Scenes.FindAll<WorldItem>().Where(static item => item.IsOut).Select(static item => item.ItemContainer!)).ToList();
        // The total adds up stack amounts only. A gem set into a sword leaves the total but stays
        // in the named kinds, which is why the two are compared under different conditions.
        return (string.Join(", ", _things.Select(thing => $"{all.Sum(stack => CountIn(stack, thing.Kind))} {thing.Kind}")), all.Sum(static stack => stack.Amount), Coins);
    }

    /// <summary>
    /// A stack of three gems counts 3 for GEM, and a sword with one gem in a socket counts 1.
    /// </summary>
    static float CountIn(ItemContainer stack, string kind) =>
        (stack.SOID == kind ? stack.Amount : 0) + stack.Item.Sockets.Count(socket => socket.Item?.SOID == kind);
}
