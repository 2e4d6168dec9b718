/*
 * Lets a behaviour tree switch a body's physics and probe the space round the unit. The kinematic
 * action finds its body in Init and changes it in Act; the ray test casts afresh at each Test and
 * keeps only its hit buffer.
 */
using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Takes a body out of the hands of physics, or gives it back.</summary>
public sealed class ACTION_PHYSICS_EnableDisableKinematic : InstantAction
{
    TagSO _tagSO = null!;
    EnableDisableType _enableDisableType;

    [NonSerialized] Link<RigidBody> _body;

    public override string Title => $"Kinematic {_enableDisableType}";
    public override TagSO? BodyTag => _tagSO;

    public override void Init(Structure data)
    {
        base.Init(data);
        // Looked up once and kept as a link, whose value Act reads again each time. Without a body
        // Act does nothing.
        _body = _tagSO.GetComponent<RigidBody>(Unit?.Object);
        if (_body.Value is null)
            GameLog.Log($"Cant find rigidbody on {Unit?.Object.Name} by tag {_tagSO.ID}");
    }

    protected override void Act()
    {
        if (_body.Value is not { } body)
            return;
        var isOn = _enableDisableType == EnableDisableType.ENABLE;
        // Only a body that physics still moves is stopped, and before the switch, so that it
        // doesn't keep its old speed.
        if (isOn && !body.Kinematic)
            body.Velocity = Vector3.Zero;
        body.Kinematic = isOn;
    }
}

/// <summary>Asks whether something stands in a direction from the unit.</summary>
public sealed class ACTION_PHYSICS_Raycast3D : TestAction
{
    DirectionType _directionType;
    float _maxDistance = 1;
    LayerMask _layerMask;
    TriggerMode _queryTrigger;
    Vector3 _positionOffset = Vector3.UnitY;
    ModeType _modeType;

    /// <summary>
    /// Overwritten by each cast; at most 10 hits are looked at, the unit's own included.
    /// </summary>
    [NonSerialized] readonly PhysicsHit[] _hits = new PhysicsHit[10];

    public override string Title => "Raycast 3D";

    protected override bool Test()
    {
        if (Unit?.Object is not { } self)
            return false;
        // The offset is added along world axes and doesn't turn with the unit, while the direction
        // does come from it.
        var (origin, direction) = (self.Position + _positionOffset, Maths.Normalize(Utils.GetTransformDirection(_directionType, self)));
        if (_modeType == ModeType.DEBUG)
            GameLog.DrawRay(origin, direction, _maxDistance, new(1, 0, 0, 1), 0.1f);
        var count = GamePhysics.Raycast(origin, direction, _hits, _maxDistance, _layerMask, _queryTrigger);
        for (var i = 0; i < count; i++)
        {
            // The ray can meet the unit's own collider, which is no obstacle. The first other hit
            // settles the answer, whatever the order of hits.
            if (_hits[i].Collider.Object == self)
                continue;
            if (_modeType == ModeType.DEBUG)
                GameLog.Log($" raycast object: {_hits[i].Collider.Object.Name}");
            return true;
        }
        return false;
    }
}
