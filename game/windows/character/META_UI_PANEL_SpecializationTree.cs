using ENGINE;
using ENGINE.CANVAS;
using GAME.DATA;

namespace GAME.WINDOWS;

/// <summary>Somebody's callings, each with what it gives below it.</summary>
public sealed class META_UI_PANEL_SpecializationTree : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    TreeView _treeView = null!;

    [NonSerialized] Unit? _unit;

    public void Init(Unit unit)
    {
        _unit = unit;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        var callings = _unit?.Specializations.Items ?? [];
        callings.Sort(static (a, b) => Place(b).CompareTo(Place(a)));
        var tree = new DataTree<Specialization>();
        foreach (var calling in callings.Where(static calling => calling.SpecializationSO is not null))
            tree.Add(calling).Add(calling);
        _treeView.CreateNodes(tree, null);
    }

    /// <summary>Opens the calling that has grown, else the first.</summary>
    public void SelectFirst()
    {
        var rows = Object.GetAllBelow<META_UI_NODE_SpecializationParentNode>().Where(static row => row.Specialization is not null).ToList();
        (rows.Find(static row => row.Specialization!.Notification.Flag) ?? rows.FirstOrDefault())?.OnSelectButtonClick();
    }

    static int Place(Specialization calling) => calling.SpecializationSO?.SortingIndex ?? 0;
}

/// <summary>A calling in that tree: its level, and how far it is to the next one.</summary>
public sealed class META_UI_NODE_SpecializationParentNode : SceneComponent
{
    public SceneEvent<SpecializationSO> OnInitEvent = new();
    public SceneEvent<Specialization> OnSelectEvent = new();
    public SceneEvent OnNotificationTrueEvent = new();
    public SceneEvent OnNotificationFalseEvent = new();
    Image _image_Icon = null!;
    LocalizationText _text_LevelText = null!;
    LocalizationText _text_LevelExpirienceText = null!;
    Bar _bar_Expirience = null!;

    [NonSerialized] Specialization? _specialization;

    public Specialization? Specialization => _specialization;

    public void Init(object? data)
    {
        if (data is not Specialization { SpecializationSO: { } asset } specialization)
            return;
        _specialization = specialization;
        _image_Icon.Sprite = asset.Icon;
        _text_LevelText.Set(0, $"{specialization.Level}", false);
        _text_LevelExpirienceText.Add(0, ItemData.TextOf(specialization.Expirience), false);
        _text_LevelExpirienceText.Set(1, META_UI_PANEL_PlayerInfo.Levels.Needed(specialization.ExpirienceMax), false);
        _bar_Expirience.Set(META_UI_PANEL_PlayerInfo.Levels.Share(specialization.Expirience, specialization.ExpirienceMax));
        OnInitEvent.Invoke(asset);
    }

    public void UpdateInfo() => (_specialization?.Notification.Flag == true ? OnNotificationTrueEvent : OnNotificationFalseEvent).Invoke();

    public void OnSelectButtonClick()
    {
        if (_specialization is null)
            return;
        _specialization.Notification.Flag = false;
        OnSelectEvent.Invoke(_specialization);
    }
}

/// <summary>What a calling gives by now, also while one learns.</summary>
public sealed class META_UI_NODE_SpecializationNode : FollowingPanel<Specialization>
{
    public SceneEvent<Stats> OnInitEvent = new();

    public void Init(object? data)
    {
        Follow(data as Specialization);
        UpdateInfo();
    }

    public override void UpdateInfo()
    {
        if (Shown is not { } specialization)
            return;
        var stats = specialization.ResultStats;
        foreach (var layer in new[] { stats.Base, stats.Current })
            foreach (var empty in layer.Items.FindAll(static parameter => parameter.Value == 0))
                layer.Remove(empty);
        OnInitEvent.Invoke(stats);
    }

    protected override void Listen(Specialization followed) => followed.OnUpdateEvent += Tell;
    protected override void Leave(Specialization followed) => followed.OnUpdateEvent -= Tell;
}
