using ENGINE;
using GAME.NET;

namespace GAME;

/// <summary>Accounts, the current version, and what is said to everybody.</summary>
public sealed partial class NETWORK_ServerPanel
{
    public async Work GetServerTime() => Log.Info($"Server time: {await NetworkSystem.GetServerTime()}");

    public async Work GetProfilesCount() => Log.Info($"Profile counts: {await NetworkSystem.GetProfilesCount()}");

    public async Work GetAllProfiles() => friends = [.. (await NetworkSystem.GetAllProfiles())?.Items.Select(static profile => profile.ID ?? "") ?? []];

    public async Work SetProfileRole(string profileID) => Log.Info($"Set role result = {await NetworkSystem.SetProfileRole(profileID, _role)}");

    public async Work GetProfilePassword(string profileID) => _profilePassword = await PlayerProfile.GetProfilePassword(profileID);

    /// <summary>Makes this version of the game the current one.</summary>
    public async Work SetGameVersion() => await NetworkSystem.SetGameVersion();

    /// <summary>Goes on with somebody else's game. The own one is kept in a slot first, from which it can be played on.</summary>
    public async Work GetProfileData(string profileID)
    {
        if (CloudSave.Open(await NetworkSystem.GetProfileData(profileID)) is not { } save || SaveSlots.Keep() is not { } slot)
            return;
        CloudSave.Play(save);
        PlayerData.SaveData(onlyData: true);
        GameLog.Log("Save data from server accepted!");
        GameLog.Log($"The own game lies in slot {slot}.");
    }

    public async Work ClearServerMessage() => await Send(Sql.Text($"DELETE FROM ServerGlobalMessages WHERE GameName = {App.Product}"));

    /// <summary>What was said before is gone, since players hear the first of a language.</summary>
    public async Work SetServerMessage()
    {
        if (_serverText.Texts.Count > 0)
            await ClearServerMessage();
        foreach (var text in _serverText.Texts)
            await Send(Sql.Text($"INSERT INTO ServerGlobalMessages (GameName, Message, Language) VALUES ({App.Product}, {text.Text}, {text.Language.ToString()})"));
    }

    public async Work GetServerMessage()
    {
        if (await Ask(Sql.Text($"SELECT * FROM ServerGlobalMessages WHERE GameName = {App.Product}")) is not { } answer || NetworkSystem.ReadTable(answer) is not { } table)
            return;
        for (var row = 0; row < table.Count; row++)
            Log.Info($"{table.Text(row, "Language")}: {table.Text(row, "Message")}");
    }
}
