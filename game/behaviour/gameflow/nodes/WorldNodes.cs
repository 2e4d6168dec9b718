/*
 * Applies a fixed position, rotation and scale to each object found by a tag, then lets the flow
 * go on, even when none was found.
 */
using ENGINE;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Moves, turns or stretches everything that has a tag.</summary>
public sealed class GB_Node_WORLD_GameObjectSettings : GameBehaviourNodeSO
{
    TagSO _tagSO = null!;
    bool _setPosition;
    bool _localPosition;
    Vector3 _newPosition;
    bool _setRotation;
    bool _localRotation;
    Quaternion _newRotation;
    bool _setScale;
    Vector3 _newScale;

    public override string Title => "Game object settings";

    public override void Execute()
    {
        foreach (var tagObject in _tagSO.FindObjectsAll())
            Set(tagObject.Object);
        ExecuteNext();
    }

    void Set(SceneObject tagged)
    {
        // The local flag only chooses the space and does nothing without _setPosition. Rotation
        // follows the same rule.
        if (_setPosition && _localPosition)
            tagged.LocalPosition = _newPosition;
        else if (_setPosition)
            tagged.Position = _newPosition;
        if (_setRotation && _localRotation)
            tagged.LocalRotation = _newRotation;
        else if (_setRotation)
            tagged.Rotation = _newRotation;
        // Scale has no such choice and is set relative to the parent.
        if (_setScale)
            tagged.LocalScale = _newScale;
    }
}
