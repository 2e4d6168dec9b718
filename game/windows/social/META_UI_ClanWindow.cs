using ENGINE;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>One clan. Its leader can run it here.</summary>
public sealed class META_UI_ClanWindow : SceneComponent
{
    public SceneEvent<NetworkClan> OnInitEvent = new();
    LocalizationText? _text_ClanID;
    LocalizationText? _text_ClanName;

    [NonSerialized] NetworkClan? _networkClan;

    public void Init(Structure? data)
    {
        _networkClan = data?.Get(StructureKey.CLAN) as NetworkClan;
        if (_networkClan is not null)
            OnInitEvent.Invoke(_networkClan);
    }

    public void UpdateInfo()
    {
        _text_ClanID?.Set(0, TextUtils.Plain(_networkClan?.ID ?? ""), false);
        _text_ClanName?.Set(0, TextUtils.Plain(_networkClan?.name ?? ""), false);
    }
}
