namespace GAME.DIALOGUES;

/// <summary>Reports an event with one number, once the service is there.</summary>
public sealed class CS_Node_ANALYTICS_EventAnalitycs : DialogueNodeSO
{
    string _eventName = "EVENT_NAME";
    string _paramName = "COUNT";
    int _value = 1;

    public override string Title => $"Send analytic data {_eventName}";

    public override void Execute()
    {
        if (EventAnalyticsManager.IsInited)
            AnalyticsServices.Second.CustomEvent(_eventName, _paramName, _value);
        ExecuteNext();
    }
}
