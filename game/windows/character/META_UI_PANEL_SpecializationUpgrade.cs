using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>The levels of a calling, and what can be learned in each.</summary>
public sealed class META_UI_PANEL_SpecializationUpgrade : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] Specialization? _specialization;

    public void Init(Specialization specialization)
    {
        _specialization = specialization;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => _scrollView.CreateNodes(_specialization?.Items.ConvertAll(Row) ?? [], null);

    Structure Row(SpecializationData level)
    {
        var row = new Structure();
        row.Set(StructureKey.SPECIALIZATION, _specialization);
        row.Set(StructureKey.SPECIALIZATION_DATA, level);
        return row;
    }
}

/// <summary>One of these levels: it is behind the player, under way, or still to come.</summary>
public sealed class META_UI_NODE_SpecializationUpgradeNode : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnOpenedEvent = new();
    public SceneEvent OnClosedEvent = new();
    public SceneEvent<Structure> OnSelectEvent = new();
    LocalizationText _text_LevelNumber = null!;
    Bar _bar_LevelExpirience = null!;
    ScrollView _scrollView_ParametersUpgrade = null!;

    [NonSerialized] Specialization? _specialization;
    [NonSerialized] SpecializationData? _specializationData;

    public void Init(object? data)
    {
        _specialization = (data as Structure)?.Get(StructureKey.SPECIALIZATION) as Specialization;
        _specializationData = (data as Structure)?.Get(StructureKey.SPECIALIZATION_DATA) as SpecializationData;
        if (_specialization is null || _specializationData is null)
            return;
        var level = _specializationData.Level;
        _text_LevelNumber.Set(0, $"{level}", false);
        _bar_LevelExpirience.Set(_specialization.Level.CompareTo(level) switch
        {
            0 => META_UI_PANEL_PlayerInfo.Levels.Share(_specialization.Expirience, _specialization.ExpirienceMax),
            < 0 => 0,
            _ => 1,
        });
        (_specialization.Level >= level ? OnOpenedEvent : OnClosedEvent).Invoke();
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() =>
        _scrollView_ParametersUpgrade.CreateNodes(_specializationData?.Stats.ToStructure(showAll: true).ConvertAll(Fill) ?? [], row => OnSelectEvent.Invoke((Structure)row!));

    Structure Fill(Structure row)
    {
        row.Set(StructureKey.SPECIALIZATION, _specialization);
        row.Set(StructureKey.SPECIALIZATION_DATA, _specializationData);
        row.Set(StructureKey.PROGRESSION, _specialization!.GetParameterProgression(_specializationData!.Level, (row.Get(StructureKey.BASE) as BaseParameter)?.BaseParameterSO));
        return row;
    }
}

/// <summary>One number that can be learned there, and how many of its steps are.</summary>
public sealed class META_UI_NODE_SpecializationParameterUpgradeNode : FollowingPanel<Specialization>
{
    public SceneEvent<BaseParameterSO> OnInitEvent = new();
    public SceneEvent OnFullUpgradeTrueEvent = new();
    public SceneEvent OnFullUpgradeFalseEvent = new();
    Image _image_Icon = null!;
    LocalizationText _text_LevelText = null!;

    [NonSerialized] Structure? _data;

    public void Init(object? data)
    {
        _data = data as Structure;
        Follow(_data?.Get(StructureKey.SPECIALIZATION) as Specialization);
        UpdateInfo();
    }

    public override void UpdateInfo()
    {
        if (_data?.Get(StructureKey.BASE) is not BaseParameter { BaseParameterSO: { } asset } learned
            || _data.Get(StructureKey.PROGRESSION) is not SpecializationParameterStruct steps)
            return;
        _image_Icon.Sprite = asset.Icon;
        _text_LevelText.Add(0, $"{learned.Level}", false);
        _text_LevelText.Set(1, $"{steps.levels.Count}", false);
        OnInitEvent.Invoke(asset);
        (learned.Level == steps.levels.Count ? OnFullUpgradeTrueEvent : OnFullUpgradeFalseEvent).Invoke();
    }

    protected override void Listen(Specialization followed) => followed.OnUpdateEvent += Tell;
    protected override void Leave(Specialization followed) => followed.OnUpdateEvent -= Tell;
}
