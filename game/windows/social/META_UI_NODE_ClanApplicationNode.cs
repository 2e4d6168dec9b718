using ENGINE;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>A row for somebody who would like to be in a clan.</summary>
public sealed class META_UI_NODE_ClanApplicationNode : SceneComponent
{
    LocalizationText? _text_UserID;
    LocalizationText? _text_SendDate;

    [NonSerialized] NetworkClanApplication? _application;

    public void Init(object? data)
    {
        _application = data as NetworkClanApplication;
        _text_UserID?.Set(0, Account.Shown(_application?.UserID, _application?.NickName), false);
        _text_SendDate?.Set(0, _application is null ? "" : TextUtils.Moment(_application.SendDate), false);
    }
}
