using ENGINE;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>How a step wants the controller to turn.</summary>
public readonly record struct TurnSettings(RotationControllerType Type, VectorElementType Element, RotationWorldLocalType WorldLocal)
{
    public RotationControllerBase? Find(TagSO tagSO, SceneObject? holder, string title)
    {
        var found = tagSO.GetComponent<RotationControllerBase>(holder);
        if (found is null)
            GameLog.LogError($" - Skill node '{title}' - cant find rotation script!");
        return found;
    }

    /// <summary>Before each turn: other steps may use the same controller in another way.</summary>
    public void Apply(RotationControllerBase controller)
    {
        controller.SetRotationType(Type);
        controller.SetVectorElement(Element);
        controller.SetWorldLocalType(WorldLocal);
    }
}

/// <summary>Base of the steps that turn the skill or its user through the controller on a tagged part.</summary>
public abstract class TurningNode : SkillNodeSO
{
    protected TagSO _tagSO = null!;

    /// <summary>How fast: degrees a second where it spins, else a part of the way a second.</summary>
    protected StatsGetter _statsGetter = new();
    protected VectorElementType _rotationAngleType;
    RotationControllerType _rotationType;
    RotationWorldLocalType _worldLocalType;

    [NonSerialized] Link<RotationControllerBase> _rotationController;
    [NonSerialized] Link<WorldTarget> _mainTarget;

    protected RotationControllerBase? Controller
    {
        get
        {
            var controller = _rotationController.Value;
            if (controller is not null)
                Settings.Apply(controller);
            return controller;
        }
    }

    protected WorldTarget? MainTarget => _mainTarget;
    protected virtual SceneObject? Holder => WorldSkill.Object;
    TurnSettings Settings => new(_rotationType, _rotationAngleType, _worldLocalType);

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _mainTarget = Data.Get(StructureKey.MAINTARGET) as WorldTarget;
        _rotationController = Settings.Find(_tagSO, Holder, Title);
    }

    /// <summary>Without the target that is meant it turns to the other one, and without any to where the user looks.</summary>
    protected void TurnTo(WorldTarget? meant, WorldTarget? other)
    {
        if ((meant ?? other)?.Object is { } target)
            Controller?.RotateTo(target.Position);
        else if (Source?.SceneObject is { } user)
            Controller?.RotateTo(user.Position + user.Forward);
    }

    protected void Finish()
    {
        _rotationController.Value?.SetSpeed(Measure(_statsGetter));
        ExecuteNext();
    }
}

/// <summary>Base of the steps that turn to one of the targets, or by angles.</summary>
public abstract class FreeTurningNode : TurningNode
{
    public enum TargetType { SELF, CURRENT_TARGET, MAIN_TARGET }

    /// <summary>SELF is where the skill is.</summary>
    protected TargetType _targetType;

    [NonSerialized] protected Vector3 _rotationVector;
    [NonSerialized] double _turnedUntil;

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _rotationVector = default;
    }

    protected void TurnToTarget()
    {
        if (_targetType == TargetType.SELF && (Targets.Current ?? MainTarget) is not null)
            Controller?.RotateTo(WorldSkill.Object.Position);
        else if (_targetType == TargetType.MAIN_TARGET)
            TurnTo(MainTarget, Targets.Current);
        else
            TurnTo(Targets.Current, MainTarget);
    }

    protected void Spin()
    {
        Glide();
        WorldSkill.GoOn(this);
    }

    public override void Glide()
    {
        var passed = Math.Min((float)(Time.Now - _turnedUntil), Time.Delta);
        _turnedUntil = Time.Now;
        TurnTo((_rotationVector.GetElement(_rotationAngleType) + Measure(_statsGetter) * passed) % 360);
    }

    protected void TurnTo(float angle)
    {
        _rotationVector = _rotationVector.WithElement(_rotationAngleType, angle);
        Controller?.RotateConstant(Maths.Euler(_rotationVector));
    }
}

/// <summary>Turns the skill to a target, round and round, or any way at all.</summary>
public sealed class SkillNode_TRANSFORM_RotateSelf : FreeTurningNode
{
    public enum ModeType { ROTATE_TO_TARGET, ROTATE_AROUND_BY_DIRECTION, RANDOM }

    ModeType _modeType;

    [NonSerialized] bool _initRotation;

    public override string Title => $"Rotate self to {_targetType}";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _initRotation = false;
    }

    public override void Execute()
    {
        switch (_modeType)
        {
            case ModeType.ROTATE_TO_TARGET:
                TurnToTarget();
                break;
            case ModeType.ROTATE_AROUND_BY_DIRECTION:
                if (!_initRotation)
                    (_rotationVector, _initRotation) = (WorldSkill.Object.Angles, true);
                Spin();
                break;
            case ModeType.RANDOM:
                TurnTo(GameRandom.GetFloat(0, Measure(_statsGetter)));
                break;
        }
        Finish();
    }
}

/// <summary>Turns the skill to a saved place.</summary>
public sealed class SkillNode_TRANSFORM_RotateToSavedPoint : TurningNode
{
    string _saveID = StructureKey.POSITION_1;

    public override string Title => $"Rotate to saved point ({_saveID})";

    public override void Execute()
    {
        if (Data.Get(_saveID) is Vector3 position)
            Controller?.RotateTo(position);
        Finish();
    }
}

/// <summary>Turns the skill to the current target, or to the one that its user chose.</summary>
public sealed class SkillNode_TRANSFORM_RotateToTarget : TurningNode
{
    public enum TargetType { CURRENT, MAIN }

    TargetType _targetType;

    public override string Title => $"Rotate to target {_targetType}";

    public override void Execute()
    {
        if (_targetType == TargetType.CURRENT)
            TurnTo(Targets.Current, MainTarget);
        else
            TurnTo(MainTarget, Targets.Current);
        Finish();
    }
}

/// <summary>Turns whoever uses the skill. Goes on only if they can be turned.</summary>
public sealed class SkillNode_TRANSFORM_SourceRotate : FreeTurningNode
{
    public enum ModeType { ROTATE_TO_TARGET, ROTATE_AROUND_BY_DIRECTION, ROTATE_TO_SAVED_POSITION }

    ModeType _modeType;
    string _savedID = StructureKey.POSITION_1;

    public override string Title => $"Rotate source to {_targetType}";

    protected override SceneObject? Holder => Source?.SceneObject;

    public override void Execute()
    {
        if (Controller is not { } controller)
            return;
        switch (_modeType)
        {
            case ModeType.ROTATE_TO_TARGET:
                TurnToTarget();
                break;
            case ModeType.ROTATE_AROUND_BY_DIRECTION:
                Spin();
                break;
            case ModeType.ROTATE_TO_SAVED_POSITION when Data.Get(_savedID) is Vector3 position:
                controller.RotateTo(position);
                break;
        }
        Finish();
    }
}
