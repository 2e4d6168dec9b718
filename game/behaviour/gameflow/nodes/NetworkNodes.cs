using ENGINE;
using GAME.NET;
using GAME.PRESENTATION.COMPONENTS;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Base of the steps that ask the server. Only what follows them waits for the answer.</summary>
public abstract class NetworkNode : GameBehaviourNodeSO
{
    protected void Await<T>(Work<T> answer, Action<T?> goOn) => _ = Wait(answer, Answer(goOn));

    static async Work Wait<T>(Work<T> answer, Action<T?> goOn) => goOn(await answer);
}

/// <summary>Tells the game which server to go to.</summary>
public sealed class GB_Node_NETWORK_InitNetwork : GameBehaviourNodeSO
{
    ServerSO _serverSO = null!;

    public override string Title => "Init network";

    public override void Execute()
    {
        NetworkSystem.Init(_serverSO);
        ExecuteNext();
    }
}

/// <summary>Goes on when the server has answered before.</summary>
public sealed class GB_Node_NETWORK_CanConnectToServer : GameBehaviourNodeSO
{
    public override string Title => "Can connect to server";

    public override void Execute()
    {
        if (NetworkSystem.CanConnect)
            ExecuteNext();
    }
}

/// <summary>Goes on when the server knows who plays.</summary>
public sealed class GB_Node_NETWORK_IsloginedToServer : GameBehaviourNodeSO
{
    public override string Title => "Is logined to server";

    public override void Execute()
    {
        if (NetworkSystem.IsLogined)
            ExecuteNext();
    }
}

/// <summary>Goes on as soon as the server answers; never where it doesn't.</summary>
public sealed class GB_Node_NETWORK_CheckConnection : NetworkNode
{
    public override string Title => "Check server connection";

    public override void Execute() => Await(NetworkSystem.CheckConnection(), isThere =>
    {
        if (isThere)
            ExecuteNext();
    });
}

/// <summary>Goes on with the game that lies on the server, if one does. What shows the old one is for the graph to build anew.</summary>
public sealed class GB_Node_NETWORK_LoadProfileFromServer : NetworkNode
{
    public override string Title => "Load server profile";

    public override void Execute() => Await(NetworkSystem.LoadPlayerProfile(), profile =>
    {
        if (CloudSave.Open(profile?.base64data) is { } save)
            CloudSave.Play(save);
        ExecuteNext();
    });
}

/// <summary>Keeps the game on the server, unless the player has gone on elsewhere since.</summary>
public sealed class GB_Node_NETWORK_SaveProfileToServer : NetworkNode
{
    public override string Title => "Save profile to server";

    public override void Execute() => Await(NetworkSystem.KeepPlayerProfile(), _ => ExecuteNext());
}

/// <summary>Sends what waits for the server's statistics.</summary>
public sealed class GB_Node_NETWORK_SendNetworkEvents : NetworkNode
{
    public override string Title => "Send network events";

    public override void Execute()
    {
        if (NetworkSystem.CanConnect)
            Await(PlayerData.NetData.NetworkGameEvents.SendToServerAsync(), _ => ExecuteNext());
        else
            ExecuteNext();
    }
}

/// <summary>Forgets what waits for the server's statistics.</summary>
public sealed class GB_Node_NETWORK_ClearNetworkEvents : GameBehaviourNodeSO
{
    public override string Title => "Clear network events";

    public override void Execute()
    {
        PlayerData.NetData.NetworkGameEvents.Clear();
        ExecuteNext();
    }
}

/// <summary>Finds out where the player lives, for the account.</summary>
public sealed class GB_Node_NETWORK_GetCountry : GameBehaviourNodeSO
{
    public override string Title => "Get country";

    public override void Execute() => GameEventsSystem.Trigger(new EVENT_GetCountry
    {
        callbackAction = Answer<string>(country =>
        {
            PlayerData.Data.ServerProfile.country = country;
            GameLog.Log($"Country is {country}");
            ExecuteNext();
        }),
    });
}

/// <summary>Brings somebody else's character out of their game on the server.</summary>
public sealed class GB_Node_NETWORK_LoadUnitFromServer : NetworkNode
{
    public enum UnitActionType { SAVE_TO_PARAMETER, REGISTER }

    const string Player = "PLAYER";

    /// <summary>The account.</summary>
    string _profileID = "";
    UnitActionType _unitActionType;

    /// <summary>For REGISTER: in whose place.</summary>
    string _unitRegisterID = Player;

    /// <summary>For SAVE_TO_PARAMETER.</summary>
    string _saveID = "";

    public override string Title => "Load unit from server";

    public override void Execute() => Await(PlayerProfile.GetProfileSaveData(_profileID), save =>
    {
        if (save is null)
        {
            GameLog.LogError($"In profile {_profileID} no save data detected!");
            return;
        }
        if (save.ServiceLocator.Get<Unit>(Player) is not { } unit)
        {
            GameLog.LogError($"In profile {_profileID} save data - no PLAYER unit founded!");
            return;
        }
        GameLog.Log("Unit loaded from server!");
        if (_unitActionType == UnitActionType.REGISTER)
            Register(unit);
        else
            Data.Set(_saveID, unit);
        ExecuteNext();
    });

    void Register(Unit unit)
    {
        if (Unit.Get(_unitRegisterID) is { } former)
        {
            Storage.Unregister(former.Storage, _unitRegisterID);
            GameServices.Unregister(former, _unitRegisterID);
        }
        unit.Register(_unitRegisterID);
        Storage.Register(unit.Storage, _unitRegisterID);
    }
}

/// <summary>Tells the server which level the player is in, or asks it.</summary>
public sealed class GB_Node_NETWORK_SendUserLocation : NetworkNode
{
    public enum SendGetType { SEND, GET, HAS }

    SendGetType _sendGetType;

    /// <summary>For SEND: the server has never heard where the player is.</summary>
    bool _firstTime;

    /// <summary>For GET: where the level goes.</summary>
    string _saveID = "LOCATON";

    /// <summary>For HAS: goes on when the server doesn't know.</summary>
    bool _reverse;

    public override string Title => $"{_sendGetType} user location";

    public override void Execute()
    {
        switch (_sendGetType)
        {
            case SendGetType.SEND:
                Await(NetworkUserLocation.SetLocation(Levels.Instance.Current?.ID ?? "", _firstTime), _ => ExecuteNext());
                break;
            case SendGetType.GET:
                Await(NetworkUserLocation.GetLocation(), ID =>
                {
                    if (!string.IsNullOrEmpty(ID))
                        Data.Set(_saveID, LevelSO.Get(ID));
                    ExecuteNext();
                });
                break;
            case SendGetType.HAS:
                Await(NetworkUserLocation.GetLocation(), ID =>
                {
                    if (string.IsNullOrEmpty(ID) == _reverse)
                        ExecuteNext();
                });
                break;
        }
    }
}
