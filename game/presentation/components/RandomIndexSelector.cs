using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Draws one of several things that can happen. Numbers are drawn from 0 to one below their count.</summary>
public sealed class RandomIndexSelector : SceneComponent
{
    public sealed class IndexData
    {
        /// <summary>The drawn number that this entry answers to.</summary>
        public int index;
        public SceneEvent OnSelectEvent = new();

        [NonSerialized] public bool used;
    }

    public SceneEvent OnInitEvent = new();

    List<IndexData> _indexDataList = [];

    public void ResetUsed()
    {
        foreach (var data in _indexDataList)
            data.used = false;
        OnInitEvent.Invoke();
    }

    public void Invoke()
    {
        var drawn = GameRandom.GetInt(0, _indexDataList.Count);
        if (_indexDataList.Find(data => data.index == drawn) is not { } selected)
            return;
        selected.used = true;
        selected.OnSelectEvent.Invoke();
    }

    /// <summary>How many weren't drawn yet.</summary>
    public int GetFreeIndexes() => _indexDataList.Count(static data => !data.used);

    protected override void OnCreate() => ResetUsed();
}
