/*
 * Plays cutscenes that lead a camera and checks where it stands, what was logged and when the end
 * is told. Begin puts the steps of a test into the cutscene S, creates the place and returns its
 * CutsceneTree. Init with S then starts the show, because OnInitEvent is bound to StartScene in
 * the text. From there the tests run time and read Eye, Said and _told.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.CUTSCENES;
using TESTS.CONTENT;

namespace TESTS.GAME;

public class CutsceneTests : WorldTest
{
    readonly List<string> _told = [];

    CutsceneTree Begin(string steps)
    {
        GameLog.Init(GameLogType.FULL);
        // The two dollar signs leave single braces as text, and only {{steps}} is filled in.
        Written.Load($$"""
            CutsceneSO S: {rootNode: {{steps}} }
            TagSO: [TOWER, EYE]
            Template PLACE:
              /Camera: {Camera: }
              /Along: {at: 0 2 -5, VirtualCamera: {blendTime: 0} }
              /Tower: {at: 0 10 80, TagObject: {tagSO: TOWER} }
              /Other: {at: 3 0 0, Camera: {order: -1}, TagObject: {tagSO: EYE} }
              /Show: {CutsceneTree: {OnInitEvent: CutsceneTree.StartScene()} }
            """);
        var show = Asset<Template>("PLACE").Create().GetBelow<CutsceneTree>()!;
        show.OnEndEvent.Raised += () => _told.Add("back");
        World.Step();
        return show;
    }

    static Vector3 Eye => Camera.Main!.Object.Position;
    /// <summary>
    /// Keeps only log lines of one character, so a text given to DEBUG_ShowLog has to be a single
    /// letter to be seen here.
    /// </summary>
    static string Said => string.Concat(Log.Recent.Select(line => line.Text).Where(text => text.Length == 1));

    [Fact]
    public void The_camera_glides_there_and_comes_back_when_nothing_leads_it_on()
    {
        var show = Begin("[MoveCameraToObject: {targetObjectTagSO: TOWER, offset: 0 0 -10, duration: 1, stay: 1}, DEBUG_ShowLog: {text: a}, MoveCameraToObject: {targetObjectTagSO: TOWER, offset: 0, duration: 1, stay: 1}]");
        // Before Init there is nothing to play, so this must not tell an end.
        show.StartScene();
        Assert.Empty(_told);
        show.Init(Asset<CutsceneSO>("S"));
        var before = Eye;
        for (var i = 0; i < 60; i++)
        {
            World.Step();
            // The way to (0, 10, 70) is about 75 long, some 1.3 a step on average. The limit of 4
            // leaves room for a soft start and end but catches a jump.
            Assert.InRange(Vector3.Distance(before, Eye), 0, 4);
            before = Eye;
        }
        World.Run(0.05f);
        // The first move's stay of 1 s does not delay what follows it. Only after the last move
        // does the camera stay, and then it goes back.
        Assert.Equal("a", Said);
        Assert.Equal(70, Eye.Z, 0.5f);
        World.Run(1.1f);
        Assert.Equal(new Vector3(0, 10, 80), Eye);
        Assert.Empty(_told);
        World.Run(1);
        Assert.Equal((new Vector3(0, 2, -5), "back"), (Eye, Assert.Single(_told)));
    }

    [Fact]
    public void Whoever_has_seen_enough_has_the_camera_back_at_once()
    {
        var show = Begin("[MoveCameraToObject: {targetObjectTagSO: TOWER, duration: 1}, DEBUG_ShowLog: {text: a}]");
        show.Init(Asset<CutsceneSO>("S"));
        World.Run(0.5f);
        show.Stop();
        // Time runs on to show that the stopped steps neither log their "a" nor tell the end
        // again.
        World.Run(2);
        Assert.Equal((new Vector3(0, 2, -5), "back", ""), (Eye, Assert.Single(_told), Said));
    }

    [Fact]
    public void Another_camera_is_led_by_its_tag_and_one_that_isnt_there_holds_nothing_up()
    {
        var show = Begin("{tag: [MoveCameraToObject: {cameraGetType: BY_TAG, cameraTagSO: EYE, targetObjectTagSO: TOWER, offset: 0, duration: 1}], none: [MoveCameraToObject: {cameraGetType: CURRENT, targetObjectTagSO: TOWER}, DEBUG_ShowLog: {text: a}]}");
        show.Init(Asset<CutsceneSO>("S"));
        Assert.Contains("CS_Node_MoveCameraToObject: Cant find camera by CURRENT", Errors);
        // The failed move passes on at once: "a" is there before any step of the world.
        Assert.Equal("a", Said);
        World.Run(1.1f);
        var other = Scenes.FindAll<Camera>().Single(camera => camera != Camera.Main).Object;
        Assert.Equal((80, -5), (other.Position.Z, Eye.Z));
        // Destroying the show in the middle must also give back the camera it had led.
        show.Object.Destroy();
        World.Step();
        Assert.Equal(new Vector3(3, 0, 0), other.Position);
    }
}
