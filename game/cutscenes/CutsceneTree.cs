using ENGINE;

namespace GAME.CUTSCENES;

/// <summary>Shows cutscenes when the scene says so. Whatever is on the way still ends with it.</summary>
public sealed class CutsceneTree : SceneComponent
{
    public SceneEvent<CutsceneTree> OnInitEvent = new();

    /// <summary>The camera is the player's again.</summary>
    public SceneEvent OnEndEvent = new();

    [NonSerialized] CutsceneSO? _tree;

    public CutsceneSO? Tree => _tree;

    public void Init(CutsceneSO? cutsceneSO)
    {
        Object.Name = $"Cutscene_({cutsceneSO?.ID})";
        var data = new Structure();
        data.Set(StructureKey.CUTSCENE_TREE, this);
        InitTree(cutsceneSO, data);
        OnInitEvent.Invoke(this);
    }

    /// <summary>An earlier one ends.</summary>
    public void InitTree(CutsceneSO? cutsceneSO, Structure data)
    {
        if (cutsceneSO is null)
        {
            Log.Error($"Trying init cutscene tree with null TreeSO reference! {Object.FullPath}", this);
            return;
        }
        _tree?.Dispose();
        _tree = cutsceneSO.Clone();
        _tree?.Init(data, WhileExists);
    }

    public void StartScene() => _tree?.Execute();

    /// <summary>The player has seen enough.</summary>
    public void Stop() => _tree?.Dispose();
}
