using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.RPG.PROGRESSION;

/// <summary>A calling: levels of its own, and in each of them numbers that can be raised step by step.</summary>
public sealed class SpecializationSO : LocalizationSO, IChecked
{
    Sprite? _icon;
    List<SpecializationStruct> _levels = [];

    /// <summary>What it begins with; LEVEL and EXPIRIENCE among them.</summary>
    List<GeneratedBaseParameter> _parameters = [];

    /// <summary>Counts the steps that were bought.</summary>
    StatisticsSO? _statisticsSO;

    public Sprite? Icon => _icon;
    public List<SpecializationStruct> Levels => _levels;
    public List<GeneratedBaseParameter> Parameters => _parameters;
    public StatisticsSO? StatisticsSO => _statisticsSO;

    public static SpecializationSO? Get(string ID) => GameResources.GetData<SpecializationSO>(ID);

    public SpecializationStruct? GetSpecializationStruct(int level) => _levels.Find(row => row.level == level);

    public void Check(Problems problems)
    {
        if (_levels.Count > 0 && !_parameters.Exists(parameter => parameter.BaseParameterSO.Type == BaseParameterType.EXPIRIENCE))
            problems.Add("it takes no experience: add \"LEVEL: 0\" and \"EXPIRIENCE: 0\" to its parameters");
    }
}

[Row("level")]
public sealed class SpecializationStruct
{
    public int level;
    public ulong expirience;
    public List<SpecializationParameterStruct> parameters = [];
    public List<SpecializationKeyPointStruct> keyPoints = [];
}

/// <summary>A number that can be raised, and its steps.</summary>
[Row("parameterSO", "levels")]
public sealed class SpecializationParameterStruct
{
    public BaseParameterSO parameterSO = null!;
    public StatsOperationType operationType;
    public List<SpecializationParameterLevelStruct> levels = [];

    public float TotalValue => levels.Sum(step => step.value);

    public SpecializationParameterLevelStruct? GetLevelStruct(int level) => levels.Find(step => step.level == level);
}

[Row("level")]
public sealed class SpecializationParameterLevelStruct
{
    public int level;
    public float value;
    public PriceStruct price = new();
}

[Row("keyPointSO", "price")]
public sealed class SpecializationKeyPointStruct
{
    public KeyPointSO keyPointSO = null!;
    public PriceStruct price = new();
}

/// <summary>A calling that somebody begins with.</summary>
[Row("specializationSO", "parameters")]
public sealed class GeneratedSpecialization
{
    SpecializationSO _specializationSO = null!;

    /// <summary>On top of what everybody begins with.</summary>
    List<GeneratedBaseParameter> _parameters = [];

    public SpecializationSO SpecializationSO => _specializationSO;

    public Specialization Generate()
    {
        var generated = new Specialization(_specializationSO);
        generated.Stats.Add(_parameters);
        return generated;
    }
}
