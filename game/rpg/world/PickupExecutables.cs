namespace GAME.RPG.WORLD;

/// <summary>What a pickup can do: gives its rewards to the player.</summary>
public sealed class GiveRewardsSO : ExecutableSO
{
    List<GeneratedReward> _rewards = [];

    public override bool Execute(Structure data, Action<Structure>? callback = null)
    {
        if (RewardsManager.AddRewards(_rewards).Count == 0)
            return false;
        callback?.Invoke(data);
        return true;
    }
}

/// <summary>What a pickup can do: whoever takes it uses a skill.</summary>
public sealed class UseSkillSO : ExecutableSO
{
    SkillSO _skillSO = null!;

    public override bool Execute(Structure data, Action<Structure>? callback = null)
    {
        if (data.Get(StructureKey.WORLDUNIT) is not WorldUnit { Skills: { } skills } body)
            return false;
        var use = new Structure();
        use.Set(StructureKey.MAINTARGET, body.Object.Get<WorldTarget>());
        skills.UseSkill(new(_skillSO), use);
        callback?.Invoke(data);
        return true;
    }
}
