using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Gives its object a tag, and answers when somebody switches what has the tag on or off.</summary>
public class TagObject : SceneComponent
{
    public SceneEvent OnEnableEvent = new();
    public SceneEvent OnDisableEvent = new();
    TagSO? _tagSO;
    ModeType _modeType;

    public TagSO? TagSO => _tagSO;

    /// <summary>Gives a tag while playing; the object is found by it at once, and no longer by an earlier one.</summary>
    public void Init(TagSO tagSO)
    {
        if (_tagSO is not null)
            TagCache.RemoveCache(_tagSO, this);
        _tagSO = tagSO;
        TagCache.AddCache(tagSO, this);
    }

    public bool IsSame(TagObject other) => _tagSO?.ID == other._tagSO?.ID;
    public void EnableInvoke() => OnEnableEvent.Invoke();
    public void DisableInvoke() => OnDisableEvent.Invoke();

    public void Invoke(EnableDisableType type)
    {
        if (type == EnableDisableType.ENABLE)
            EnableInvoke();
        else
            DisableInvoke();
    }

    protected override void OnEnable()
    {
        Report("ENABLED");
        if (_tagSO is not null)
            TagCache.AddCache(_tagSO, this);
    }

    protected override void OnDisable()
    {
        Report("DISABLED");
        if (_tagSO is not null)
            TagCache.RemoveCache(_tagSO, this);
    }

    void Report(string change)
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"TagObject: {_tagSO?.ID} {change}");
    }
}
