/*
 * Places a pin for each location of a MapLocationsSO and passes clicks on to a callback. The
 * region's Init rebuilds the pins from nothing and gives each its LevelSO and the same callback;
 * the pin looks up the Level itself. A pin tells its state only when UpdateInfo runs, which its
 * Init does not call directly.
 */
using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Pins in the land, one for each place of a list.</summary>
public sealed class UI_META_PANEL_Region : SceneComponent
{
    MapLocationsSO _mapLocationsSO = null!;
    SceneObject _mapPinParent = null!;
    UI_META_NODE_MapPin _pinPrefab = null!;

    [NonSerialized] List<UI_META_NODE_MapPin> _pins = [];

    public void Init(Action<Level?>? callback)
    {
        // The copy is needed because destroying a child may change the collection being walked.
        // Whatever lies under the parent goes, so it should hold nothing but pins.
        foreach (var old in _mapPinParent.Children.ToArray())
            old.Destroy();
        _pins = [];
        foreach (var place in _mapLocationsSO.Locations)
        {
            var pin = SceneObject.Create(_pinPrefab, _mapPinParent);
            pin.Object.Rect.AnchoredPosition = place.Position;
            pin.Init(place.LevelSO, callback);
            _pins.Add(pin);
        }
    }

    public void UnselectAll() => _pins.ForEach(static pin => pin.Unselect());
}

/// <summary>One of them. It tells whether one can travel there.</summary>
public sealed class UI_META_NODE_MapPin : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnOpenedTrueEvent = new();
    public SceneEvent OnOpenedFalseEvent = new();
    public SceneEvent OnFastTravelTrueEvent = new();
    public SceneEvent OnFastTravelFalseEvent = new();
    public SceneEvent OnPlayerPositionTrueEvent = new();
    public SceneEvent OnPlayerPositionFalseEvent = new();
    public SceneEvent<Level?> OnSelectEvent = new();
    public SceneEvent OnUnselectEvent = new();

    [NonSerialized] LevelSO? _levelSO;
    [NonSerialized] Level? _level;
    [NonSerialized] Action<Level?>? _callbackAction;

    public void Init(LevelSO? levelSO, Action<Level?>? callback)
    {
        (_levelSO, _callbackAction) = (levelSO, callback);
        _level = Levels.Get(_levelSO);
        OnInitEvent.Invoke();
    }

    /// <summary>
    /// The three answers are independent: a COMPLETE level where the player stands fires all three
    /// True events, while a HIDDEN one fires OnOpenedFalseEvent and OnFastTravelFalseEvent.
    /// </summary>
    public void UpdateInfo()
    {
        if (_level is null)
            return;
        (_level.state == LevelSO.LevelState.HIDDEN ? OnOpenedFalseEvent : OnOpenedTrueEvent).Invoke();
        (_level.state == LevelSO.LevelState.COMPLETE ? OnFastTravelTrueEvent : OnFastTravelFalseEvent).Invoke();
        (_level == Levels.Instance.Current ? OnPlayerPositionTrueEvent : OnPlayerPositionFalseEvent).Invoke();
    }

    public void Unselect() => OnUnselectEvent.Invoke();

    /// <summary>
    /// A pin whose level was not found still reports, with null, so the callback has to accept
    /// that.
    /// </summary>
    public void OnSelectButtonClick()
    {
        _callbackAction?.Invoke(_level);
        OnSelectEvent.Invoke(_level);
    }
}
