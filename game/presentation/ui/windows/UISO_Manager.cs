using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>Makes the windows of a scene when they are first asked for, keeps them, and stacks them.</summary>
public sealed class UISO_Manager : SceneComponent
{
    /// <summary>Windows lie below it; none means below the manager itself.</summary>
    SceneObject? _container;
    int _minimalSortingIndex = 1;

    [NonSerialized] readonly Dictionary<string, UISOData> _hashList = [];

    public void ShowUI(UISO uiSO, Structure? data)
    {
        var entry = GetUI(uiSO, false);
        if (entry?.initializer is null or { IsDisposing: true })
            entry = SpawnUI(uiSO);
        if (entry is null)
            return;
        if (uiSO.SortOnTop)
            SetSortIndex(entry);
        entry.Show(data);
    }

    public void HideUI(UISO uiSO) => GetUI(uiSO, true)?.Hide();
    public void DisposeUI(UISO uiSO) => GetUI(uiSO, true)?.Dispose();

    /// <summary>What is known of a window; if asked, also of one that stands in the scene by itself.</summary>
    public UISOData? GetUI(UISO uiSO, bool globalLook)
    {
        if (_hashList.TryGetValue(uiSO.ID, out var entry))
            return entry;
        if (!globalLook)
            return null;
        GameLog.LogWarning($"Can't find UISO {uiSO.ID} in hash table... ", this);
        return Scenes.FindAll<Canvas>().Select(canvas => canvas.Object.Get<UISO_Initializer>()?.UISOData).FirstOrDefault(found => uiSO.IsEqual(found?.UISO));
    }

    /// <summary>Makes a new window, in place of one of its kind that may still be there.</summary>
    public UISOData? SpawnUI(UISO uiSO)
    {
        if (uiSO.Template is null)
        {
            GameLog.LogError($"UISO {uiSO.ID} has no template", this);
            return null;
        }
        var window = SceneObject.Create(uiSO.Template, _container ?? Object);
        if (_hashList.TryGetValue(uiSO.ID, out var entry))
            entry.Renew(window);
        else
            SetToHashTable(uiSO, entry = new UISOData(uiSO, window));
        return entry;
    }

    public bool ContainUISO(UISO uiSO) => _hashList.ContainsKey(uiSO.ID);
    public void SetToHashTable(UISO uiSO, UISOData entry) => _hashList[uiSO.ID] = entry;
    public bool IsShowed(UISO uiSO) => GetUI(uiSO, false)?.showHideType == ShowHideType.SHOW;
    public bool IsHidden(UISO uiSO) => GetUI(uiSO, false)?.showHideType == ShowHideType.HIDE;

    /// <summary>Brings a window above the shown ones, but not above its exceptions.</summary>
    public void SetSortIndex(UISOData entry)
    {
        if (entry.initializer?.Object is not { } window || window.Get<Canvas>() is not { } canvas)
            return;
        var last = GetLastUISortIndex(entry.UISO.ExceptUISO);
        if (canvas.SortingOrder != last || Shown().Any(other => other.Entry != entry && other.Canvas.SortingOrder == last))
            canvas.SortingOrder = last + 1;
        // Of two with one order, the later sibling is above: the window goes right below its lowest exception.
        var above = Shown()
            .Where(other => entry.UISO.ExceptUISO.Contains(other.Entry.UISO) && other.Canvas.SortingOrder == canvas.SortingOrder)
            .Select(static other => other.Canvas.Object)
            .MinBy(static other => other.SiblingIndex);
        if (above is not null)
            window.SiblingIndex = above.SiblingIndex - (window.SiblingIndex < above.SiblingIndex ? 1 : 0);
    }

    /// <summary>The highest order on the screen, or the one below the lowest exception.</summary>
    public int GetLastUISortIndex(List<UISO> exceptList)
    {
        var (most, end) = (_minimalSortingIndex, int.MaxValue);
        foreach (var (entry, canvas) in Shown())
        {
            most = Math.Max(most, canvas.SortingOrder);
            if (exceptList.Contains(entry.UISO))
                end = Math.Min(end, canvas.SortingOrder);
        }
        return most < end ? most : end - 1;
    }

    public void OnShowUIEventRise(EVENT_ShowUI e) => ShowUI(e.uiSO!, e.data);
    public void OnHideUIEventRise(EVENT_HideUI e) => HideUI(e.uiSO!);
    public void OnDisposeUIEventRise(EVENT_DisposeUI e) => DisposeUI(e.uiSO!);

    public void OnUISOStatusEventRise(EVENT_GetUISOStatus e) =>
        e.callbackAction?.Invoke(GetUI(e.uiSO!, false)?.showHideType ?? ShowHideType.HIDE);

    /// <summary>The request goes over the bus, so that others hear it too.</summary>
    public void OnClearAllUIEventRise(EVENT_ClearAllUI e)
    {
        foreach (var entry in _hashList.Values.ToArray())
            if (entry is { initializer: not null, showHideType: ShowHideType.HIDE })
                entry.UISO.DisposeUI();
    }

    protected override void OnEnable()
    {
        GameEventsSystem.Listen<EVENT_ShowUI>(WhileActive, OnShowUIEventRise);
        GameEventsSystem.Listen<EVENT_HideUI>(WhileActive, OnHideUIEventRise);
        GameEventsSystem.Listen<EVENT_DisposeUI>(WhileActive, OnDisposeUIEventRise);
        GameEventsSystem.Listen<EVENT_ClearAllUI>(WhileActive, OnClearAllUIEventRise);
        GameEventsSystem.Listen<EVENT_GetUISOStatus>(WhileActive, OnUISOStatusEventRise);
    }

    /// <summary>What listens to windows ends with the scene that has them.</summary>
    protected override void OnDestroy() => UISO_Handler.ClearEvents();

    IEnumerable<(UISOData Entry, Canvas Canvas)> Shown()
    {
        foreach (var entry in _hashList.Values)
            if (entry.showHideType == ShowHideType.SHOW && entry.initializer?.Object.Get<Canvas>() is { } canvas)
                yield return (entry, canvas);
    }
}
