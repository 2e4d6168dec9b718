using GAME.CORE.SAVES;
using GAME.NET;

namespace TESTS.ONLINE;

public class AccountTests : ServerTest
{
    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void Whoever_registers_logs_in_again_and_has_the_game_back(ServerType door)
    {
        Enter(door);
        Assert.True(Answer(NetworkSystem.CheckConnection()));
        var ada = new PlayerProfile("ada@far.camp", "O'Ada", "it's secret", null);

        Assert.True(Answer(NetworkSystem.RegisterPlayerProfile(ada)));
        Assert.False(Answer(NetworkSystem.RegisterPlayerProfile(new PlayerProfile("ada@far.camp", "Eve", "mine", null))));
        PlayerData.Data.ServerProfile.SetFromProfile(ada);
        PlayerData.Data.SetValue("POWER", 3);
        Assert.True(Answer(NetworkSystem.SavePlayerProfile()));

        var other = new PlayerProfile("ada@far.camp", "", "it's secret", null);
        Assert.False(Answer(NetworkSystem.Login(new PlayerProfile("ada@far.camp", "", "its secret", null))));
        Assert.True(Answer(NetworkSystem.Login(other)));
        Assert.DoesNotContain("secret", other.password);
        PlayerData.Data.ServerProfile.SetFromProfile(other);
        var loaded = Answer(NetworkSystem.LoadPlayerProfile())!;

        Assert.Equal(("O'Ada", other.password, "CLIENT"), (loaded.name, loaded.password, loaded.role));
        var save = CloudSave.Open(loaded.base64data)!;
        Assert.Equal((3, ""), (save.GetValue<int>("POWER"), save.ServerProfile.password ?? ""));
    }
}
