/*
 * Tests which thing the action key serves and when a window holds it back. Each thing's press
 * event switches on an object that starts inactive, so the active objects tell which handlers ran.
 * The first test sets a followed hero among several things, and the second puts a canvas over a
 * single one.
 */
using ENGINE;
using ENGINE.INPUT;
using GAME.PRESENTATION.CAMERAS;
using GAME.PRESENTATION.INPUT;

namespace TESTS.GAME.PRESENTATION;

public class KeyHandlerTests : SceneTest
{
    [Theory]
    [InlineData("0 0 0", 0, "Basket")]        // both are ahead: the nearer one
    [InlineData("0 0 0", 180, "Chest")]       // turned round
    [InlineData("0 0 1.5", 0, "Basket")]
    [InlineData("0 0 0", 90, "Table")]        // its edge is near, however far away its sign hangs
    [InlineData("0 0 0", 270, "Bryn")]        // she has something to tell
    public void The_key_is_for_what_the_player_faces(string at, float turn, string expected)
    {
        // The table's box spans x from 0.5 to 9.5, so its edge is half a unit from the origin
        // though its sign hangs at 5. Bryn stands 0.6 farther off than the forge in the same
        // direction, and her "nearer" value sets her before it.
        Open($$$"""
            /Eyes: {CameraController: {mainVirtCamera: /Along}, /Along: {VirtualCamera: }}
            /Hero: {at: {{{at}}}, turn: {{{turn}}}}
            /Chest: {at: 0 0 -2, KeyHandler: {OnPressEvent: /Pressed/Chest.SetActive(true)}}
            /Table: {at: 5 0 0, BoxCollider: {size: 9 1 1}, /Hint: {at: 0 2 0, KeyHandler: {OnPressEvent: /Pressed/Table.SetActive(true)}} }
            /Basket: {at: 0 0 1.8, KeyHandler: {OnPressEvent: /Pressed/Basket.SetActive(true)}}
            /Forge: {at: -1.8 0 0, KeyHandler: {OnPressEvent: /Pressed/Forge.SetActive(true)}}
            /Bryn: {at: -2.4 0 0, KeyHandler: {nearer: 0.2, OnPressEvent: /Pressed/Bryn.SetActive(true)}}
            /Pressed: {/Chest: {active: false}, /Table: {active: false}, /Basket: {active: false}, /Forge: {active: false}, /Bryn: {active: false}}
            """);
        CameraController.SetFollowTarget(Part("Hero"));
        World.Step();
        World.Step();
        Input.Tap(Key.E);
        World.Step();
        // Joins the names of all that were pressed, so a second handler answering the same key
        // would fail the test too.
        Assert.Equal(expected, string.Join(" ", new[] { "Chest", "Table", "Basket", "Forge", "Bryn" }.Where(static name => Part("Pressed").Find(name)!.IsActive)));
    }

    [Theory]
    [InlineData("takesKeys: true", false)]
    [InlineData("takesKeys: true, sharesKeys: true", true)]    // one walks about beside the bag
    public void A_click_and_a_key_for_a_thing_behind_a_window_wait_alike(string window, bool isUsed)
    {
        Open($$$"""
            /Window: {Canvas: {{{{window}}}}, /Good: {Button: }}
            /Chest: {KeyHandler: {OnPressEvent: /Used.SetActive(true)}}
            /Used: {active: false}
            """);
        World.Step();
        // Calls the handler directly, as a click would, without going through the key.
        Part("Chest").Get<KeyHandler>()!.Press();
        Assert.Equal(isUsed, Part("Used").IsActive);
        // Switched off again so that the next check sees only what the key does.
        Part("Used").SetActive(false);
        Input.Tap(Key.TAB);      // the keys are in the window now
        World.Step();
        World.Step();
        Input.Tap(Key.E);
        World.Step();
        Assert.Equal(isUsed, Part("Used").IsActive);
        // With the window gone the press must work, which matters for the row where it was held
        // back before.
        Part("Window").SetActive(false);
        Part("Chest").Get<KeyHandler>()!.Press();
        Assert.True(Part("Used").IsActive);
    }
}
