/*
 * Describes the kinds of things that WorldObject brings to life, and the groups that
 * WorldObjectGroupSpawner sets out. WorldObject builds its stats, team, properties and bag from
 * the first asset at each Init; the second only lists things with their places.
 */
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.RPG.VISUAL;

namespace GAME.RPG.WORLD;

/// <summary>A thing that can be struck and looted: a crate, a barrel, a straw man.</summary>
public sealed class WorldObjectSO : LocalizationSO, IChecked
{
    Sprite? _icon;
    List<VisualObjectSO> _visuals = [];
    TeamSO? _teamSO;
    List<GeneratedBaseParameter> _parameters = [];
    List<GeneratedItemContainer> _items = [];
    List<WorldBonusSO> _bonuses = [];
    List<PropertySO> _propertys = [];
    ProgressionSO? _progression;

    public Sprite? Icon => _icon;
    public List<VisualObjectSO> Visuals => _visuals;
    public VisualObjectSO? DefaultVisual => _visuals.FirstOrDefault();
    public TeamSO? TeamSO => _teamSO;
    public List<GeneratedBaseParameter> BasicParameters => _parameters;
    public List<GeneratedItemContainer> Items => _items;
    public List<WorldBonusSO> Bonuses => _bonuses;
    public List<PropertySO> Propertys => _propertys;
    public ProgressionSO? Progression => _progression;

    public void Check(Problems problems)
    {
        // Only a thing with a team needs HEALTH: a crate with a team and no such parameter is
        // reported, the same crate without a team is not. The amount of HEALTH is not looked at.
        if (_teamSO is not null && !_parameters.Exists(parameter => parameter.BaseParameterSO.Type == BaseParameterType.HEALTH))
            problems.Add("it breaks before anybody sees it: add HEALTH to its parameters");
    }
}

/// <summary>Things that stand together.</summary>
public sealed class WorldObjectGroupSO : BaseSO
{
    public sealed class WorldObjectGroup
    {
        public WorldObjectSO worldObjectSO = null!;
        /// <summary>
        /// Added to the group's position unturned: a group at (10, 0, 5) puts a thing with (1, 0,
        /// 0) at (11, 0, 5), whatever its rotation.
        /// </summary>
        public Vector3 localPosition;
        public Quaternion rotation = Quaternion.Identity;
    }

    List<WorldObjectGroup> _groups = [];

    public List<WorldObjectGroup> Groups => _groups;
}
