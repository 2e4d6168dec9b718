/*
 * Turns a skill or its user by giving orders to a rotation controller on a tagged part. Init looks
 * up the controller and the main target once, and each Execute then picks a place or an angle to
 * turn to. Orders go through Controller, which first writes the step's own settings into the
 * controller. Finish closes the run by setting the speed and running the next steps. Steps that
 * spin carry their angles from one run to the next, and Init sets these back.
 */
using ENGINE;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>How a step wants the controller to turn.</summary>
public readonly record struct TurnSettings(RotationControllerType Type, VectorElementType Element, RotationWorldLocalType WorldLocal)
{
    public RotationControllerBase? Find(TagSO tagSO, SceneObject? holder, string title)
    {
        var found = tagSO.GetComponent<RotationControllerBase>(holder);
        // A missing controller is logged but still returned as null, so callers have to allow for
        // it.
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

    /// <summary>
    /// Reading this has an effect: it writes the step's settings into the controller. Read it just
    /// before an order to turn, not merely to see whether there is a controller.
    /// </summary>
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

    /// <summary>
    /// Read in Init, when the controller is looked up. An override therefore decides whose part is
    /// turned, and a holder that changes later goes unnoticed until the next Init.
    /// </summary>
    protected virtual SceneObject? Holder => WorldSkill.Object;
    TurnSettings Settings => new(_rotationType, _rotationAngleType, _worldLocalType);

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        // Kept as it is at Init, while Targets.Current is read afresh at each run. The cast gives
        // null if nothing is saved there or if it is no WorldTarget.
        _mainTarget = Data.Get(StructureKey.MAINTARGET) as WorldTarget;
        _rotationController = Settings.Find(_tagSO, Holder, Title);
    }

    /// <summary>Without the target that is meant it turns to the other one, and without any to where the user looks.</summary>
    protected void TurnTo(WorldTarget? meant, WorldTarget? other)
    {
        // RotateTo wants a place, not a direction, so the user's position is added to the way they
        // look: standing at (2, 0, 3) and looking along (1, 0, 0) gives (3, 0, 3). With neither
        // target nor user no order is given.
        if ((meant ?? other)?.Object is { } target)
            Controller?.RotateTo(target.Position);
        else if (Source?.SceneObject is { } user)
            Controller?.RotateTo(user.Position + user.Forward);
    }

    /// <summary>
    /// Goes to the link itself because the speed doesn't need the turn settings applied again. The
    /// next steps run even if there is no controller.
    /// </summary>
    protected void Finish()
    {
        _rotationController.Value?.SetSpeed(Measure(_statsGetter));
        ExecuteNext();
    }

    /// <summary>Degrees with one of them changed.</summary>
    protected static Vector3 With(Vector3 angles, VectorElementType element, float value) => element switch
    {
        VectorElementType.X => angles with { X = value },
        VectorElementType.Y => angles with { Y = value },
        VectorElementType.Z => angles with { Z = value },
        _ => angles,
    };

    /// <summary>
    /// An element other than the three gives 0 here and leaves the angles as they are in With, so a
    /// spin about it changes nothing.
    /// </summary>
    protected static float Of(Vector3 angles, VectorElementType element) => element switch
    {
        VectorElementType.X => angles.X,
        VectorElementType.Y => angles.Y,
        VectorElementType.Z => angles.Z,
        _ => 0,
    };

    /// <summary>
    /// Adds one frame's share, so it must run once a frame to keep its speed. From 350 degrees at
    /// 90 a second, a frame of 0.2 seconds gives 368, which wraps to 8. The remainder keeps its
    /// sign: 5 degrees at -90 gives -13, not 347.
    /// </summary>
    protected Vector3 Spun(Vector3 angles) =>
        With(angles, _rotationAngleType, (Of(angles, _rotationAngleType) + Measure(_statsGetter) * Time.Delta) % 360);
}

/// <summary>Turns the skill to a target, round and round, or any way at all.</summary>
public sealed class SkillNode_TRANSFORM_RotateSelf : TurningNode
{
    public enum ModeType { ROTATE_TO_TARGET, ROTATE_AROUND_BY_DIRECTION, RANDOM }

    public enum TargetType { SELF, CURRENT_TARGET, MAIN_TARGET }

    ModeType _modeType;
    TargetType _targetType;

    /// <summary>
    /// False until the first spin after Init, which takes over the skill's present angles.
    /// </summary>
    [NonSerialized] bool _initRotation;
    [NonSerialized] Vector3 _rotationVector;

    public override string Title => $"Rotate self to {_targetType}";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        (_initRotation, _rotationVector) = (false, default);
    }

    public override void Execute()
    {
        switch (_modeType)
        {
            // The order of these cases matters. SELF with no target at all fails this guard and
            // lands in the last one, where TurnTo falls back to where the user looks.
            case ModeType.ROTATE_TO_TARGET when _targetType == TargetType.SELF && (Targets.Current ?? MainTarget) is not null:
                Controller?.RotateTo(WorldSkill.Object.Position);
                break;
            case ModeType.ROTATE_TO_TARGET when _targetType == TargetType.MAIN_TARGET:
                TurnTo(MainTarget, Targets.Current);
                break;
            case ModeType.ROTATE_TO_TARGET:
                TurnTo(Targets.Current, MainTarget);
                break;
            case ModeType.ROTATE_AROUND_BY_DIRECTION:
                // Starting from the skill's own angles avoids a jump at the first frame. Later
                // runs build on the stored angles instead of reading them back.
                if (!_initRotation)
                    (_rotationVector, _initRotation) = (WorldSkill.Object.Angles, true);
                _rotationVector = Spun(_rotationVector);
                Controller?.RotateConstant(Maths.Euler(_rotationVector));
                break;
            case ModeType.RANDOM:
                // A new angle is drawn at each run. The stat does double duty: at 90 it bounds the
                // angle to between 0 and 90, and Finish also sets it as the speed.
                _rotationVector = With(_rotationVector, _rotationAngleType, GameRandom.GetFloat(0, Measure(_statsGetter)));
                Controller?.RotateConstant(Maths.Euler(_rotationVector));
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
        // If nothing is saved, or something other than a Vector3, no order is given, but the step
        // still finishes.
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
        // The setting only decides which target is tried first; the other one stands in if it is
        // missing.
        if (_targetType == TargetType.CURRENT)
            TurnTo(Targets.Current, MainTarget);
        else
            TurnTo(MainTarget, Targets.Current);
        Finish();
    }
}

/// <summary>Turns whoever uses the skill. Goes on only if they can be turned.</summary>
public sealed class SkillNode_TRANSFORM_SourceRotate : TurningNode
{
    public enum ModeType { ROTATE_TO_TARGET, ROTATE_AROUND_BY_DIRECTION, ROTATE_TO_SAVED_POSITION }

    public enum TargetType { SELF, CURRENT_TARGET, MAIN_TARGET }

    ModeType _modeType;

    /// <summary>SELF is where the skill is.</summary>
    TargetType _targetType;
    string _savedID = StructureKey.POSITION_1;

    [NonSerialized] Vector3 _rotationVector;

    public override string Title => $"Rotate source to {_targetType}";

    protected override SceneObject? Holder => Source?.SceneObject;

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _rotationVector = default;
    }

    public override void Execute()
    {
        // Returning before Finish is what holds back the next steps when the user has no
        // controller.
        if (Controller is not { } controller)
            return;
        switch (_modeType)
        {
            case ModeType.ROTATE_TO_TARGET when _targetType == TargetType.SELF && (Targets.Current ?? MainTarget) is not null:
                controller.RotateTo(WorldSkill.Object.Position);
                break;
            case ModeType.ROTATE_TO_TARGET when _targetType == TargetType.MAIN_TARGET:
                TurnTo(MainTarget, Targets.Current);
                break;
            case ModeType.ROTATE_TO_TARGET:
                TurnTo(Targets.Current, MainTarget);
                break;
            case ModeType.ROTATE_AROUND_BY_DIRECTION:
                // The angles start at zero after Init, so at 90 a second a first frame of 0.1
                // seconds orders 9 degrees.
                _rotationVector = Spun(_rotationVector);
                controller.RotateConstant(Maths.Euler(_rotationVector));
                break;
            // Without a saved place this case doesn't match, so no order is given and Finish still
            // runs.
            case ModeType.ROTATE_TO_SAVED_POSITION when Data.Get(_savedID) is Vector3 position:
                controller.RotateTo(position);
                break;
        }
        Finish();
    }
}
