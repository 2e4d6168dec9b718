/*
 * Fills a member's row with the shown account and tells listeners whether that member leads the
 * clan.
 */
using ENGINE;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>A row for somebody in a clan.</summary>
public sealed class META_UI_NODE_ClanMemberNode : SceneComponent
{
    public SceneEvent<bool> OnIsLeaderEvent = new();
    LocalizationText? _text_UserID;

    [NonSerialized] NetworkClanMember? _member;

    public void Init(object? data)
    {
        _member = data as NetworkClanMember;
        _text_UserID?.Set(0, Account.Shown(_member?.UserID, _member?.NickName), false);
        // Invoked with false too, also for a null member, so listeners can undo a former leader's
        // mark.
        OnIsLeaderEvent.Invoke(_member?.Role == NetworkClanRole.LEADER);
    }
}
