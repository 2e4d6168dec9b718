/*
 * Holds tables of growth for single parameters, and bundles of them. A BaseParameterProgressionSO
 * lists the steps of one parameter, a ParametersProgressionSO groups several of these, and a
 * ParametersProgressionStagesSO assigns such groups to stages. The types here only store and look
 * up; applying a step to a Stats is left to the caller.
 */
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.RPG.PROGRESSION;

/// <summary>How one number grows, step by step, and what each step costs.</summary>
public sealed class BaseParameterProgressionSO : LocalizationSO
{
    [Row("level", "value")]
    public sealed class BaseParameterProgressionStruct
    {
        public int level;
        public ulong expirience;
        public PriceStruct price = new();
        public float value;
    }

    BaseParameterSO _baseParameterSO = null!;
    Sprite? _icon;
    StatsOperationType _operationType;
    List<BaseParameterProgressionStruct> _data = [];

    public BaseParameterSO BaseParameterSO => _baseParameterSO;
    public Sprite? Icon => _icon;
    public StatsOperationType OperationType => _operationType;
    public List<BaseParameterProgressionStruct> Data => _data;
    /// <summary>
    /// Added up anew at each reading, over all rows whatever their level: values of 5, 5 and 10
    /// give 20, and no rows give 0.
    /// </summary>
    public float TotalValue => _data.Sum(step => step.value);

    public static BaseParameterProgressionSO? GetByID(string ID) => GameResources.GetData<BaseParameterProgressionSO>(ID);

    /// <summary>
    /// Searches by the level written in the row, not by its position. A level without a row gives
    /// null, and of two rows with the same level the first wins.
    /// </summary>
    public BaseParameterProgressionStruct? GetLevelStruct(int level) => _data.Find(step => step.level == level);
}

/// <summary>Numbers that grow together.</summary>
public sealed class ParametersProgressionSO : BaseSO
{
    List<BaseParameterProgressionSO> _parameters = [];

    public List<BaseParameterProgressionSO> Parameters => _parameters;
}

/// <summary>Which numbers grow in which stage.</summary>
public sealed class ParametersProgressionStagesSO : BaseSO
{
    [Row("stage", "progressionSO")]
    public sealed class ParametersProgressStage
    {
        public int stage;
        public ParametersProgressionSO progressionSO = null!;
    }

    /// <summary>
    /// Kept as written: nothing here sorts the rows or looks for a stage named twice.
    /// </summary>
    List<ParametersProgressStage> _data = [];

    public List<ParametersProgressStage> Data => _data;

    public static ParametersProgressionStagesSO? Get(string ID) => GameResources.GetData<ParametersProgressionStagesSO>(ID);
}
