using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Base of the steps that draw lines, through the Line3D on the skill.</summary>
public abstract class LineNode : SkillNodeSO
{
    [NonSerialized] Link<Line3D> _line3D;
    [NonSerialized] bool _isMissing;

    protected Line3D? Line
    {
        get
        {
            if (_line3D.Value is { } known)
                return known;
            _line3D = WorldSkill.Object.GetBelow<Line3D>();
            if (_line3D.Value is null && !_isMissing)
            {
                _isMissing = true;
                GameLog.LogError(" - Skill node 'Line3D' - cant find component!");
            }
            return _line3D;
        }
    }

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _isMissing = false;
    }
}

/// <summary>Makes so many lines, or takes all away.</summary>
public sealed class SkillNode_LINES_AddRemoveLines : LineNode
{
    AddRemoveType _addRemoveType;
    StatsGetter _lineCountGetter = new();

    public override string Title => $"{_addRemoveType} lines";

    public override void Execute()
    {
        if (_addRemoveType == AddRemoveType.ADD)
            Line?.CreateLines(Maths.ToInt(Value(_lineCountGetter)));
        else
            Line?.DisposeLines();
        ExecuteNext();
    }
}

/// <summary>Draws a beam that ends at the first wall, or lines between places, the user and the targets.</summary>
public sealed class SkillNode_LINES_Line3DControll : LineNode
{
    public enum LineWorkMode
    {
        LINE_FROM_SELF_TO_LENGHT, BY_OBJECT_POSITION_FINDER, BY_OBJECT_POSITION_FINDER_MULTIPLE_TARGETS, LINE_FROM_SOURCE_TO_SELF,
        LINE_FROM_SOURCE_TO_ALL_TARGETS, HIDE,
    }

    static readonly PhysicsHit[] _wall = new PhysicsHit[1];

    LineWorkMode _lineWorkMode;

    /// <summary>The places; towards targets, where it begins and where on each target it ends.</summary>
    List<PositionFinder> _objectPositions = [];

    /// <summary>The part of the user that LINE_FROM_SOURCE_TO_SELF begins at.</summary>
    TagSO? _tagSO;
    float _lenght = 8;

    /// <summary>What a beam ends at.</summary>
    LayerMask _layerMask;

    [NonSerialized] readonly List<Vector3> _positions = [];
    [NonSerialized] Link<SceneObject> _sourceTransform;

    public override string Title => $"Line3D ({_lineWorkMode})";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        foreach (var finder in _objectPositions)
            finder.Clear();
        _sourceTransform = _tagSO?.GetComponent<SceneObject>(Source?.SceneObject);
    }

    public override void Execute()
    {
        _positions.Clear();
        switch (_lineWorkMode)
        {
            case LineWorkMode.LINE_FROM_SELF_TO_LENGHT: ToLength(); break;
            case LineWorkMode.BY_OBJECT_POSITION_FINDER: ThroughPlaces(); break;
            case LineWorkMode.BY_OBJECT_POSITION_FINDER_MULTIPLE_TARGETS: ThroughTargets(); break;
            case LineWorkMode.LINE_FROM_SOURCE_TO_SELF: FromSource(); break;
            case LineWorkMode.LINE_FROM_SOURCE_TO_ALL_TARGETS: ToEachTarget(); break;
            case LineWorkMode.HIDE: Line?.Hide(); break;
        }
        if (_positions.Count > 0 && _lineWorkMode == LineWorkMode.LINE_FROM_SOURCE_TO_ALL_TARGETS)
            Line?.InvokeOneToAll(_positions);
        else if (_positions.Count > 0)
            Line?.Invoke(_positions);
        ExecuteNext();
    }

    void ToLength()
    {
        var self = WorldSkill.Object;
        var length = GamePhysics.Raycast(self.Position, self.Forward, _wall, _lenght, _layerMask, TriggerMode.SETTING) > 0 ? _wall[0].Distance : _lenght;
        Array.Clear(_wall);
        _positions.Add(self.Position);
        _positions.Add(self.Position + self.Forward * length);
    }

    /// <summary>What lacks one of its places stays as it was drawn last.</summary>
    void ThroughPlaces()
    {
        foreach (var finder in _objectPositions)
            if (finder.Find(Source, TargetSource, _parent) is { } place)
                _positions.Add(place);
        if (_positions.Count < _objectPositions.Count)
            _positions.Clear();
    }

    void ThroughTargets()
    {
        if (Targets.Items.Count == 0 || Start() is not { } start)
            return;
        _positions.Add(start);
        foreach (var target in Targets.Items)
            _positions.Add(On(target));
    }

    void FromSource()
    {
        if (_sourceTransform.Value is not { } source)
            return;
        _positions.Add(source.Position);
        _positions.Add(WorldSkill.Object.Position);
    }

    void ToEachTarget()
    {
        if (Start() is not { } start)
            return;
        foreach (var target in Targets.Items)
        {
            _positions.Add(start);
            _positions.Add(On(target));
        }
    }

    Vector3? Start() => _objectPositions.Count < 2 ? null : _objectPositions[0].Find(Source, null, _parent);

    /// <summary>One finder serves all targets, so it forgets each of them.</summary>
    Vector3 On(WorldTarget target)
    {
        _objectPositions[1].Clear();
        return _objectPositions[1].Find(Source, target.Object.Get<ICalculationSource>(), _parent) ?? target.Object.Position;
    }
}
