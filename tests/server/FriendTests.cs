using ENGINE;
using GAME.CORE.SAVES;
using GAME.NET;

namespace TESTS.ONLINE;

public class FriendTests : ServerTest
{
    static ServerProfile Record => PlayerData.Data.ServerProfile;

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void Whoever_is_there_can_be_listed_as_a_friend_and_taken_off_again(ServerType door)
    {
        Meet("O'Bo");
        Play("ada", door);
        Assert.Equal((true, false), (Answer(NetworkSystem.AddFriend("O'Bo")), Answer(NetworkSystem.AddFriend("nobody"))));
        Assert.True(Answer(NetworkSystem.AddFriend("O'Bo")));

        var listed = Answer(NetworkSystem.GetFriends())!;
        Assert.Equal(["O'Bo"], listed.Items.Select(static friend => friend.Nickname));
        Assert.True(Answer(NetworkSystem.RemoveFriend("O'Bo")));
        Assert.False(Answer(NetworkSystem.RemoveFriend("O'Bo")));
        Assert.Empty(Answer(NetworkSystem.GetFriends())!.Items);

        Stop();
        Assert.Null(Answer(NetworkSystem.GetFriends()));
        Assert.Null(Answer(NetworkSystem.GetChatMessages(new(App.Product, default, default))));
        Assert.False(Answer(NetworkSystem.SendChatMessage(new("ada", "ada", "Hello?", default, "", ""))));
    }

    [Theory]
    [InlineData(ServerType.TCP)]
    [InlineData(ServerType.HTTP)]
    public void What_one_says_reaches_all_and_a_whisper_one_alone(ServerType door)
    {
        var bo = Meet("bo");
        Meet("cleo");
        Play("ada", door);
        Assert.True(Answer(NetworkSystem.SendChatMessage(new("ada", "Ada", "It's 'me'; <b>--", NetworkSystem.ServerTime, "", ""))));
        Say(bo, "ada", "psst");
        Say(bo, "cleo", "not for ada");

        var heard = Answer(NetworkSystem.GetChatMessages(new(App.Product, default, default)))!.items;
        Assert.Equal([("Ada", "It's 'me'; <b>--"), ("bo", "psst")], heard.Select(static line => (line.nickName!, line.text!)));
        Assert.All(heard, line => Assert.InRange(line.time, Server.Now.AddMinutes(-1), Server.Now));
        Assert.Equal(2, Answer(NetworkSystem.GetChatMessages(new(App.Product, heard[0].time.AddSeconds(-1), default)))!.items.Count);
    }

    [Fact]
    public void A_list_of_friends_has_each_once_and_forgets_nobody_by_itself()
    {
        var (own, other) = (new NetworkFriends(), new NetworkFriends());
        own.Add(new() { ID = "ada", Nickname = "Ada", Data = "seen" });
        own.Add(new() { ID = "bo", Nickname = "Bo" });
        other.Add(new() { ID = "cleo", Nickname = "Cleo" });
        other.Add(new() { ID = "ada", Nickname = "Ada the Great" });
        own.UpdateFriends(other);
        Assert.Equal([("ada", "Ada the Great", "seen"), ("bo", "Bo", null), ("cleo", "Cleo", null)], own.Items.Select(static friend => (friend.ID!, friend.Nickname!, friend.Data)));
        own.Remove(new() { ID = "bo" });
        own.Remove(new() { ID = "nobody" });
        Assert.Equal(["ada", "cleo"], own.Items.Select(static friend => friend.ID));
    }

    void Stop() => Task.Run(async () => await Server.DisposeAsync()).Wait();

    /// <summary>Somebody who plays elsewhere.</summary>
    Visitor Meet(string name) => Task.Run(() => Visitor.Register(Server, name)).Result;

    void Play(string name, ServerType door)
    {
        Enter(door);
        Assert.True(Answer(NetworkSystem.CheckConnection()));
        var profile = new PlayerProfile(name, name, "secret", null);
        Assert.True(Answer(NetworkSystem.RegisterPlayerProfile(profile)));
        Record.SetFromProfile(profile);
        Record.isServerSynchronized = true;
    }

    static void Say(Visitor who, string to, string text) =>
        Task.Run(() => who.Say("SEND_CHAT_MESSAGE", JSONSerializator.SerializeData(new ChatMessage(who.Name, who.Name, text, default, to, to)))).Wait();
}
