using ENGINE;
using GAME.PRESENTATION.UI;

namespace TESTS.GAME.PRESENTATION;

public class TweenAnimationTests : SceneTest
{
    int _begins, _ends;

    TweenAnimation Start(string fields)
    {
        Open($$"""
            /Canvas:
              Canvas:
              /Card: {size: 100, at: 10 0, CanvasGroup: , TweenAnimation: {{fields}} }
            """);
        var animation = The<TweenAnimation>();
        animation.OnBeginEvent.Raised += () => _begins++;
        animation.OnEndEvent.Raised += () => _ends++;
        return animation;
    }

    const string Grow = "{animationSO: {Scale: {endScale: 2}}}", Slide = "{animationSO: {AnchorMove: {position: 0 50 0, positionType: FROM_POSITION}}}";

    [Theory]
    [InlineData("AWAIT", 2)]
    [InlineData("NOT_AWAIT", 1)]
    public void Steps_follow_each_other_or_run_together(string type, float seconds)
    {
        Start($"{{animations: [{Slide.Replace("{ani", $"{{invokeType: {type}, ani")}, {Grow}]}}").Invoke(false);
        World.Run(seconds - 0.1f);
        Assert.Equal((1, 0), (_begins, _ends));
        World.Run(0.2f);
        Assert.Equal((1, 1), (_begins, _ends));
        var card = The<TweenAnimation>().Object;
        Assert.Equal((2, 10), (card.LocalScale.X, card.Rect.AnchoredPosition.X));
        Assert.InRange(card.Rect.AnchoredPosition.Y, 48, 50);
    }

    [Fact]
    public void Each_pass_begins_at_the_first_pose_and_the_end_is_told_once()
    {
        Start($"{{repeatType: REPEAT_TIME, repeatCount: 3, animations: {Slide}}}").Invoke(false);
        World.Run(3.5f);
        Assert.Equal((3, 1), (_begins, _ends));
        Assert.Equal(new Vector2(10, 50), The<TweenAnimation>().Object.Rect.AnchoredPosition);
    }

    [Fact]
    public void What_was_stopped_does_nothing_more_even_when_it_is_played_again()
    {
        var animation = Start($"{{repeatType: REPEAT_ALWAYS, animations: [{{animationSO: {{Delay: {{delay: 500}}}}, OnEndEvent: this.LocalAngles(0 0 9)}}, {Grow}]}}");
        animation.Invoke(false);
        World.Run(0.1f);
        animation.Stop(true);
        World.Run(0.5f);
        Assert.Equal(Vector3.Zero, animation.Object.Angles);
        animation.Invoke(false);
        World.Run(3.2f);
        Assert.Equal((4, 0), (_begins, _ends));
        animation.InvokeWithDelay(1);
        animation.Object.SetActive(false);
        World.Run(2);
        Assert.Equal((4, 0), (_begins, _ends));
    }

    [Fact]
    public void Endless_passes_without_a_wait_take_a_frame_each()
    {
        Start("{repeatType: REPEAT_ALWAYS}").Invoke(false);
        for (var i = 0; i < 5; i++)
            World.Step();
        Assert.InRange(_begins, 5, 6);
    }
}
