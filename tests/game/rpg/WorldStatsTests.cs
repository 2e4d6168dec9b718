/*
 * Checks the scene components that listen to a Stats object: the text and share of a bar, change
 * events, comparisons, changes made from the scene, and the feeling of a loss. The constructor
 * loads one template, HEAD, that carries them all, and gives the shared stats a HEALTH of 50 out
 * of 100. Each test creates a HEAD, subscribes to the events it needs, binds components with Init
 * and then reads what was told.
 */
using ENGINE.CONTENT;
using GAME.CORE.RESOURCES;
using GAME.RPG.PARAMETERS;
using TESTS.CONTENT;

namespace TESTS.GAME.RPG;

public class WorldStatsTests : WorldTest
{
    readonly Stats _stats = new();
    /// <summary>
    /// Collects what the events say, in order. xUnit builds a new instance for each test case, so
    /// entries do not carry over from one row to the next.
    /// </summary>
    readonly List<string> _told = [];

    public WorldStatsTests()
    {
        Written.Load("""
            BaseParameterSO: [HEALTH, POWER]
            Template HEAD:
              WorldBaseParameterValueEvent short:
                baseParameterSO: HEALTH
                valueType: CURRENT
                baseMaxParameterSO: HEALTH
                useCommonText: true
              WorldBaseParameterValueEvent big: {baseParameterSO: HEALTH, valueType: CURRENT, baseMaxParameterSO: HEALTH, useCommonText: true, useBigNumber: true}
              WorldBaseParameterComparsionHandler: {baseParameterSO: HEALTH, comparsionType: BETWEEN, value: 0, valueMax: 10}
              WorldBaseParameterHandler: {baseParameterSO: POWER, valueType: CURRENT, value: 5}
              WorldBaseParameterLossEvent: {baseParameterSO: HEALTH}
              WorldStats:
            """);
        _stats.SetBase(New("HEALTH", 100));
        _stats.SetCurrent(New("HEALTH", 50));
    }

    /// <summary>
    /// The kind is looked up by ID, so this works only after the constructor has loaded the
    /// content.
    /// </summary>
    static BaseParameter New(string ID, float value) => new(GameResources.GetData<BaseParameterSO>(ID)!, value);

    /// <summary>
    /// The plain text rounds to whole numbers, so 999.6 becomes 1,000; the big-number text shortens
    /// from a thousand on, so 1500 becomes 1.5K while 999.6 keeps its decimal. The share is current
    /// through maximum: 1500 / 2000 = 0.75, and a maximum of 0 gives infinity instead of an
    /// exception.
    /// </summary>
    [Theory]
    [InlineData(50, 100, "HP (50/100)", "HP (50/100)", 0.5f)]
    [InlineData(1500, 2000, "HP (1,500/2,000)", "HP (1.5K/2K)", 0.75f)]
    [InlineData(999.6f, 0, "HP (1,000/0)", "HP (999.6/0)", float.PositiveInfinity)]
    public void A_number_and_its_maximum_become_what_a_bar_shows(float current, float max, string common, string big, float percent)
    {
        var head = Content.Get<Template>("HEAD")!.Create();
        var parts = head.Components.OfType<WorldBaseParameterValueEvent>().ToList();
        parts.ForEach(part => part.OnCommonTextEvent.Raised += _told.Add);
        parts.ForEach(part => part.Init(_stats));
        var last = 0f;
        parts[0].OnValuePercentEvent.Raised += part => last = part;
        // Init has already told the starting numbers; they are dropped so that only the change
        // below is compared.
        _told.Clear();
        // The maximum is set first and raises no text by itself. The one text per part comes from
        // SetCurrent, even in the first row, where 50 replaces 50.
        _stats.GetBase(BaseParameterType.HEALTH)!.Value = max;
        _stats.SetCurrent(New("HEALTH", current));
        Assert.Equal([common, big], _told);
        Assert.Equal(percent, last);
    }

    [Fact]
    public void The_scene_hears_of_the_numbers_of_whom_it_was_bound_to_last()
    {
        var (head, other) = (Content.Get<Template>("HEAD")!.Create(), new Stats());
        var bound = head.Get<WorldStats>()!;
        bound.OnStatsInitEvent.Raised += _ => _told.Add("init");
        bound.OnStatsChangeEvent.Raised += _ => _told.Add("change");
        bound.OnParameterChangeEvent.Raised += _ => _told.Add("parameter");
        bound.OnParameterAddEvent.Raised += parameter => _told.Add($"add {parameter.Value}");
        bound.OnParameterSubtractEvent.Raised += parameter => _told.Add($"subtract {parameter.Value}");
        bound.OnParameterRemoveEvent.Raised += parameter => _told.Add($"remove {parameter.Value}");
        bound.Init(other);
        // Binding to other stats ends the first binding, so the change to "other" below is not
        // heard.
        bound.Init(_stats);
        other.SetCurrent(New("HEALTH", 1));
        // The event carries the value that results, not the amount taken: 50 - 8 = 42.
        _stats.SubtractCurrent(New("HEALTH", 8));
        // The entry is found by its kind: the 0 given here does not matter, and the event reports
        // the 42 that was there.
        _stats.Current.Remove(New("HEALTH", 0));
        // While the object is inactive the 2 goes unheard, and it is not told afterwards either.
        // The next change, to 3, is heard again.
        head.SetActive(false);
        _stats.SetCurrent(New("HEALTH", 2));
        head.SetActive(true);
        _stats.SetCurrent(New("HEALTH", 3));
        Assert.Equal(["init", "init", "parameter", "subtract 42", "change", "parameter", "remove 42", "parameter", "add 3", "change"], _told);
    }

    [Fact]
    public void The_scene_compares_and_changes_them()
    {
        var head = Content.Get<Template>("HEAD")!.Create();
        var (compare, change) = (head.Get<WorldBaseParameterComparsionHandler>()!, head.Get<WorldBaseParameterHandler>()!);
        compare.OnComparsionTrueEvent.Raised += () => _told.Add("true");
        compare.OnComparsionFalseEvent.Raised += () => _told.Add("false");
        compare.Init(_stats);
        // POWER is not the parameter compared, so this adds no entry. Of the HEALTH values, 50
        // fails, 0 and 10 hold because both bounds belong to the range, and 10.5 fails.
        compare.Init(New("POWER", 5));
        foreach (var value in new[] { 0, 10, 10.5f })
            compare.Init(New("HEALTH", value));
        Assert.Equal(["false", "true", "true", "false"], _told);
        // Without stats this does nothing. After Init the plain call adds the configured 5 and the
        // next one the given 2, which makes 7.
        change.Invoke();
        change.Init(_stats);
        change.Invoke();
        change.Invoke(2);
        Assert.Equal(7, _stats.GetCurrentValue(BaseParameterType.POWER));
    }

    /// <summary>
    /// Only a real loss of the watched parameter that leaves something over counts: 50 - 8 = 42
    /// tells once, while a loss of 0, a loss of all 50 and a loss of POWER tell nothing.
    /// </summary>
    [Theory]
    [InlineData("HEALTH", 8, 1)]
    [InlineData("HEALTH", 0, 0)]
    [InlineData("HEALTH", 50, 0)]
    [InlineData("POWER", 8, 0)]
    public void Whoever_loses_something_and_lives_feels_it(string ID, float lost, int times)
    {
        var loss = Content.Get<Template>("HEAD")!.Create().Get<WorldBaseParameterLossEvent>()!;
        loss.OnLossEvent.Raised += () => _told.Add("loss");
        loss.Init(_stats);
        _stats.SubtractCurrent(New(ID, lost));
        Assert.Equal(times, _told.Count);
    }
}
