namespace ENGINE;

/// <summary>A named thing in the scene: a place, a parent and children, and the components that make it what it is.</summary>
public sealed partial class SceneObject : ILinked
{
    static int _lastNumber;

    /// <summary>Lists to gather components in. What is pooled goes on and off all the time, so they are used again.</summary>
    static readonly Stack<List<SceneComponent>> _idleLists = [];

    internal readonly List<SceneObject> ChildList = [];
    internal readonly List<SceneComponent> ComponentList = [];
    bool _activeSelf = true, _gone;
    int _use;
    ILink? _link;
    SceneObject? _parent;
    WalkedList<SceneObject>? _children;
    WalkedList<SceneComponent>? _components;

    /// <summary>An object outside the scene: a pattern to copy from until it is brought in.</summary>
    internal SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        Number = Interlocked.Increment(ref _lastNumber);
        if (parent is null)
            return;
        _parent = parent;
        parent.ChildList.Add(this);
    }

    public string Name { get; set; }

    /// <summary>Unique to each object of a run.</summary>
    public int Number { get; }

    public string Tag { get; set; } = "";

    /// <summary>0 to 31, for this object alone.</summary>
    public int Layer { get; set; }

    public int Use => _gone ? -1 : _use;
    public ILink Link => Link<SceneObject>.Renew(ref _link, this);
    public bool IsGone => _gone;

    /// <summary>Whether the object belongs to the running scene; patterns never do.</summary>
    public bool IsInScene { get; private set; }

    /// <summary>A root with this mark stays when the scene changes.</summary>
    public bool OutlivesScenes { get; set; }

    public SceneObject? Parent => _parent;

    /// <summary>In their order. They may move away while they are walked.</summary>
    public IReadOnlyList<SceneObject> Children => _children ??= new WalkedList<SceneObject>(ChildList);
    public IReadOnlyList<SceneComponent> Components => _components ??= new WalkedList<SceneComponent>(ComponentList);

    /// <summary>Scene, ancestors and own name, joined by dots.</summary>
    public string FullPath => _parent is { } parent ? $"{parent.FullPath}.{Name}" : $"{Scenes.CurrentName}.{Name}";

    public bool ActiveSelf => _activeSelf;

    /// <summary>Its own switch and those of all above it are on.</summary>
    public bool IsActive
    {
        get
        {
            for (var part = this; part is not null; part = part._parent)
                if (!part._activeSelf)
                    return false;
            return IsInScene && !_gone;
        }
    }

    /// <summary>Creates an empty object in the running scene.</summary>
    public static SceneObject Create(string name, SceneObject? parent = null)
    {
        var part = new SceneObject(name);
        part.Enter(parent);
        return part;
    }

    /// <summary>Place among the siblings; past the end means last.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            if (_gone || !siblings.Remove(this))
                return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            _parent?.KnownRect?.MarkStale();
        }
    }

    List<SceneObject> Siblings => _parent?.ChildList ?? Scenes.RootList;

    public void SetActive(bool active)
    {
        if (_activeSelf == active)
            return;
        var was = IsActive;
        _activeSelf = active;
        _parent?.KnownRect?.MarkStale();
        if (was == IsActive)
            return;
        if (active)
            Awaken();
        else
            FallAsleep();
    }

    /// <summary>
    /// Hangs the object elsewhere; no parent means the root of the scene. Parts of a canvas keep their own scale.
    /// What comes to something destroyed is destroyed with it.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (_gone || parent == _parent || parent == this || (parent?.IsBelow(this) ?? false))
            return;
        if (parent is { IsGone: true })
        {
            Destroy();
            return;
        }
        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        var was = IsActive;
        _parent?.KnownRect?.MarkStale();
        Siblings.Remove(this);
        _parent = parent;
        Siblings.Add(this);
        MarkMoved();
        if (keepWorldPlace)
            (Position, Rotation, WorldScale) = (position, rotation, IsOnCanvas ? WorldScale : scale);
        EnterLayout(keepWorldPlace);
        if (was == IsActive)
            return;
        if (was)
            FallAsleep();
        else
            Awaken();
    }

    public bool IsBelow(SceneObject other)
    {
        for (var part = _parent; part is not null; part = part._parent)
            if (part == other)
                return true;
        return false;
    }

    /// <summary>Takes the object out of the scene at once; its last calls come at the end of the frame.</summary>
    public void Destroy()
    {
        if (_gone)
            return;
        if (IsInScene)
            Graveyard.Bury(this);
        _parent?.KnownRect?.MarkStale();
        Siblings.Remove(this);
        Vanish();
    }

    /// <summary>Destroys the object after some seconds of game time.</summary>
    public void Destroy(float seconds)
    {
        if (seconds <= 0)
            Destroy();
        else
            _ = DestroyLater(seconds);
    }

    /// <summary>The scene may end meanwhile, and the object stay.</summary>
    async Work DestroyLater(float seconds)
    {
        var self = new Link<SceneObject>(this);
        await new Lifetime(this).Seconds(seconds);
        self.Value?.Destroy();
    }

    /// <summary>Ends this use of a pooled object: kept links read as none from here on, and its waits end.</summary>
    public void EndUse()
    {
        CountUse();
        var ending = TakeList();
        Collect(ending);
        foreach (var component in ending)
            component.EndUse();
        GiveBack(ending);
    }

    void CountUse()
    {
        _use++;
        foreach (var child in ChildList)
            child.CountUse();
    }

    /// <summary>Brings the object and all below it into the running scene.</summary>
    internal void Enter(SceneObject? parent)
    {
        _parent = parent;
        Siblings.Add(this);
        EnterScene();
        MarkMoved();
        EnterLayout(keepPlace: false);
        if (parent?.IsGone ?? Scenes.IsEnding)
            Destroy();
        else if (IsActive)
            Awaken();
    }

    /// <summary>Brings several objects in together: all are created before any is switched on.</summary>
    internal static void EnterAll(IReadOnlyList<SceneObject> roots)
    {
        foreach (var root in roots)
        {
            Scenes.RootList.Add(root);
            root.EnterScene();
        }
        var waking = TakeList();
        foreach (var root in roots)
            if (root.IsActive)
                root.CollectActive(waking);
        WakeAll(waking);
        GiveBack(waking);
    }

    /// <summary>The last calls of everything below, at the end of a scene.</summary>
    internal void Leave()
    {
        Graveyard.Bury(this);
        Vanish();
    }

    void EnterScene()
    {
        IsInScene = true;
        foreach (var child in ChildList)
            child.EnterScene();
    }

    void Vanish()
    {
        _gone = true;
        foreach (var child in ChildList)
            child.Vanish();
    }

    void Awaken()
    {
        var waking = TakeList();
        CollectActive(waking);
        WakeAll(waking);
        GiveBack(waking);
    }

    static void WakeAll(List<SceneComponent> waking)
    {
        foreach (var component in waking)
            if (component.Object.IsActive)
                component.Create();
        foreach (var component in waking)
            if (component.IsCreated && component.Object.IsActive)
                component.SwitchOn();
    }

    void FallAsleep()
    {
        var sleeping = TakeList();
        Collect(sleeping);
        foreach (var component in sleeping)
            if (!component.Object.IsActive)
                component.SwitchOff();
        GiveBack(sleeping);
    }

    static List<SceneComponent> TakeList() => _idleLists.TryPop(out var list) ? list : [];

    static void GiveBack(List<SceneComponent> list)
    {
        list.Clear();
        _idleLists.Push(list);
    }

    void CollectActive(List<SceneComponent> found)
    {
        found.AddRange(ComponentList);
        foreach (var child in ChildList)
            if (child._activeSelf)
                child.CollectActive(found);
    }

    void Collect(List<SceneComponent> found)
    {
        found.AddRange(ComponentList);
        foreach (var child in ChildList)
            child.Collect(found);
    }

    public override string ToString() => Name;
}
