/*
 * Shows one NetworkClan by copying its fields into whichever texts and picture the node has, so a
 * short row and a fuller view can share Init.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>A clan as a row, or at length.</summary>
public sealed class META_UI_NODE_ClanListNode : SceneComponent
{
    LocalizationText? _text_ClanID;
    LocalizationText? _text_ClanName;
    LocalizationText? _text_CreateDate;
    LocalizationText? _text_ClanLeaderID;
    LocalizationText? _text_Message;
    LocalizationText? _text_ClanMembers;
    Image? _icon_ClanIcon;

    /// <summary>For clans without a picture.</summary>
    Sprite? _noIcon;

    [NonSerialized] NetworkClan? _networkClan;

    public void Init(object? data)
    {
        // Anything but a clan changes nothing, so a node that is used again goes on showing its
        // former clan.
        if (data is not NetworkClan clan)
            return;
        _networkClan = clan;
        _text_ClanID?.Set(0, TextUtils.Plain(clan.ID), false);
        _text_ClanName?.Set(0, TextUtils.Plain(clan.name), false);
        _text_CreateDate?.Set(0, TextUtils.Moment(clan.createDate), false);
        _text_ClanLeaderID?.Set(0, Account.Shown(clan.clanLeaderID, clan.leaderName), false);
        _text_Message?.Set(0, TextUtils.Plain(clan.message), false);
        // Three members in a clan with room for twenty read as "3/20".
        _text_ClanMembers?.Set(0, $"{clan.currentMembers}/{clan.maxMembers}", false);
        // A node without an image skips this; a clan without an icon gets _noIcon.
        _icon_ClanIcon?.Sprite = clan.Icon ?? _noIcon;
    }
}
