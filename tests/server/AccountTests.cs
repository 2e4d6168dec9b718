/*
 * Follows accounts through registration, login, saving, loading and administration against a
 * server, each test once over TCP and once over HTTP. Enter chooses the door and Answer yields the
 * result of a call. Calls without a profile work on Record, which belongs to the running game, so
 * the tests fill it before they register, save or load.
 */
using ENGINE;
using GAME.CORE.SAVES;
using GAME.NET;

namespace TESTS.ONLINE;

public class AccountTests : ServerTest
{
    /// <summary>
    /// Read anew each time, because ReinitSaveData and CloudSave.Play put another game, with
    /// another profile, in place of the current one.
    /// </summary>
    static ServerProfile Record => PlayerData.Data.ServerProfile;

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void Whoever_registers_logs_in_again_and_has_the_game_back(ServerType door)
    {
        Enter(door);
        Assert.True(Answer(NetworkSystem.CheckConnection()));
        var ada = new PlayerProfile("ada@far.camp", "O'Ada", "it's secret", null);

        Assert.True(Answer(NetworkSystem.RegisterPlayerProfile(ada)));
        // The address is taken, so another name and password do not help.
        Assert.False(Answer(NetworkSystem.RegisterPlayerProfile(new PlayerProfile("ada@far.camp", "Eve", "mine", null))));
        Record.SetFromProfile(ada);
        PlayerData.Data.SetValue("POWER", 3);
        // 1 << 20 is 1,048,576 characters, so saving and loading must cope with more than a
        // megabyte.
        PlayerData.Data.SetValue("LETTER", new string('x', 1 << 20));
        Assert.True(Answer(NetworkSystem.SavePlayerProfile()));
        Assert.InRange(PlayerData.Data.LastSaveTimeSync, DateTime.Now.AddMinutes(-1), DateTime.Now);

        var other = new PlayerProfile("ada@far.camp", "", "it's secret", null);
        // Differs from the right password by the apostrophe alone.
        Assert.False(Answer(NetworkSystem.Login(new PlayerProfile("ada@far.camp", "", "its secret", null))));
        Assert.True(Answer(NetworkSystem.Login(other)));
        // Login replaces the typed password in the profile with another value, which the later
        // calls then use.
        Assert.DoesNotContain("secret", other.password);
        // Starts an empty game, so the POWER found further down can only have come from the
        // server.
        PlayerData.ReinitSaveData(new());
        Record.SetFromProfile(other);
        var loaded = Answer(NetworkSystem.LoadPlayerProfile())!;

        Assert.Equal(("O'Ada", other.password, "CLIENT"), (loaded.name, loaded.password, loaded.role));
        var save = CloudSave.Open(loaded.base64data)!;
        Assert.Equal((3, ""), (save.GetValue<int>("POWER"), save.ServerProfile.password ?? ""));
        CloudSave.Play(save);
        // The opened save carried no password, so Play must keep the one from the login, or the
        // next call for this account would lack it.
        Assert.Equal((save, other.password), (PlayerData.Data, Record.password));
        Assert.Equal(3, Answer(PlayerProfile.GetProfileSaveData("ada@far.camp"))!.GetValue<int>("POWER"));
    }

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void A_guest_becomes_somebody(ServerType door)
    {
        Enter(door);
        (Record.email, Record.nickname, Record.password, Record.isGuest) = ("guest_1_2_3@far.camp", "Guest", "typed", true);
        Assert.True(Answer(NetworkSystem.RegisterPlayerProfile()));
        Assert.True(Record.isServerSynchronized);
        // Registering changes the password held in Record as well.
        Assert.NotEqual("typed", Record.password);
        Assert.True(Answer(NetworkSystem.CheckHasAccount("guest_1_2_3@far.camp")));

        Answer(NetworkSystem.RegisterPlayerProfile(new PlayerProfile("bea@far.camp", "Bea", "x", null)));
        // The wanted address already belongs to someone, so the move fails and the guest stays a
        // guest.
        Assert.False(Answer(NetworkSystem.SetFromGuestProfile(new(Record), new("bea@far.camp", "Ada", "new", null))));
        Assert.True(Record.isGuest);
        var ada = new PlayerProfile("ada@far.camp", "Ada", "new", null);
        Assert.True(Answer(NetworkSystem.SetFromGuestProfile(new(Record), ada)));
        Record.SetFromProfile(ada);

        Assert.False(Record.isGuest);
        // The account was moved and not copied: the guest's address no longer has one.
        Assert.False(Answer(NetworkSystem.CheckHasAccount("guest_1_2_3@far.camp")));
        Assert.True(Answer(NetworkSystem.Login(new(Record))));
        (ada.name, ada.password) = ("Ada the Great", Record.password);
        // Hands back the password that Record already holds, so just the name changes and "new"
        // still logs in below.
        Assert.True(Answer(PlayerProfile.ChangeNickAndPassword(ada)));
        Assert.True(Answer(NetworkSystem.Login(new("ada@far.camp", "", "new", null))));
        Assert.Equal("Ada the Great", Answer(NetworkSystem.LoadPlayerProfile())!.name);
    }

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void An_administrator_looks_after_accounts(ServerType door)
    {
        Enter(door);
        (Record.email, Record.password) = ("root@far.camp", "x");
        Answer(NetworkSystem.RegisterPlayerProfile());
        Answer(NetworkSystem.RegisterPlayerProfile(new PlayerProfile("ada@far.camp", "Ada", "x", null)));
        // Without the role, the calls answer with -1, false and an empty text instead of throwing.
        Assert.Equal((-1, false, ""), (Answer(NetworkSystem.GetProfilesCount()), Answer(NetworkSystem.SetGameVersion()), Answer(PlayerProfile.GetProfilePassword("ada@far.camp"))));
        Appoint("root@far.camp", UserRole.Admin);

        Assert.Equal(2, Answer(NetworkSystem.GetProfilesCount()));
        // The empty nickname is root's, whose record was given no more than an address and a
        // password.
        Assert.Equal(["Ada", ""], Answer(NetworkSystem.GetAllProfiles())!.Items.Select(profile => profile.Nickname));
        Assert.True(Answer(NetworkSystem.SetGameVersion()));
        Assert.Equal(App.Version, Answer(NetworkSystem.GetVersion()));
        // Each door sets a role through a method of its own.
        Assert.True(Answer(door == ServerType.TCP ? NetworkSystem.SetProfileRole("ada@far.camp", "CHEATER") : PlayerProfile.SetProfileRole(new("ada@far.camp", "", "", null), "CHEATER")));
        Assert.Equal("CHEATER", Answer(PlayerProfile.GetProfileRole("ada@far.camp")));
        // The password that the administrator reads is accepted by Login as it stands.
        Assert.True(Answer(NetworkSystem.Login(new("ada@far.camp", "", Answer(PlayerProfile.GetProfilePassword("ada@far.camp")), null))));
        // An unknown address gets CLIENT, the role that a newly registered player has too.
        Assert.Equal("CLIENT", Answer(PlayerProfile.GetProfileRole("nobody")));
    }
}
