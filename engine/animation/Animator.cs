namespace ENGINE.ANIMATION;

/// <summary>
/// Moves the parts of its object through the states of a controller. It keeps its state while it is switched off.
/// States and parameters are known by their name or by its hash, which is the same in every run.
/// </summary>
public sealed partial class Animator : SceneComponent
{
    /// <summary>Parameters and a state that every controller has.</summary>
    public const string AnimationSpeed = "AnimationSpeed", AttackSpeed = "AttackSpeed", Empty = "EMPTY";

    AnimatorController? _controller;

    /// <summary>Whether clips may move the object itself.</summary>
    bool _rootMotion;

    [NonSerialized] StateMachine? _machine;
    [NonSerialized] double[] _parameters = [];
    [NonSerialized] AnimatorLayer[] _layers = [];
    [NonSerialized] Pose[] _poses = [];
    [NonSerialized] Rig? _rig;

    public bool RootMotion { get => _rootMotion; set => _rootMotion = value; }

    /// <summary>A controller with the same states goes on where the old one stands.</summary>
    public AnimatorController? Controller
    {
        get => _controller;
        set
        {
            if (_controller == value)
                return;
            var (machine, parameters, layers) = (_machine, _parameters, _layers);
            Reset();
            (_controller, _machine, _rig, _layers) = (value, null, null, []);
            if (machine is null || Machine is not { } next)
                return;
            next.TakeOver(_parameters, machine, parameters);
            for (var i = 0; i < Math.Min(_layers.Length, layers.Length); i++)
                _layers[i].Continue(layers[i]);
        }
    }

    /// <summary>Plays a state at once, from its beginning; a loop that already plays goes on.</summary>
    public void Play(string state) => CrossFade(Hash(state), 0);
    public void Play(int state) => CrossFade(state, 0);

    /// <summary>Blends to a state; the time is a part of that state's length.</summary>
    public void CrossFade(string state, float time) => CrossFade(Hash(state), time);

    public void CrossFade(int state, float time)
    {
        _ = Machine;
        foreach (var layer in _layers)
        {
            if (StateMachine.Find(layer.States, state) is not { } found)
                continue;
            if (found != layer.Current || !layer.Loops)
                layer.Play(found, time);
            return;
        }
        Log.Error($"{_controller?.Name ?? "No controller"} has no state {NameOf(state)}", this);
    }

    public StateInfo CurrentState(int layer = 0)
    {
        if (Machine is null || layer < 0 || layer >= _layers.Length)
            return default;
        var state = _layers[layer].Current;
        var speed = SpeedOf(state);
        return new StateInfo(
            state.Source.name, state.Hash, speed > 0 ? state.Length / speed : state.Length, _layers[layer].Progress, _layers[layer].Loops);
    }

    /// <summary>Parameters, states and parts go back to their beginning.</summary>
    public void Reset()
    {
        if (_machine is not { } machine)
            return;
        _parameters = [.. machine.Defaults];
        _layers = [.. machine.Layers.Select(states => new AnimatorLayer(states, machine.Parts.Count))];
        _rig?.Show(_rig.Rest);
    }

    /// <summary>The controller made ready for this animator, at its first use.</summary>
    StateMachine? Machine
    {
        get
        {
            if (_machine is not null || _controller is null)
                return _machine;
            _machine = StateMachine.Of(_controller);
            _poses = new Pose[_machine.Parts.Count];
            Reset();
            return _machine;
        }
    }

    float SpeedOf(State state) =>
        state.Source.speed * (state.SpeedParameter < 0 ? 1 : (float)_parameters[state.SpeedParameter]);
}
