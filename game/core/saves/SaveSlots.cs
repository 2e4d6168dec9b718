namespace GAME.CORE.SAVES;

/// <summary>Numbered copies of whole games beside the one that is played, for whoever tries things out.</summary>
public static class SaveSlots
{
    const string Extension = "save";

    public static bool Save(int number) => SaveDataBase.SaveData(NameOf(number), Extension, PlayerData.Data);

    /// <summary>None where nothing lies there that can be read.</summary>
    public static SaveData? Load(int number) => SaveDataBase.LoadData<SaveData>(NameOf(number), Extension);

    /// <summary>Puts the game into the first free slot and gives its number; none where it couldn't be written.</summary>
    public static int? Keep()
    {
        var number = 1;
        while (SaveDataBase.Exists(NameOf(number), Extension))
            number++;
        return Save(number) ? number : null;
    }

    static string NameOf(int number) => $"mainSaveData_{number}";
}
