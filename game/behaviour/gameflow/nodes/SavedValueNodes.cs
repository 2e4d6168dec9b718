/*
 * Turns changes of a saved number into runs of the node's children. Init hands Follow the handler
 * to attach and detach, and OnChange puts the chosen numbers on the blackboard before the children
 * run, so that they can read them.
 */
using ENGINE;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Runs its children each time a number of the save changes.</summary>
public sealed class GB_Node_SAVEDVALUE_OnValueChange : GameBehaviourNodeSO
{
    SavedValueSO _savedValueSO = null!;
    bool _saveOldValue;
    string _saveOldValueID = "OLD_VALUE";
    bool _saveNewValue;
    string _saveNewValueID = "NEW_VALUE";
    bool _saveDiffValue;
    string _saveDiffValueID = "DIFF_VALUE";
    ModeType _modeType;

    public override string Title => $"On {_savedValueSO?.ID} value change event";

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        Follow(() => _savedValueSO.SavedValue, value => value.OnValueChange += OnChange, value => value.OnValueChange -= OnChange);
    }

    /// <summary>
    /// Reaching this step does nothing, since only OnChange runs the children.
    /// </summary>
    public override void Execute() { }

    void OnChange(SavedValue value, float oldValue, float newValue) => Enter(_ =>
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"GB_Node_SAVEDVALUE_OnValueChange: {value.ID} old = {oldValue} new = {newValue} diff = {newValue - oldValue}");
        if (_saveOldValue)
            Data.Set(_saveOldValueID, Maths.ToInt(oldValue));
        if (_saveNewValue)
            Data.Set(_saveNewValueID, Maths.ToInt(newValue));
        // Subtracts before converting to int, so the result need not equal the stored new value
        // minus the stored old one.
        if (_saveDiffValue)
            Data.Set(_saveDiffValueID, Maths.ToInt(newValue - oldValue));
        ExecuteNext();
    });
}
