using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.COMBAT;

/// <summary>On a body: sees to it that every buff of whoever it belongs to is shown and counted.</summary>
public sealed class WorldBuffsDebuffs : Follower<BuffsDebuffs>, IBuffs, IChecked
{
    public SceneEvent<WorldBuffsDebuffs> OnInitEvent = new();
    public SceneEvent<WorldBuffsDebuffs> OnChangeEvent = new();
    public SceneEvent<ICalculationSource, BuffDebuff> OnBuffDebuffAddEvent = new();
    public SceneEvent<ICalculationSource, BuffDebuff> OnBuffDebuffRemoveEvent = new();
    public SceneEvent<WorldBuffDebuff> OnWorldBuffDebuffSpawnEvent = new();

    [NonSerialized] ICalculationSource? _source;
    [NonSerialized] readonly Action<WorldBuffDebuff> _tell;

    /// <summary>Reads as none once the body shows nobody any more.</summary>
    [NonSerialized] Link<SceneObject> _life;

    public WorldBuffsDebuffs() => _tell = shown => OnWorldBuffDebuffSpawnEvent.Invoke(shown);

    public BuffsDebuffs? BuffsDebuffs => _source?.BuffsDebuffs;

    public void Init(ICalculationSource? source)
    {
        Follow(null);
        (_source, _life) = (source, Object);
        if (source is null)
            return;
        OnInitEvent.Invoke(this);
        UpdateInfo();
        Follow(BuffsDebuffs);
    }

    /// <summary>
    /// Begins what nothing shows yet, like the buffs of a loaded save, and takes over what another body showed. Of a kind
    /// that the game no longer has, nothing would ever end them.
    /// </summary>
    public void UpdateInfo()
    {
        foreach (var buffDebuff in BuffsDebuffs?.Items.ToArray() ?? [])
            if (buffDebuff.BuffDebuffSO is null)
                BuffsDebuffs!.Remove(buffDebuff);
            else if (buffDebuff.WorldBuffDebuff is null)
                BuffsDebuffs_OnAddEvent(buffDebuff);
            else if (!IsShown(buffDebuff))
                Show(buffDebuff);
    }

    /// <summary>Takes all buffs off whoever the body belongs to.</summary>
    public void Clear() => BuffsDebuffs?.Clear();

    /// <summary>Ends the buffs that are shown here.</summary>
    public void Dispose()
    {
        foreach (var part in Object.Children)
            part.Get<WorldBuffDebuff>()?.Dispose();
    }

    void IChecked.Check(Problems problems)
    {
        if (!OnBuffDebuffAddEvent.HasListeners && Content.All<BuffDebuffSO>().FirstOrDefault(buff => buff.SkillSO is not null) is { } buff)
            problems.Add($"buffs like {buff.ID} do nothing here: write \"OnBuffDebuffAddEvent: WorldBuffDebuffSkillInitializer.InvokeStart\"");
    }

    protected override void OnEnable()
    {
        if (_life.Value is null)
            return;
        base.OnEnable();
        foreach (var buffDebuff in Followed?.Items.ToArray() ?? [])
            if (!IsShown(buffDebuff))
                Show(buffDebuff);
    }

    protected override void Listen(BuffsDebuffs buffsDebuffs)
    {
        buffsDebuffs.OnAddEvent += BuffsDebuffs_OnAddEvent;
        buffsDebuffs.OnRemoveEvent += BuffsDebuffs_OnRemoveEvent;
        buffsDebuffs.OnChangeEvent += BuffsDebuffs_OnChangeEvent;
    }

    protected override void Leave(BuffsDebuffs buffsDebuffs)
    {
        buffsDebuffs.OnAddEvent -= BuffsDebuffs_OnAddEvent;
        buffsDebuffs.OnRemoveEvent -= BuffsDebuffs_OnRemoveEvent;
        buffsDebuffs.OnChangeEvent -= BuffsDebuffs_OnChangeEvent;
    }

    bool IsShown(BuffDebuff buffDebuff) => buffDebuff.WorldBuffDebuff?.Object.Parent == Object;

    void Show(BuffDebuff buffDebuff) => EVENT_SpawnWorldBuffDebuff.Ask(BuffsDebuffs!, buffDebuff, Object, _tell);

    void BuffsDebuffs_OnAddEvent(BuffDebuff buffDebuff)
    {
        Show(buffDebuff);
        OnBuffDebuffAddEvent.Invoke(_source!, buffDebuff);
    }

    void BuffsDebuffs_OnRemoveEvent(BuffDebuff buffDebuff) => OnBuffDebuffRemoveEvent.Invoke(_source!, buffDebuff);
    void BuffsDebuffs_OnChangeEvent(BuffsDebuffs buffsDebuffs) => OnChangeEvent.Invoke(this);
}
