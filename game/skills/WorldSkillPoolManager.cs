namespace GAME.SKILLS;

/// <summary>Asks for a use of a skill. What the data holds goes with it through all its steps.</summary>
public sealed class EVENT_SpawnWorldSkill(Skill skill, Structure data, Action<WorldSkill>? callbackAction = null) : GameEvent
{
    public Skill skill = skill;
    public Structure data = data;
    public Action<WorldSkill>? callbackAction = callbackAction;

    /// <summary>The data is somebody's who needs it again.</summary>
    internal bool IsLent { get; private set; }

    public EVENT_SpawnWorldSkill() : this(null!, null!) { }

    /// <summary>For those who ask all the time. Whoever hears it keeps neither the event nor the data.</summary>
    public static void Ask(Skill skill, Structure data)
    {
        var asked = GameEventsSystem.Blank<EVENT_SpawnWorldSkill>();
        (asked.skill, asked.data, asked.IsLent) = (skill, data, true);
        GameEventsSystem.Send(asked);
    }
}

/// <summary>Carries out skills. Each has begun before the question for it returns.</summary>
public sealed class WorldSkillPoolManager : SpawningPool<SkillSO, WorldSkill, EVENT_SpawnWorldSkill>
{
    public void CreateWorldSkill(Skill skill, Structure data, Action<WorldSkill>? callback) => Spawn(new(skill, data, callback));

    protected override void Spawn(EVENT_SpawnWorldSkill request)
    {
        if (request.skill.SkillSO is not { } skillSO)
        {
            GameLog.LogError($"WorldSkillPoolManager: no such skill - {request.skill.SOID}");
            return;
        }
        var worldSkill = Get(skillSO);
        worldSkill.Object.SetActive(true);
        worldSkill.Init(request.skill, request.IsLent ? worldSkill.TakeOver(request.data) : request.data, this);
        request.callbackAction?.Invoke(worldSkill);
    }

    protected override WorldSkill GetTemplate(SkillSO sourceObject) => sourceObject.Prefab;

    /// <summary>How the last use was turned is nothing to the next.</summary>
    protected override void Reset(WorldSkill resultObject)
    {
        base.Reset(resultObject);
        resultObject.Object.Get<RotationControllerBase>()?.ResetRotation();
    }
}
