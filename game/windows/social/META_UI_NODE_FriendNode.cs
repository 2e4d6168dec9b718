/*
 * Writes a friend's ID and nickname into a row; missing values, or data of another kind, empty the
 * texts so that no former friend stays visible.
 */
using ENGINE;
using GAME.NET;

namespace GAME.META.UI.FRIEND_WINDOW;

/// <summary>A row for one friend.</summary>
public sealed class META_UI_NODE_FriendNode : SceneComponent
{
    LocalizationText? _text_ID;
    LocalizationText? _text_Name;

    [NonSerialized] NetworkFriendProfile? _friendProfile;

    public void Init(object? data)
    {
        _friendProfile = data as NetworkFriendProfile;
        _text_ID?.Set(0, TextUtils.Plain(_friendProfile?.ID ?? ""), false);
        _text_Name?.Set(0, TextUtils.Plain(_friendProfile?.Nickname ?? ""), false);
    }
}
