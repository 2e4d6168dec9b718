using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;

namespace GAME.META.UI.ADMIN_PANEL_WINDOW;

/// <summary>Gives the player whatever has to be tried out: money, things, levels, quests, milestones.</summary>
public sealed class META_UI_PANEL_PlayerAdminPanel : SceneComponent
{
    const float Fortune = 1e6f;

    SavedValueSO _soft_savedValueSO = null!;
    SavedValueSO _hard_savedValueSO = null!;
    DropDown _itemsDropdown = null!;
    DropDown _specializationDropdown = null!;
    DropDown _questsDropdown = null!;
    DropDown _keyPointsDropdown = null!;
    QuestsSO _questsSO = null!;

    [NonSerialized] List<ItemSO> _allItems = [];
    [NonSerialized] List<SpecializationSO> _allSpecialization = [];
    [NonSerialized] List<Quest> _allQuests = [];
    [NonSerialized] List<KeyPointSO> _allKeyPoints = [];

    /// <summary>Asked for each time: another save may have taken the place of the one before.</summary>
    static Unit? Current => Units.Instance.CurrentUnit;

    public void Init()
    {
        InitItemsDropdown();
        InitSpecializationDropdown();
        InitQuestsDropdown();
        InitKeyPointsDropdown();
    }

    public void InitItemsDropdown()
    {
        if (_allItems.Count > 0)
            return;
        _allItems = GameResources.GetResourceList<ItemSO>();
        Fill(_itemsDropdown, _allItems, static item => (item.ID, item.Icon));
    }

    public void InitSpecializationDropdown()
    {
        if (_allSpecialization.Count > 0)
            return;
        _allSpecialization = GameResources.GetResourceList<SpecializationSO>();
        Fill(_specializationDropdown, _allSpecialization, static specialization => (specialization.ID, specialization.Icon));
    }

    public void InitQuestsDropdown()
    {
        _allQuests = Quests.Get(_questsSO).QuestList;
        Fill(_questsDropdown, _allQuests, static quest => (quest.SOID, null));
    }

    public void InitKeyPointsDropdown()
    {
        if (_allKeyPoints.Count == 0)
            _allKeyPoints = GameResources.GetResourceList<KeyPointSO>();
        Fill(_keyPointsDropdown, _allKeyPoints, static keyPoint => (TextOf(keyPoint), keyPoint.Icon));
    }

    public void OnSoftValueButtonClick() => _soft_savedValueSO.SavedValue.Value += Fortune;
    public void OnHardValueButtonClick() => _hard_savedValueSO.SavedValue.Value += Fortune;

    public void OnAddItem(bool fullStack)
    {
        if (_allItems.Find(item => item.ID == _itemsDropdown.Text) is { } itemSO)
            Current?.Storage?.Add(new ItemContainer(itemSO, fullStack ? itemSO.MaxStack : 1), 0);
    }

    public void AddLevel()
    {
        if (Current is { } unit)
            ProgressionSystem.AddLevels(unit, 1, withBonuses: true);
    }

    public void AddSpecializationLevel()
    {
        if (_allSpecialization.Find(specialization => specialization.ID == _specializationDropdown.Text) is { } chosen && Current?.Specializations.Get(chosen) is { } known)
            ProgressionSystem.AddLevels(known, 1, withBonuses: false);
    }

    /// <summary>Forgets all bought steps.</summary>
    public void ResetSpecializations()
    {
        foreach (var data in Current?.Specializations.Items.SelectMany(static specialization => specialization.Items) ?? [])
            foreach (var parameter in data.Stats.Base.Items.Concat(data.Stats.Current.Items))
                (parameter.Level, parameter.Value) = (0, 0);
    }

    public void RemoveQuest()
    {
        if (_allQuests.Find(quest => quest.SOID == _questsDropdown.Text) is { } chosen)
            GameEventsSystem.Trigger(new EVENT_Quest_Remove(chosen, _questsSO));
        InitQuestsDropdown();
    }

    public void AddKeyPoint() => Change(static keyPoint => keyPoint.SaveKeyPoint());
    public void RemoveKeyPoint() => Change(static keyPoint => keyPoint.RemoveKeyPoint());

    void Change(Action<KeyPointSO> change)
    {
        if (_allKeyPoints.Find(keyPoint => TextOf(keyPoint) == _keyPointsDropdown.Text) is not { } chosen)
            return;
        change(chosen);
        InitKeyPointsDropdown();
    }

    static string TextOf(KeyPointSO keyPoint) => $"<color={(keyPoint.KeyPointExist() ? "green" : "red")}>{keyPoint.ID}</color>";

    /// <summary>What was chosen stays so, to be changed back.</summary>
    static void Fill<T>(DropDown dropdown, List<T> things, Func<T, (string Text, Sprite? Icon)> option)
    {
        var chosen = dropdown.Value;
        dropdown.Clear();
        foreach (var thing in things)
        {
            var (text, icon) = option(thing);
            dropdown.Add(text, icon);
        }
        dropdown.Value = chosen;
    }
}
