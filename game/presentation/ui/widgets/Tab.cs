/*
 * Switches its page and reports clicks, but a click alone opens nothing: it raises OnAction, and
 * the listener calls Active.
 */
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>A button that brings up its page; its <see cref="Tabs"/> close the others.</summary>
public sealed class Tab : TabPart
{
    public SceneEvent OnActivateEvent = new();
    public SceneEvent OnDeactivateEvent = new();

    TabPanel? _tabPanel;
    public bool isDefaultActive;

    public event Action<Tab>? OnAction;

    /// <summary>
    /// Follows the page, so a tab without one is never active, even after Active(true).
    /// </summary>
    public bool isActive => _tabPanel?.isActive ?? false;

    public void Active(bool value)
    {
        _tabPanel?.Active(value);
        (value ? OnActivateEvent : OnDeactivateEvent).Invoke();
    }

    public void OnActionButtonClick() => OnAction?.Invoke(this);

    protected override void OnCreate()
    {
        if (Object.Get<Button>() is { } button)
            button.OnClickEvent.Raised += OnActionButtonClick;
        // Runs for false too, so that the other pages start hidden.
        Active(isDefaultActive);
    }
}
