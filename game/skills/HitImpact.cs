using ENGINE;

namespace GAME.SKILLS;

/// <summary>Lets everybody whom its skill has just hurt feel the blow. Whoever struck it stands still as long.</summary>
public sealed class HitImpact : SceneComponent
{
    /// <summary>They are thrown away from the skill itself, as from a bomb, instead of whoever uses it.</summary>
    bool _fromSkill;

    public void Invoke()
    {
        if (Object.GetAbove<WorldSkill>() is not { } skill || skill.Tree?.Data?.Get(StructureKey.CALCULATIONRESULT) is not List<CalculationData> hits)
            return;
        var source = skill.Source?.SceneObject;
        var from = _fromSkill || source is null ? skill.Object : source;
        var hurt = false;
        foreach (var hit in hits)
            if (hit.recieverResults.Exists(static result => result.resultValue != 0) && hit.reciever.SceneObject is { } struck)
            {
                hurt = true;
                struck.Get<HitReaction>()?.Play(from);
            }
        if (hurt)
            source?.Get<HitReaction>()?.StandStill();
    }
}
