using ENGINE;
using GAME.RPG.VISUAL;

namespace GAME.UTILS;

/// <summary>Gives a body its looks, and other ones on request.</summary>
public sealed class Visual : SceneComponent
{
    /// <summary>The looks that the content has put on the body already.</summary>
    VisualObjectSO? _visualObjectSO;

    [NonSerialized] VisualObject? _GO;

    public VisualObject? GO => _GO is { IsGone: false } ? _GO : null;
    public VisualObjectSO? VisualObjectSO => _visualObjectSO;

    public void Init(VisualObjectSO so)
    {
        _GO = SceneObject.Create(so.Template, Object);
        SetLayer(_GO.Object, BodyLayer);
        _GO.Init(so);
    }

    /// <summary>Puts on other looks. Only what the content put on stays when it is asked for again.</summary>
    public void Set(VisualObjectSO so)
    {
        if (GO is not null && _visualObjectSO is not null && _visualObjectSO == so)
            return;
        Clear();
        Init(so);
    }

    public void SetIfEmpty(VisualObjectSO so)
    {
        if (GO is not null)
            return;
        Unset();
        Init(so);
    }

    public void Unset()
    {
        if (GO is not { } worn)
            return;
        worn.Dispose();
        worn.Object.Destroy();
        (_visualObjectSO, _GO) = (null, null);
    }

    /// <summary>Takes off the looks and everything else that hangs on the body.</summary>
    public void Clear()
    {
        Unset();
        foreach (var child in Object.Children.ToArray())
            child.Destroy();
    }

    public bool IsEmpty() => GO is null && _visualObjectSO is null;

    protected override void OnCreate() => _GO ??= Object.Children is [var first, ..] ? first.Get<VisualObject>() : null;

    int BodyLayer
    {
        get
        {
            var part = Object;
            while (part is { Layer: 0, Parent: { } above })
                part = above;
            return part.Layer;
        }
    }

    /// <summary>Parts of the looks that have a layer of their own keep it.</summary>
    static void SetLayer(SceneObject part, int layer)
    {
        if (part.Layer == 0)
            part.Layer = layer;
        foreach (var child in part.Children)
            SetLayer(child, layer);
    }
}
