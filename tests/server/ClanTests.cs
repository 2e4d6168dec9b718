using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.META.UI.CLAN_WINDOW;
using GAME.NET;

namespace TESTS.ONLINE;

/// <summary>Clans in their own windows, as two players and a leader use them.</summary>
public class ClanTests : PlayTest
{
    void Found(string leader, string name)
    {
        Be(leader);
        Show("CLANS");
        Click("Found a clan");
        Write("Name", name);
        Click("Found it");
    }

    void Strike() => Server.Database.Write("DELETE FROM \"GameClans\"").Wait();

    bool HasClans => Server.Database.Read("SELECT \"ID\" FROM \"GameClans\"").Result.Count > 0;

    void Raise(int number) =>
        Server.Database.Write($"INSERT INTO \"GameClans\" (\"GameName\", \"ID\", \"ClanName\", \"ClanLeaderUserID\", \"CreateDate\", \"Message\", \"Data\", \"MaxMembers\", \"Icon\") VALUES ('{App.Product}', 'C{number}', 'Clan {number}', 'x', '2026-01-01 00:00:00', '', '', 10, '')").Wait();

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void One_founds_a_clan_another_asks_and_is_taken_in(ServerType door)
    {
        Open(door);
        Found("ada", "The <b>Late</b> Risers");
        Await("Your clan: The <b>Late</b> Risers");
        Assert.Equal(700, Coins);
        Assert.Equal(700, Answer(PlayerProfile.GetProfileSaveData("ada@far.camp"))!.ServiceLocator.Get<SavedValue>("COINS")!.Value);

        Found("bea", "The<b>Late! ");
        Await("Others have that short name. Choose another.");
        Coins = 300;
        Click("Found it");
        Await("You have too few coins. One has to be left, too.");
        Assert.Equal(300, Coins);
        Click("Cancel");
        Click("The <b>Late</b> Risers");
        Await("ada");
        Click("Ask to join");
        Await("The<b>Late has your word and thinks about it.");

        Be("ada");
        Show("CLANS");
        Click("Go there");
        Write("Message", "It's never too late");
        Click("Tell them");
        Await("They will read it.");
        Click("bea");
        Click("Take them in");
        Await("Nobody has asked.");
        Click("ada");
        The<META_UI_PANEL_ClanMembers>().OnRemoveClanMemeberButtonClick();

        Be("bea");
        Show("CLANS");
        Await("2/10");
        Click("Go there");
        Await("It's never too late");
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.IsLive && label.Text is "Tell them" or "Send them away" or "They would like to join");
        Click("Leave the clan");
        Click("OK");
        Await("You are in no clan.");
    }

    [Fact]
    public void Clans_come_in_pages_and_one_is_found_by_its_short_name()
    {
        Open(ServerType.TCP);
        Be("ada");
        for (var i = 10; i < 35; i++)
            Raise(i);
        Show("CLANS");
        Await("Clan 19");
        var list = The<META_UI_PANEL_ClansList>();
        foreach (var (step, page, first, count) in ((int, string, string, int)[])[(-1, "Page 1", "C10", 10), (1, "Page 2", "C20", 10), (1, "Page 3", "C30", 5), (1, "Page 3", "C30", 5), (-1, "Page 2", "C20", 10)])
        {
            list.OnPageChangeButtonClick(step);
            Await(() => list.GetClans() is [var clan, ..] clans && (clan.ID, clans.Count) == (first, count), page);
            Await(page);
        }
        Write("ID", "C12");
        Click("Find");
        Assert.Equal("C12", list.GetClans().Single().ID);
        Write("ID", "C99");
        Click("Find");
        Await("There is no clan of that name.");
        Assert.Equal(10, list.GetClans().Count);
    }

    /// <summary>The largest picture that is taken, one beyond it, and what is no picture.</summary>
    [Fact]
    public void A_clan_gets_a_small_picture()
    {
        Open(ServerType.HTTP);
        Found("ada", "Wolves");
        Click("Go there");
        var file = Path.Combine(App.DataFolder, "clan.png");
        foreach (var (bytes, answer) in ((byte[], string)[])[(Picture(65, 64), "That is too large: 64 by 64 points at most."), ([1, 2, 3], "Only a PNG picture will do."), (Picture(64, 64), "Your colours fly.")])
        {
            File.WriteAllBytes(file, bytes);
            Click("Take the picture");
            Await(answer);
        }
        var clan = Answer(NetworkClan.GetClanByID("Wolves"))!;
        Assert.Equal((new Vector2(64), Vector2.Zero, clan.Icon), (clan.Icon!.Size, clan.Icon.pivot, clan.GetIcon()));
        clan = new(clan.ID, "", "", "", default, "", "", 10) { iconData = BinarySerializator.SerializeData(Picture(65, 65)) };
        Assert.Null(clan.Icon);

        static byte[] Picture(int width, int height) => new Texture(width, height, new byte[width * height * 4]).ToPng();
    }

    [Fact]
    public void Without_a_server_nobody_pays_and_the_window_says_why()
    {
        Open(ServerType.TCP);
        Be("ada");
        LocalServer.Port = 1;
        NetworkSystem.Init(Content.Get<ServerSO>("GAME_SERVER"));
        Show("CLANS");
        Await("Nobody answers. The road may be blocked.");
        Show("FOUND_CLAN");
        Write("Name", "Wolves");
        Click("Found it");
        Await(static () => The<META_UI_CreateClanWindow>().Object.GetAllBelow<Label>().Exists(static label => label is { IsLive: true, Object.Name: "Offline" }), "The window says why.");
        Assert.Equal(1000, Coins);
        LocalServer.Port = Server.Port;
        NetworkSystem.Init(Content.Get<ServerSO>("GAME_SERVER"));
        Click("Cancel");
        Click("Try again");
        Await("You are in no clan.");
    }

    [Theory]
    [InlineData(4)]
    [InlineData(13)]
    public void A_clan_is_paid_once_whatever_gets_lost(int seed)
    {
        Open(ServerType.TCP);
        Be("ada");
        OnABadRoad(seed, static () =>
        {
            Close();
            Show("FOUND_CLAN");
            Write("Name", "Late Risers");
            The<META_UI_CreateClanWindow>().OnRegisterClanButtonClick();
        }, () => HasClans);
        Close();
        Show("CLANS");
        Await("Your clan: Late Risers");
        Assert.Equal(700, Coins);
    }

    [Fact]
    public void Whoever_asks_a_clan_that_is_gone_is_told_so()
    {
        Open(ServerType.TCP);
        Be("bea");
        Raise(1);
        Show("CLANS");
        Click("Clan 1");
        Strike();
        Click("Ask to join");
        Await("Their colours fly no more.");
        Await("No colours fly here yet.");
    }
}
