namespace ENGINE.CANVAS;

/// <summary>What goes along with the pointer, or with the keys, from where it is taken to where it is let go.</summary>
sealed class Drag(PointerEvent pointer)
{
    readonly List<Link<SceneObject>> _parts = [];

    public bool IsOn => _parts.Count > 0;

    public void Begin(SceneObject part)
    {
        (pointer.Dragged, pointer.IsCancelled) = (part, false);
        for (var next = part; next is not null; next = pointer.IsPassedOn ? PointerEvent.Above<IDragBegin>(next.Parent) : null)
        {
            pointer.IsPassedOn = false;
            _parts.Add(next);
            pointer.Tell<IDragBegin>(next, static (part, pointer) => part.OnDragBegin(pointer));
        }
    }

    public void Move()
    {
        for (var i = 0; i < _parts.Count; i++)
            pointer.Tell<IDrag>(_parts[i], static (part, pointer) => part.OnDrag(pointer));
    }

    public void End(bool isCancelled)
    {
        pointer.IsCancelled = isCancelled || pointer.Dragged is null;
        if (!pointer.IsCancelled)
            pointer.Tell<IDrop>(PointerEvent.Above<IDrop>(pointer.Top), static (part, pointer) => part.OnDrop(pointer));
        for (var i = 0; i < _parts.Count; i++)
            pointer.Tell<IDragEnd>(_parts[i], static (part, pointer) => part.OnDragEnd(pointer));
        Forget();
    }

    public void Forget()
    {
        _parts.Clear();
        pointer.Dragged = null;
    }
}
