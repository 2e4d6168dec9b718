using ENGINE;
using ENGINE.CONTENT;

namespace GAME.NET;

/// <summary>Tells a scene which role the player's account has. The server doesn't take the scene's word for it.</summary>
public sealed class NetworkProfileRoleHandler : SceneComponent
{
    [Row("roleName", "OnIsRoleEvent")]
    public sealed class RoleData
    {
        public string roleName = "";
        public SceneEvent OnIsRoleEvent = new();
    }

    public SceneEvent OnInitEvent = new();

    /// <summary>There is no game yet, or no account.</summary>
    public SceneEvent OnFailEvent = new();
    List<RoleData> _roleData = [];

    public List<RoleData> Roles => _roleData;

    public void Init() => OnInitEvent.Invoke();

    public void Invoke()
    {
        if (!PlayerData.IsDataExist || !PlayerData.IsServerProfileExist)
        {
            OnFailEvent.Invoke();
            return;
        }
        var role = PlayerData.Data.ServerProfile.role ??= UserRole.Client;
        foreach (var data in _roleData)
            if (data.roleName == role)
                data.OnIsRoleEvent.Invoke();
    }

    protected override void OnEnable() => OnInitEvent.Invoke();
}
