using ENGINE.CANVAS;
using ENGINE.INPUT;

namespace ENGINE.INSPECTOR;

/// <summary>The inspector's strip: where one looks, what is there, and the log.</summary>
sealed class Page : SceneComponent
{
    const float Width = 720, LogHeight = 250, RefreshSeconds = 0.25f;
    const int MostFound = 60;

    [NonSerialized] readonly List<(Slot Slot, InputField Field)> _values = [];
    [NonSerialized] Link<SceneObject> _part;
    [NonSerialized] Link<SceneComponent> _component;
    [NonSerialized] SceneObject _rows = null!;
    [NonSerialized] Label _answer = null!;
    [NonSerialized] string _search = "";
    [NonSerialized] double _refreshed;
    [NonSerialized] bool _isStale = true;

    protected override void OnCreate()
    {
        var strip = Blocks.Strip(Object, Width);
        Blocks.Field(strip, "Find an object or a component", text =>
        {
            (_search, _isStale) = (text.Trim(), true);
        });
        _rows = Blocks.Rows(strip, "Values");
        _answer = Blocks.Text(strip, "", Blocks.Accent, flow: TextFlow.WRAP);
        Blocks.Rows(strip, "Log", LogHeight).Add<LogRows>();
    }

    protected override void OnUpdate()
    {
        if (Input.WasPressed(PointerButton.MIDDLE) && !Canvas.IsUnderPointer)
            GoToPointer();
        _isStale |= _component.Value is { } component && _values.Count > 0 && Slot.Of(component).Count() != _values.Count;
        if (_isStale)
            Show();
        if (Time.RealNow - _refreshed < RefreshSeconds)
            return;
        _refreshed = Time.RealNow;
        foreach (var (slot, field) in _values)
            if (!field.IsEditing && slot.Text is var text && text != field.Text)
                field.SetWithoutEvent(text);
    }

    /// <summary>The middle button picks what is seen there in the world.</summary>
    void GoToPointer()
    {
        var under = new List<SceneObject>();
        WorldPointer.FindUnder(Input.PointerPosition, under);
        if (under is [var nearest, ..])
            Go(nearest);
    }

    /// <summary>Goes to an object, or to a component on it.</summary>
    void Go(SceneObject? part, SceneComponent? component = null) =>
        (_part, _component, _search, _isStale) = (part, component, "", true);

    void Show()
    {
        _isStale = false;
        _values.Clear();
        foreach (var row in _rows.Children)
            row.Destroy();
        if (_search.Length > 0)
            ShowFound();
        else if (_part.Value is { } part)
            ShowPart(part);
        else
            foreach (var root in Scenes.Roots)
                ShowWay(root, root.Name);
    }

    void ShowFound()
    {
        var left = MostFound;
        foreach (var part in Scenes.FindAll<SceneComponent>(alsoInactive: true).Select(component => component.Object).Distinct())
            if (part != Object && !part.IsBelow(Object) && left > 0 && (Matches(part.Name) || part.Components.Any(component => Matches(component.GetType().Name))))
            {
                ShowWay(part, part.FullPath);
                left--;
            }

        bool Matches(string name) => name.Contains(_search, StringComparison.OrdinalIgnoreCase);
    }

    void ShowWay(SceneObject part, string text)
    {
        if (part != Object)
            Blocks.Press(_rows, part.ActiveSelf ? text : $"{text} (off)", () => Go(part));
    }

    void ShowPart(SceneObject part)
    {
        var head = Blocks.Row(_rows);
        Blocks.Press(head, "Up", () => Go(part.Parent), 70);
        Blocks.Text(head, part.FullPath, Blocks.Accent);
        if (_component.Value is null)
            ShowValues(part, Slot.Of(part));
        foreach (var component in part.Components)
        {
            var isOpen = component == _component.Value;
            Blocks.Press(_rows, $"{(isOpen ? "–" : "+")} {component.GetType().Name} {component.Label}", () => Go(part, isOpen ? null : component));
            if (!isOpen)
                continue;
            ShowValues(part, Slot.Of(component));
            foreach (var operation in Operation.Of(component))
                ShowOperation(operation);
        }
        foreach (var child in part.Children)
            ShowWay(child, $"/{child.Name}");
    }

    void ShowValues(SceneObject part, IEnumerable<Slot> slots)
    {
        foreach (var slot in slots)
        {
            var row = Blocks.Row(_rows);
            Blocks.Text(row, slot.Name, Blocks.Faint, 210);
            var field = Blocks.Field(row, "", text =>
            {
                if (text != slot.Text)
                    Answer(slot.Change(part, text));
            });
            field.SetWithoutEvent(slot.Text);
            _values.Add((slot, field));
            if (slot.Remove is { } remove)
                Blocks.Press(row, "x", () =>
                {
                    remove();
                    _isStale = true;
                }, 34);
        }
    }

    void ShowOperation(Operation operation)
    {
        var row = Blocks.Row(_rows);
        var fields = new List<InputField>();
        Blocks.Press(row, operation.Name, () => Answer(operation.Call([.. fields.Select(field => field.Text)])), 240);
        foreach (var wanted in operation.Wanted)
            fields.Add(Blocks.Field(row, wanted, static _ => { }));
    }

    void Answer(string? text) => _answer.PlainText = text ?? "";
}
