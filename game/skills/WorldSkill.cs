using ENGINE;

namespace GAME.SKILLS;

/// <summary>One use of a skill in the world, with numbers of its own.</summary>
public sealed class WorldSkill : SceneComponent
{
    [NonSerialized] Skill? _skill;
    [NonSerialized] Stats _resultStats = new();

    public Skill? Skill => _skill;
    public Stats ResultStats => _resultStats;
}
