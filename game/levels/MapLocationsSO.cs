using ENGINE.CONTENT;

namespace GAME.LEVELS;

/// <summary>Where levels are pinned to a map.</summary>
public sealed class MapLocationsSO : LocalizationSO
{
    List<MapLocationData> _locations = [];

    public List<MapLocationData> Locations => _locations;
}

[Row("levelSO", "position")]
public sealed class MapLocationData
{
    LevelSO _levelSO = null!;

    /// <summary>On the map's picture.</summary>
    Vector2 _position;
    float _energy;

    public LevelSO LevelSO => _levelSO;
    public Vector2 Position => _position;
    public float Energy => _energy;
}

/// <summary>Who lives in a level, and how strong they are.</summary>
public sealed class LevelInfoSO : Asset
{
    LevelSO _levelSO = null!;
    List<LevelInfoUnitData> _unitInfoData = [];
    List<int> _unitLevels = [];

    public LevelSO LevelSO => _levelSO;
    public List<LevelInfoUnitData> UnitInfoData => _unitInfoData;
    public List<int> UnitLevelInfoData => _unitLevels;
}

public sealed class LevelInfoUnitData
{
    public UnitSO unitSO = null!;
}
