using ENGINE;

namespace GAME.CORE.SAVES;

/// <summary>Lets the scene ask for a save; not while the program ends, when the save system does it by itself.</summary>
public sealed class SaveGameHandler : SceneComponent
{
    public SceneEvent OnBeforeSaveEvent = new();
    public SceneEvent OnAfterSaveEvent = new();

    [NonSerialized] bool _isQutting;

    protected override void OnEnable()
    {
        _isQutting = false;
        App.Quitting += OnQuitting;
    }

    protected override void OnDisable() => App.Quitting -= OnQuitting;

    public void Save()
    {
        if (_isQutting)
            return;
        Guard.Run(this, static handler => handler.OnBeforeSaveEvent.Invoke());
        GameEventsSystem.Trigger(new EVENT_SaveSystemSettings(saveData: true, loadData: false, blockSaving: false, blockLoading: false));
        OnAfterSaveEvent.Invoke();
    }

    void OnQuitting() => _isQutting = true;
}
