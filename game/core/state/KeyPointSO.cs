/*
 * Ties a progress flag declared in the content to the player's save, and audits how the content
 * uses it. The asset holds the number; whether the flag is reached is kept in
 * PlayerData.KeyPoints, which the instance methods ask by that number. Check relies on IsEver,
 * which tests what UseBy reports for the users of the asset.
 */
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.CORE.STATE;

/// <summary>Names a progress flag. Each has a number of its own; 0 marks the first run.</summary>
public sealed class KeyPointSO : LocalizationSO, IChecked, IUsed
{
    int _index = 1000;
    Sprite? _icon;

    public int Index => _index;
    public Sprite? Icon => _icon;

    public bool KeyPointExist() => PlayerData.KeyPoints.Has(_index);
    public void SaveKeyPoint() => PlayerData.KeyPoints.Add(_index);
    public void RemoveKeyPoint() => PlayerData.KeyPoints.Remove(_index);
    public KeyPoint? GetKeyPoint() => PlayerData.KeyPoints.Get(_index);

    public static KeyPointSO? Get(int index) => GameResources.GetResourceList<KeyPointSO>().Find(asset => asset._index == index);

    public void Check(Problems problems)
    {
        // The asset itself is skipped, as it would match its own number. Two assets with one
        // number would share a single flag in the save.
        if (Content.All<KeyPointSO>().Find(other => other != this && other._index == _index) is { } other)
            problems.Add($"Key point {_index} is used in {other.ID}!");
        if (Title == "")
            return;
        // One message at most: a flag neither set nor asked for is reported only as never set.
        if (!IsEver(KeyPointUse.SET))
            problems.Add($"nothing ever sets {ID}");
        else if (!IsEver(KeyPointUse.ASKED))
            problems.Add($"nothing ever asks for {ID}");
    }

    /// <summary>For checks: whether any part of the content does this with it.</summary>
    public bool IsEver(KeyPointUse use) => Content.UsersOf(this).Any(user => (UseBy(user) & use) != 0);

    /// <summary>
    /// A user is an object that states its use, or the name of a method called on the asset.
    /// Whatever is neither counts as ANYTHING and so satisfies both questions in Check.
    /// </summary>
    KeyPointUse UseBy(object user) => user switch
    {
        IKeyPointUser known => known.UseOf(this),
        nameof(SaveKeyPoint) => KeyPointUse.SET,
        nameof(RemoveKeyPoint) => KeyPointUse.REMOVED,
        _ => KeyPointUse.ANYTHING,
    };
}

/// <summary>Several progress flags that are asked about together.</summary>
public sealed class KeyPointListSO : BaseSO, IKeyPointUser
{
    List<KeyPointSO> _items = [];

    public List<KeyPointSO> Items => _items;

    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.ASKED;
}
