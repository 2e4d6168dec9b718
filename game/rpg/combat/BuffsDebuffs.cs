namespace GAME.RPG.COMBAT;

public sealed class BuffDebuffSO : LocalizationSO
{
    List<GeneratedBaseParameter> _parameters = [];
    SkillSO? _skillSO;

    public List<GeneratedBaseParameter> Parameters => _parameters;
    public SkillSO? SkillSO => _skillSO;
}

[Serializable]
public sealed class BuffDebuff : IStats
{
    public string ID = Guid.NewGuid().ToString();
    public string SOID;

    public BuffDebuff(BuffDebuffSO buffDebuffSO) => SOID = buffDebuffSO.ID;

    public BuffDebuffSO? BuffDebuffSO => GameResources.GetData<BuffDebuffSO>(SOID);
    public Stats Stats => throw new NotImplementedException();
}

[Serializable]
public sealed class BuffsDebuffs
{
    [field: NonSerialized] public event Action<BuffsDebuffs>? OnChangeEvent;
    [field: NonSerialized] public event Action<BuffDebuff>? OnAddEvent;
    [field: NonSerialized] public event Action<BuffDebuff>? OnRemoveEvent;

    readonly List<BuffDebuff> _items = [];

    public List<BuffDebuff> Items => _items;
    public Stats Stats => throw new NotImplementedException();

    public BuffDebuff Add(BuffDebuffSO buffDebuffSO) => throw new NotImplementedException();
    public BuffDebuff Add(BuffDebuff buffDebuff) => throw new NotImplementedException();
    public BuffDebuff? Get(BuffDebuffSO? buffDebuffSO) => throw new NotImplementedException();
    public bool Has(BuffDebuffSO? buffDebuffSO) => throw new NotImplementedException();
    public BuffDebuff? Remove(BuffDebuffSO buffDebuffSO) => throw new NotImplementedException();
    public BuffDebuff Remove(BuffDebuff buffDebuff) => throw new NotImplementedException();
    public void Clear() => throw new NotImplementedException();
    public BuffsDebuffs Copy() => new();
}
