using ENGINE;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Puts the skill somewhere, in every frame in which it is reached.</summary>
public sealed class SkillNode_TRANSFORM_SetPosition : SkillNodeSO
{
    public enum PositionSetType { SET, OFFSET, BY_ELEMENT, BY_SOURCE }

    PositionSetType _positionSetType;

    /// <summary>The part of the user that BY_SOURCE means.</summary>
    TagSO? _tagSO;
    Vector3 _position;
    VectorElementType _vectorElement;

    /// <summary>The position is as seen from the skill.</summary>
    bool _rotationCheck;

    [NonSerialized] Link<SceneObject> _sourceTransform;

    public override string Title => $"{_positionSetType} position {_position}";
    public override bool PilesUp => _positionSetType == PositionSetType.OFFSET;

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _sourceTransform = _tagSO?.GetComponent<SceneObject>(Source?.SceneObject);
    }

    public override void Execute()
    {
        var self = WorldSkill.Object;
        var value = _rotationCheck ? Vector3.Transform(_position, self.Rotation) : _position;
        self.Position = _positionSetType switch
        {
            PositionSetType.SET => value,
            PositionSetType.OFFSET => self.Position + value,
            PositionSetType.BY_SOURCE => _sourceTransform.Value?.Position ?? self.Position,
            _ => self.Position.WithElement(_vectorElement, value.GetElement(_vectorElement)),
        };
        ExecuteNext();
    }
}

/// <summary>Turns the skill at once, in every frame in which it is reached.</summary>
public sealed class SkillNode_TRANSFORM_SetRotation : SkillNodeSO
{
    Vector3 _rotation;
    Space _spaceSet;

    /// <summary>On top of how it is turned.</summary>
    bool _addCurrentRotation;
    Space _spaceCurrent;

    public override string Title => $"Set rotation {_rotation}";
    public override bool PilesUp => _addCurrentRotation;

    public override void Execute()
    {
        var self = WorldSkill.Object;
        var angles = !_addCurrentRotation ? _rotation : _rotation + (_spaceCurrent == Space.SELF ? self.LocalAngles : self.Angles);
        if (_spaceSet == Space.SELF)
            self.LocalAngles = angles;
        else
            self.Angles = angles;
        ExecuteNext();
    }
}
