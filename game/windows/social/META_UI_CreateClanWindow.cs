using ENGINE;
using ENGINE.CANVAS;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>Founds a clan for a price, which is paid once the clan exists.</summary>
public sealed class META_UI_CreateClanWindow : SceneComponent
{
    const int LongestID = 10, MostMembers = 10;

    public SceneEvent OnInitEvent = new();
    public SceneEvent OnEmptyErrorEvent = new();

    /// <summary>Nobody gives their last coin: there has to be more than the price.</summary>
    public SceneEvent OnNotEnoughMoneyErrorEvent = new();
    public SceneEvent OnClanExistErrorEvent = new();

    /// <summary>Who founds it must have an account, and be in no other clan.</summary>
    public SceneEvent OnNoAccountErrorEvent = new();
    public SceneEvent OnIsMemberErrorEvent = new();

    /// <summary>The player's game on the server is another one, and its coins are still there.</summary>
    public SceneEvent OnElsewhereErrorEvent = new();
    public SceneEvent OnRegisterTrueEvent = new();

    /// <summary>The server refused, or didn't answer.</summary>
    public SceneEvent OnRegisterFalseEvent = new();
    InputField _input_ClanName = null!;
    InputField _input_ClanID = null!;
    LocalizationText? _text_Price;
    float _clanRegistrationPrice = 1000;
    SavedValueSO _walletSO = null!;

    [NonSerialized] readonly Question _question;

    public META_UI_CreateClanWindow() => _question = new(this);

    public void Init(Structure? data)
    {
        _text_Price?.Set(0, TextUtils.Number(_clanRegistrationPrice, "N0"), false);
        OnInitEvent.Invoke();
    }

    /// <summary>The ID follows the name until somebody writes another.</summary>
    public void OnInputClanName()
    {
        _input_ClanID.SetWithoutEvent(_input_ClanName.Text.Replace(" ", ""));
        OnInputClanID();
    }

    public void OnInputClanID()
    {
        if (_input_ClanID.Text is { Length: > LongestID } ID)
            _input_ClanID.SetWithoutEvent(ID[..LongestID]);
    }

    public void OnRegisterClanButtonClick() => _ = RegisterClan();

    async Work RegisterClan()
    {
        var (name, ID) = (_input_ClanName.Text, _input_ClanID.Text);
        if (name.Length == 0 || ID.Length == 0)
            OnEmptyErrorEvent.Invoke();
        else if (_walletSO.Value <= _clanRegistrationPrice)
            OnNotEnoughMoneyErrorEvent.Invoke();
        else if (Account.Acting().Length == 0)
            OnNoAccountErrorEvent.Invoke();
        else
            await _question.Ask(() => Found(ID, name), static outcome => outcome.Invoke(), OnRegisterFalseEvent);
    }

    /// <summary>What tells how it went. None where the server did nothing.</summary>
    async Work<SceneEvent?> Found(string ID, string name)
    {
        var (leader, price) = (Account.Acting(), ClanPrice.Instance);
        if (await NetworkClan.FindMemberClan(leader) is not { } own || await NetworkClan.ClanExist(ID) is not { } isTaken)
            return null;
        price.Settle(own);
        if (own.Count > 0)
            return OnIsMemberErrorEvent;
        if (isTaken)
            return OnClanExistErrorEvent;
        price.Promise(ID, _walletSO, _clanRegistrationPrice);
        var state = await NetworkSystem.KeepPlayerProfile();
        if (state != CloudState.KEPT)
            return state == CloudState.ELSEWHERE ? OnElsewhereErrorEvent : null;
        var clan = new NetworkClan(ID, name, App.Product, leader, NetworkSystem.ServerTime, "", "", MostMembers);
        // A no may be a yes that got lost.
        own = await NetworkClan.RegisterClan(clan) ? [clan] : await NetworkClan.FindMemberClan(leader);
        if (own is null)
            return null;
        price.Settle(own);
        if (own.Count == 0)
            return null;
        await NetworkSystem.KeepPlayerProfile();
        await NetworkClan.AddMember(new(clan.gameName, ID, leader, clan.createDate, NetworkClanRole.LEADER));
        return OnRegisterTrueEvent;
    }
}
