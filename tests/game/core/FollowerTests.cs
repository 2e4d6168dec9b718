using ENGINE;
using GAME.CORE.STATE;
using GAME.UTILS;

namespace TESTS.GAME.CORE;

public class FollowerTests : WorldTest
{
    sealed class Ear : Follower<Notification>
    {
        [NonSerialized] public int Heard;

        public void Init(Notification? notification) => Follow(notification);

        protected override void Listen(Notification followed) => followed.OnChangeEvent += Hear;
        protected override void Leave(Notification followed) => followed.OnChangeEvent -= Hear;

        void Hear(bool flag) => Heard++;
    }

    [Fact]
    public void A_component_hears_of_what_it_was_bound_to_last_and_only_while_it_is_switched_on()
    {
        var (first, second) = (new Notification(), new Notification());
        var ear = SceneObject.Create("Ear").Add<Ear>();
        ear.Object.SetActive(false);
        ear.Init(first);
        Heard(0);
        ear.Object.SetActive(true);
        Heard(1);
        ear.Init(second);
        Heard(2);
        ear.Object.SetActive(false);
        ear.Init(first);
        ear.Object.Destroy();
        World.Step();
        Heard(2);

        void Heard(int times)
        {
            first.Flag = second.Flag = true;
            Assert.Equal(times, ear.Heard);
        }
    }
}
