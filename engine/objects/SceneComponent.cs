namespace ENGINE;

/// <summary>A piece of behaviour on a scene object. Override what it needs; only overridden updates are visited.</summary>
public abstract class SceneComponent : ILinked
{
    [NonSerialized] SceneObject _object = null!;
    [NonSerialized] bool _created, _on, _gone;
    [NonSerialized] bool _enabled = true;
    [NonSerialized] Lifetime? _active, _life;
    [NonSerialized] ILink? _link;

    [NonSerialized] internal bool Started;

    /// <summary>Where this component stands in each of the frame's call lists, or -1.</summary>
    [NonSerialized] internal readonly int[] Seats = [-1, -1, -1, -1];

    public SceneObject Object { get => _object; internal set => _object = value; }

    /// <summary>The name that tells a second component of a class from the first.</summary>
    [field: NonSerialized] public string Label { get; internal set; } = "";

    public int Use => _gone ? -1 : _object.Use;
    public ILink Link => Link<SceneComponent>.Renew(ref _link, this);
    public bool IsGone => _gone || _object.IsGone;

    /// <summary>Switched on, on an active object, and neither destroyed nor about to be.</summary>
    public bool IsLive => _on && !IsGone;

    public bool IsCreated => _created;

    /// <summary>Switched on or about to be: others may use it before, while its scene is being created.</summary>
    protected internal bool IsAwake => _enabled && _object.IsActive && !IsGone;

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            if (_created && IsAwake)
                SwitchOn();
            else if (!value)
                SwitchOff();
        }
    }

    /// <summary>Owns waits that end for good when the component is switched off. Over while it is inactive: waits are refused then.</summary>
    protected Lifetime WhileActive => _on || IsAwake ? _active ??= new Lifetime(this) : IsGone ? Lifetime.Over : Lifetime.Unborn(this);

    /// <summary>Owns waits that go on while the component is switched off, until it is destroyed or pooled.</summary>
    protected Lifetime WhileExists => _gone ? Lifetime.Over : _life ??= new Lifetime(this);

    protected virtual void OnCreate() { }
    protected virtual void OnEnable() { }
    protected virtual void OnStart() { }
    protected virtual void OnUpdate() { }
    protected virtual void OnLateUpdate() { }
    protected virtual void OnFixedUpdate() { }
    protected virtual void OnDisable() { }
    protected virtual void OnDestroy() { }

    internal static readonly Action<SceneComponent> Start = static c => c.OnStart();
    internal static readonly Action<SceneComponent> Update = static c => c.OnUpdate();
    internal static readonly Action<SceneComponent> LateUpdate = static c => c.OnLateUpdate();
    internal static readonly Action<SceneComponent> FixedUpdate = static c => c.OnFixedUpdate();

    /// <summary>Destroys this component alone; its object stays.</summary>
    public void Destroy()
    {
        if (IsGone)
            return;
        _gone = true;
        _object.Drop(this);
        Graveyard.Bury(this);
    }

    public override string ToString() => $"{GetType().Name} of {_object?.Name}";

    internal void Create()
    {
        if (_created || IsGone)
            return;
        _created = true;
        Guard.Run(this, static c => c.OnCreate());
    }

    internal void SwitchOn()
    {
        if (_on || !_enabled || IsGone)
            return;
        _on = true;
        CallLists.Enter(this);
        Guard.Run(this, static c => c.OnEnable());
    }

    internal void SwitchOff()
    {
        if (_on)
        {
            _on = false;
            CallLists.Leave(this);
            Guard.Run(this, static c => c.OnDisable());
        }
        _active?.End();
        _active = null;
    }

    /// <summary>Ends the waits of the present use, when the object goes back to its pool.</summary>
    internal void EndUse()
    {
        _active?.End();
        _active = null;
        _life?.End();
        _life = null;
    }

    /// <summary>The last calls of a destroyed component, at the end of the frame.</summary>
    internal void Finish()
    {
        SwitchOff();
        if (_created)
            Guard.Run(this, static c => c.OnDestroy());
        _created = false;
        _gone = true;
        EndUse();
    }
}
