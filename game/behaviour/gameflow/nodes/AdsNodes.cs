using ENGINE.CONTENT;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Chooses what an advert would be worth: the first thing that the player runs short of. Who lacks nothing is offered nothing.</summary>
public sealed class GB_Node_ADS_SetRewardItemByLogic : GameBehaviourNodeSO
{
    [Row("baseParameterSO", "genereatedItem")]
    public sealed class ParameterADSRewards
    {
        public BaseParameterSO baseParameterSO = null!;
        public GeneratedItemContainer genereatedItem = null!;

        /// <summary>It is offered while no larger share than this is left: 0.3 is three tenths.</summary>
        public float percentValue;
    }

    string _saveID = StructureKey.ITEM_CONTAINER;
    List<ParameterADSRewards> _parametersADSrewards = [];

    public override string Title => "ADS rewards logic";

    public override void Execute()
    {
        if (Units.Instance.CurrentUnit?.Stats is not { } stats || _parametersADSrewards.Find(IsShort) is not { } wanted)
            return;
        Data.Set(_saveID, wanted.genereatedItem.Generate());
        ExecuteNext();

        bool IsShort(ParameterADSRewards entry) =>
            stats.GetBaseValue(entry.baseParameterSO) is not 0 and var whole && stats.GetCurrentValue(entry.baseParameterSO) / whole <= entry.percentValue;
    }
}
