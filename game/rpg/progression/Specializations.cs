namespace GAME.RPG.PROGRESSION;

public sealed class SpecializationSO : LocalizationSO;

public sealed class GeneratedSpecialization
{
    SpecializationSO _specializationSO = null!;
    List<GeneratedBaseParameter> _parameters = [];
}

[Serializable]
public sealed class Specialization : IStats
{
    public string SOID = "";
    public Stats Stats => throw new NotImplementedException();
    public Stats ResultStats => throw new NotImplementedException();
}

[Serializable]
public sealed class Specializations
{
    readonly List<Specialization> _items = [];

    public Specializations() { }
    public Specializations(List<GeneratedSpecialization> generated) { }

    public List<Specialization> Items => _items;

    public Specialization? Get(SpecializationSO? specializationSO) => throw new NotImplementedException();
    public Specializations Copy() => new();
}
