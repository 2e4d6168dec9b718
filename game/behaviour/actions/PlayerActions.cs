/*
 * Gathers the tree's actions and tests round the unit and the player: experience, camera, movement
 * flags, life, team, layer and parameters. The actions look up the unit, target or current unit
 * when they act and keep nothing between runs, so a change of target counts at the next run. Where
 * a needed part or component is missing, the layer, parameter and life actions leave things as
 * they are.
 */
using ENGINE;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Gives experience to the unit, the current target, the player's character or a saved number.</summary>
public sealed class ACTION_PLAYER_AddExpirience : InstantAction
{
    /// <summary>
    /// Who receives the amount; GetSourceType below chooses separately whose numbers alter it.
    /// </summary>
    public enum AddExpirienceType { TO_UNIT, TO_TARGET, TO_SAVEDVALUE, TO_CURRENT_UNIT }

    public enum GetSourceType { SELF, TARGET, CURRENT_UNIT }

    AddExpirienceType _addExpirienceType;
    SavedValueSO? _savedValueSO;
    /// <summary>
    /// The base amount, read from the unit itself whatever _sourceType says.
    /// </summary>
    StatsGetter _expPointGetter = new();
    MathOperationType _mathOperationType;

    /// <summary>Whose numbers change the amount.</summary>
    GetSourceType _sourceType;

    /// <summary>0 neither multiplies nor divides.</summary>
    MultiStatsGetter _expAdditionGetter = new();

    public override string Title => $"Add expirience to {_addExpirienceType}";

    protected override void Act()
    {
        var current = Units.Instance.CurrentUnit;
        var target = Targets.Current?.Object;
        // Only the chosen source's numbers are read. A target has to offer an ICalculationSource;
        // without one the getter is given null.
        var addition = _sourceType switch
        {
            GetSourceType.SELF => _expAdditionGetter.GetValue(Unit),
            GetSourceType.TARGET => _expAdditionGetter.GetValue(target?.Get<ICalculationSource>()),
            _ => _expAdditionGetter.GetValue(current),
        };
        // The pattern covers both operations, so the test for 0 applies to each. A base of 50
        // multiplied by an addition of 0 is reckoned with 1 and stays 50; when adding, 0 is left
        // as it is.
        if (addition == 0 && _mathOperationType is MathOperationType.MULTIPLICATE or MathOperationType.DIVIDE)
            addition = 1;
        var expirience = MathUtils.MathOperation(_mathOperationType, _expPointGetter.GetValue(Unit), addition);
        if (_addExpirienceType == AddExpirienceType.TO_SAVEDVALUE)
        {
            // A saved number takes the plain result: the return below skips ProgressionSystem, and
            // with it the bonuses and multipliers asked for there.
            if (_savedValueSO is not null)
                _savedValueSO.SavedValue.Value += expirience;
            return;
        }
        // A target that is no WorldUnit gives null as the receiver.
        ProgressionSystem.AddExpirience(_addExpirienceType switch
        {
            AddExpirienceType.TO_UNIT => Unit?.Unit,
            AddExpirienceType.TO_TARGET => target?.Get<WorldUnit>()?.Unit,
            _ => current,
        }, expirience, withBonuses: true, withMulti: true);
    }
}

/// <summary>Lets the camera follow the unit, look at it, or neither; and chooses another camera.</summary>
public sealed class ACTION_PLAYER_CameraController : InstantAction
{
    bool _setAsFollow;
    bool _setAsLook;
    bool _changeCamera;
    int _index;

    public override string Title => "Camera controller";

    protected override void Act()
    {
        // Both targets are set at each run: a flag that is off passes null and so replaces the
        // former target instead of keeping it. With both off, the camera is given neither.
        CameraController.SetFollowTarget(_setAsFollow ? Unit?.Object : null);
        CameraController.SetLookAtTarget(_setAsLook ? Unit?.Object : null);
        // _index counts only with _changeCamera; otherwise the chosen camera stays.
        if (_changeCamera)
            CameraController.ChangeCamera(_index);
    }
}

/// <summary>Asks whether the player walks.</summary>
public sealed class ACTION_PLAYER_IsPlayerMoving : TestAction
{
    string _variableID = "PLAYER_IS_MOVING";
    bool _reverse;

    public override string Title => $"Is player {(_reverse ? "NOT" : "")} moving";
    /// <summary>
    /// Comparing with != turns the answer round when _reverse is set: a stored true gives true
    /// without it and false with it. The flag is only read here; something else has to write it
    /// under the same ID.
    /// </summary>
    protected override bool Test() => _data.Get<bool>(_variableID) != _reverse;
}

/// <summary>Asks whether the player turns.</summary>
public sealed class ACTION_PLAYER_IsPlayerRotating : TestAction
{
    string _variableID = "PLAYER_IS_ROTATING";
    bool _reverse;

    public override string Title => $"Is player {(_reverse ? "NOT" : "")} rotating";
    protected override bool Test() => _data.Get<bool>(_variableID) != _reverse;
}

/// <summary>Asks whether the unit itself is alive.</summary>
public sealed class ACTION_PLAYER_IsSelfAlive : TestAction
{
    bool _reverseResult;

    public override string Title => $"Is self {(_reverseResult ? "not" : "")} alive";
    /// <summary>
    /// Without a WorldTarget the test fails whether or not it is reversed, so a failed "not alive"
    /// doesn't prove that the unit lives.
    /// </summary>
    protected override bool Test() => Unit?.Object.GetBelow<WorldTarget>() is { } self && self.isAlive != _reverseResult;
}

/// <summary>Asks whether the unit belongs to a team.</summary>
public sealed class ACTION_PLAYER_IsSelfTeam : TestAction
{
    TeamSO _teamSO = null!;

    public override string Title => $"Is self team = {_teamSO?.ID}";
    protected override bool Test() => BaseSO.IsEqual(Unit?.Team?.TeamSO, _teamSO);
}

/// <summary>Puts a tagged part of the unit into a layer.</summary>
public sealed class ACTION_PLAYER_SetLayer : InstantAction
{
    TagSO _tagSO = null!;
    LayerMask _layerMask;

    public override string Title => $"Set unit layer to {_layerMask.Layer}";
    public override TagSO? BodyTag => _tagSO;

    protected override void Act()
    {
        // Only the part found by the tag is given the layer here; if there is none, nothing
        // happens.
        if (_tagSO.GetComponent<SceneObject>(Unit?.Object) is { } part)
            part.Layer = _layerMask.Layer;
    }
}

/// <summary>Changes a number of the unit, by a value or by another of its numbers.</summary>
public sealed class ACTION_PLAYER_SetParameterValue : InstantAction
{
    public enum SetValueType { FROM_VALUE, FROM_SOURCE_PARAMETER }

    /// <summary>
    /// Used by Act only with FROM_SOURCE_PARAMETER; with FROM_VALUE the amount is _value.
    /// </summary>
    StatsGetter _sourceStatsGetter = new();
    StatsGetter _recieverStatsGetter = new();
    StatsOperationType _statsOperationType;
    SetValueType _setValueType;
    float _value;

    public override string Title => $"Set {_recieverStatsGetter.BaseParameterSO?.ID} "
        + (_setValueType == SetValueType.FROM_VALUE ? $"value {_sourceStatsGetter.Value} " : $" from {_sourceStatsGetter.BaseParameterSO?.ID} ");

    protected override void Act()
    {
        // A missing source parameter gives null, not 0, so the check below leaves the receiver
        // untouched instead of working with a false 0. Source and receiver are both read from this
        // unit.
        var value = _setValueType == SetValueType.FROM_VALUE ? _value : _sourceStatsGetter.GetParameter(Unit)?.Value;
        if (value is { } given && _recieverStatsGetter.BaseParameterSO is { } parameterSO)
            _recieverStatsGetter.GetStats(Unit)?.Operation(parameterSO, given, _statsOperationType, _recieverStatsGetter.ValueType);
    }
}

/// <summary>Marks the unit as alive or dead.</summary>
public sealed class ACTION_PLAYER_SetIsAlive : InstantAction
{
    bool _value;

    public bool Value => _value;
    public override string Title => $"Set self IsAlive to {_value}";

    protected override void Act()
    {
        if (Unit?.Object.Get<WorldTarget>() is not { } self)
            return;
        // Goes through the target's own methods instead of setting a flag here.
        if (_value)
            self.IsAliveTrue();
        else
            self.IsAliveFalse();
    }
}
