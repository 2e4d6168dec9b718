/*
 * Gathers the tabs below it on creation, adds them to those already listed, and listens to them
 * while enabled. A click closes them all, then opens the clicked one.
 */
namespace GAME.PRESENTATION.UI;

/// <summary>A group of tabs of which the pressed one is open. It finds those that lie below it by itself.</summary>
public sealed class Tabs : UIBase
{
    List<Tab> _tabList = [];

    public void Init()
    {
        foreach (var tab in Object.GetAllBelow<Tab>())
            if (!_tabList.Contains(tab))
                _tabList.Add(tab);
        SubscribeEvents(true);
    }

    public void SubscribeEvents(bool value)
    {
        foreach (var tab in _tabList)
        {
            // Init and OnEnable both subscribe; removing first keeps a single subscription, so one
            // click isn't handled twice.
            tab.OnAction -= TabOnAction;
            if (value)
                tab.OnAction += TabOnAction;
        }
    }

    public override void Show() => Object.SetActive(true);
    public override void Hide() => Object.SetActive(false);

    public void ShowHide(bool value) => _tabList.ForEach(tab => tab.Active(value));
    public void Activate(Tab tab) => tab.Active(true);

    public void TabOnAction(Tab tab)
    {
        // Closes the clicked tab as well, so clicking the open one raises its events again.
        ShowHide(false);
        tab.Active(true);
    }

    protected override void OnCreate() => Init();
    protected override void OnEnable() => SubscribeEvents(true);
    protected override void OnDisable() => SubscribeEvents(false);
}
