using ENGINE;
using ENGINE.DRAWING;
using ENGINE.GRAPHS;

namespace GAME.CUTSCENES;

/// <summary>Says a line in the log. Nothing follows it.</summary>
public sealed class CS_Node_DEBUG_ShowLog : CutsceneNodeSO
{
    string _text = "";

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => "Show log";
    public override void Execute() => GameLog.Log(_text);
}

/// <summary>Glides with a camera until something tagged is in view, goes on from there, and at last gives the camera back.</summary>
public sealed class CS_Node_MoveCameraToObject : CutsceneNodeSO
{
    public enum CameraGetType { MAIN, CURRENT, BY_TAG }

    CameraGetType _cameraGetType;

    /// <summary>For BY_TAG.</summary>
    TagSO? _cameraTagSO;
    TagSO _targetObjectTagSO = null!;

    /// <summary>From the object, as that is turned; at 0 the camera takes its place and looks where it looks.</summary>
    Vector3 _offset = new(0, 2, -6);

    /// <summary>Seconds on the way, and there. A later step takes the camera over before that.</summary>
    float _duration = 2.5f;
    float _stay = 1.5f;

    [NonSerialized] Link<SceneObject> _camera;

    public override string Title => "Move camera to object";

    public override void Init(CutsceneSO parent)
    {
        base.Init(parent);
        _camera = _cameraGetType switch
        {
            CameraGetType.MAIN => Camera.Main?.Object,
            CameraGetType.CURRENT => Camera.Current?.Object,
            CameraGetType.BY_TAG => _cameraTagSO?.FindFirstOneOfType<SceneObject>(),
            _ => null,
        };
        if (_camera.Value is null)
            GameLog.LogError($"CS_Node_MoveCameraToObject: Cant find camera by {_cameraGetType}");
    }

    public override void Execute()
    {
        if (_camera.Value is { } camera && _targetObjectTagSO.FindFirstOneOfType<SceneObject>() is { } target)
            _ = Move(CameraGuide.Of(camera), ViewOf(target));
        else
        {
            GameLog.LogError($"CS_Node_MoveCameraToObject: nothing to be seen that has the tag {_targetObjectTagSO.ID}");
            ExecuteNext();
        }
    }

    async Work Move(CameraGuide guide, SceneObject view)
    {
        var life = Life.Child();
        var way = guide.GoTo(view, _duration);
        life.OnEnd(() =>
        {
            view.Destroy();
            if (guide.End(way))
                Data.Get<CutsceneTree>(StructureKey.CUTSCENE_TREE)?.OnEndEvent.Invoke();
        });
        await life.Seconds(_duration);
        Enter(static node => node.ExecuteNext());
        await life.Seconds(_stay);
        life.End();
    }

    SceneObject ViewOf(SceneObject target)
    {
        var view = SceneObject.Create("View", target);
        view.LocalPosition = _offset;
        if (_offset != Vector3.Zero)
            view.LookAt(target.Position);
        return view;
    }
}
