using ENGINE;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Goes on if a place was saved.</summary>
public sealed class SkillNode_POSITION_HasPositon : SkillNodeSO
{
    string _saveID = StructureKey.POSITION_1;

    public override string Title => $"Has position {_saveID}";

    public override void Execute()
    {
        if (Data.Get(_saveID) is Vector3 position && position.LengthSquared() >= 1e-10f)
            ExecuteNext();
    }
}

/// <summary>Remembers a place: of the skill, of its user or of the current target, or one beside it. Without them there is none.</summary>
public sealed class SkillNode_POSITION_SavePosition : SkillNodeSO
{
    public enum SavePositionType { SELF, SOURCE, TARGET }

    string _saveID = StructureKey.POSITION_1;
    SavePositionType _savePositionType;

    /// <summary>As seen from there.</summary>
    Vector3 _offsetPosition;

    /// <summary>Between these a direction is drawn, and the place lies so far in it.</summary>
    Vector3 _minOffset;
    Vector3 _maxOffset;
    float _offsetRadius = 1;

    public override string Title => $"Save position {_savePositionType} to {_saveID}";

    public override void Execute()
    {
        var anchor = _savePositionType switch
        {
            SavePositionType.SELF => WorldSkill.Object,
            SavePositionType.SOURCE => Source?.SceneObject,
            _ => Targets.Current?.Object,
        };
        if (anchor is null)
            Data.Remove(_saveID);
        else
            Data.Set(_saveID, anchor.Position + GetOffsetPosition(anchor.Rotation));
        ExecuteNext();
    }

    Vector3 GetOffsetPosition(Quaternion rotation) => Vector3.Transform(
        _offsetPosition + Maths.Normalize(GameRandom.GetRandomPointFromVectors(_minOffset, _maxOffset)) * _offsetRadius, rotation);
}
