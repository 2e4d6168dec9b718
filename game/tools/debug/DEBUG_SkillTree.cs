using ENGINE;

namespace GAME.DEBUG;

/// <summary>Uses a skill by hand.</summary>
public sealed class DEBUG_SkillTree : SceneComponent
{
    public SceneEvent<Skill, Structure> OnInitEvent = new();
    SkillSO _skillSO = null!;

    public void Invoke() => OnInitEvent.Invoke(new(_skillSO), new());
}
