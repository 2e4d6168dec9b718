/*
 * Turns the written steps of one graph into linked GraphNode objects. Read makes the root, then
 * ReadSteps walks the entries: a step becomes a node, which the Filler fills, and is noted at the
 * spots where it is to hang. Hang joins parents and children only after all steps are read, so a
 * step can name a node written further down. Last come the search for circles and the measuring.
 * Nodes, names and spots gather in fields that are never cleared, so a reader serves one graph.
 * Mistakes are reported through the Filler, mostly without stopping.
 */
using ENGINE.GRAPHS;

namespace ENGINE.CONTENT;

/// <summary>Reads the steps of a graph and hangs its nodes together.</summary>
sealed class GraphReader(Filler filler, Thing thing, Type nodeType)
{
    const int MostNodes = 5000;

    readonly Family _family = Family.Of(nodeType);
    /// <summary>
    /// Holds given names and made-up guids alike. The root enters before any step is read, so this
    /// is not empty in ReadSteps.
    /// </summary>
    readonly Dictionary<string, GraphNode> _byName = [];
    readonly Dictionary<GraphNode, Entry> _written = new(ReferenceEqualityComparer.Instance);
    readonly List<Spot> _spots = [];

    /// <summary>A place where nodes hang: below a node, or one of its choices.</summary>
    sealed class Spot(GraphNode owner, Entry written, string choice, bool isMissing)
    {
        public GraphNode Owner => owner;
        public Entry Written => written;
        public string Choice => choice;
        public bool IsMissing => isMissing;
        /// <summary>
        /// An entry without a node is a step that only names one; Hang looks the name up.
        /// </summary>
        public List<(GraphNode? Node, Entry Written)> Hanging { get; } = [];
    }

    /// <summary>
    /// Gives null if there is no root class, if the nodes form a circle or if they are too many.
    /// Other mistakes are reported, but the graph is still returned.
    /// </summary>
    public GraphNode? Read(Entry steps)
    {
        if (Root(steps) is not { } root)
        {
            filler.Problem(steps, $"no class of {nodeType.Name} is marked as the root of its graphs");
            return null;
        }
        var top = SpotOf(root, steps);
        // A map whose first key is no node class is taken as several lists of steps, which all
        // begin right below the root. Anything else is one run of steps.
        if (steps is { Kind: EntryKind.MAP, Items.Count: > 0 } && _family.Find(Head.Read(steps.Items[0].Key).Class).Type is null)
            foreach (var list in steps.Items)
                ReadSteps(list, [top]);
        else
            ReadSteps(steps, [top]);
        for (var i = 0; i < _spots.Count; i++)
            Hang(_spots[i]);
        // The order matters: SizeOf would never come back from a circle, so FindCircle must rule
        // that out first.
        return FindCircle(root, []) || IsTooLarge(root) ? null : root;
    }

    /// <summary>Reads steps that begin at some places, and gives the places where the next one would hang.</summary>
    List<Spot> ReadSteps(Entry steps, List<Spot> at)
    {
        if (steps.Kind == EntryKind.EMPTY)
            filler.Problem(steps, $"{steps.Key} has no steps: write [] if nothing is to happen");
        foreach (var step in steps.Kind switch { EntryKind.LIST => steps.Items, EntryKind.EMPTY => [], _ => [steps] })
        {
            if (at.Count == 0)
            {
                filler.Problem(step, "nothing can follow a jump, an end or the name of a node");
                // This spot is not added to _spots, so nothing is hung from it. It only lets the
                // remaining steps be read and their own mistakes be found.
                at = [new Spot(_byName.First().Value, step, "", false)];
            }
            var node = step.Kind == EntryKind.WORD ? null : ReadNode(step);
            if (node is null && step.Kind != EntryKind.WORD)
                continue;
            // The same node goes to each spot, so after a choice it can get several parents and
            // the graph need not be a tree.
            foreach (var spot in at)
                spot.Hanging.Add((node, step));
            if (_family.IsNested)
                ReadChildren(node, step);
            else
                at = node is null ? [] : Follow(node, step, at);
        }
        return at;
    }

    /// <summary>Reads a step's branches and says where the next step hangs.</summary>
    List<Spot> Follow(GraphNode node, Entry step, List<Spot> at)
    {
        var branches = BranchesOf(node, step);
        switch (node.Flow)
        {
            case NodeFlow.PASSED_OVER or NodeFlow.END:
                if (branches.Count > 0)
                    filler.Problem(branches[0], $"{step.Items[0].Key} never runs what hangs below it");
                // A node that is passed over leaves the spots as they were, so the next step hangs
                // beside it, not below it.
                return node.Flow == NodeFlow.END ? [] : at;
            case NodeFlow.ALL:
                var below = SpotOf(node, step);
                // Where the branches end is ignored: the next step hangs below this node too,
                // after the branches.
                foreach (var branch in branches)
                    ReadSteps(branch, [below]);
                return [below];
            case var _ when branches.Count == 0:
                return at;
            default:
                // The next step hangs wherever a choice ends. With yes: [A], no branch for no, and
                // then B, where A has flow ALL, B hangs below A and also directly at the choice
                // no.
                return [.. ChoicesOf(node, step, branches).SelectMany(choice => choice.Branch is { } branch ? ReadSteps(branch, [choice.Spot]) : [choice.Spot])];
        }
    }

    /// <summary>In a nested graph a list holds the children of the node above it.</summary>
    void ReadChildren(GraphNode? node, Entry step)
    {
        if (node is null)
            return;
        var branches = BranchesOf(node, step);
        if (node.Flow == NodeFlow.YES_NO)
        {
            foreach (var (spot, branch) in ChoicesOf(node, step, branches))
                if (branch is not null)
                    ReadSteps(branch, [spot]);
            return;
        }
        var below = SpotOf(node, step);
        // The node's own line holds children here instead of fields, which is why ReadNode doesn't
        // fill fields from it.
        if (step.Items[0].Kind == EntryKind.LIST)
            ReadSteps(step.Items[0], [below]);
        foreach (var branch in branches)
            ReadSteps(branch, [below]);
    }

    /// <summary>What stands below a step, if that fits what the step does with it.</summary>
    List<Entry> BranchesOf(GraphNode node, Entry step)
    {
        // The first item of the map is the node itself; the keys beside it are its branches.
        var branches = step.Items.Skip(1).ToList();
        if (node.Flow == NodeFlow.ALL && branches.Find(IsAnswer) is { } answer)
            filler.Problem(answer, $"{step.Items[0].Key} does not choose: it would run {answer.Key} each time");
        if (node.Flow == NodeFlow.YES_NO && branches.Count == 0)
            filler.Problem(step, $"{step.Items[0].Key} chooses: write yes or no below it");
        if (node.Flow == NodeFlow.CHOICE && branches.Count == 0)
            filler.Problem(step, $"{step.Items[0].Key} chooses: write its branches below it");
        return branches;
    }

    static bool IsAnswer(Entry branch) => branch.Key is "yes" or "no";

    List<(Spot Spot, Entry? Branch)> ChoicesOf(GraphNode node, Entry step, List<Entry> branches)
    {
        if (node.Flow == NodeFlow.CHOICE)
            return [.. branches.Select(branch => (SpotOf(node, branch, branch.Key), (Entry?)branch))];
        foreach (var branch in branches)
            if (!IsAnswer(branch))
                filler.Problem(branch, $"{step.Items[0].Key} has yes and no, not {branch.Key}");
        // Both spots are made even if a branch is not written, and yes comes first, so the
        // children keep their numbers: yes is 0 and no is 1.
        return [.. new[] { "yes", "no" }.Select(name =>
        {
            var branch = branches.Find(branch => branch.Key == name);
            return (SpotOf(node, branch ?? step, name, branch is null), branch);
        })];
    }

    /// <summary>
    /// Hang goes through the spots in the order in which they are made here, so this order also
    /// decides the order of an owner's children.
    /// </summary>
    Spot SpotOf(GraphNode owner, Entry written, string choice = "", bool isMissing = false)
    {
        var spot = new Spot(owner, written, choice, isMissing);
        _spots.Add(spot);
        return spot;
    }

    GraphNode? ReadNode(Entry step)
    {
        if (step.Kind != EntryKind.MAP || step.Items is not [var line, ..])
        {
            filler.Problem(step, $"a step is written as its class and a colon, not as {step.Shown}");
            return null;
        }
        var head = Head.Read(line.Key);
        var (type, wrapper) = _family.Find(head.Class, step.Items.Exists(IsAnswer));
        if (type is null)
        {
            filler.Problem(line, $"there is no node {head.Class}{Closest.Relatives(head.Class, _family.Names)}");
            return null;
        }
        // A field beside the node's line, rather than below it, would otherwise be read as a
        // branch.
        if (step.Items.Find(branch => branch != line && Fields.Of(type)[branch.Key] is not null) is { } field)
        {
            filler.Problem(field, $"{field.Key} is a field of {head.Class}: set it in deeper than that");
            return null;
        }
        var node = Make(wrapper?.Node ?? type, head.Name, line);
        if (head.Name.Length == 0 && Fields.Of(type).NeedsName)
            filler.Problem(line, $"{head.Class} needs a name, which saves remember: {line.Key} cleared:");
        filler.FillNode(node, ChildrenOf(step), () =>
        {
            var (target, lines) = ((object)node, line);
            if (wrapper is not null)
            {
                // With a wrapper, the node in the graph is the wrapper's, and the class that the
                // step names is made as an object in its field. The lines are then split: the
                // wrapper's own go to the node, the rest to that object.
                wrapper.Field.Info.SetValue(node, target = filler.Make(type, line));
                lines = line.With(item => !wrapper.IsItsOwn(item));
                if (lines.Items.Count < line.Items.Count)
                    filler.FillFields(node, line.With(wrapper.IsItsOwn), isOver: false);
            }
            var isOver = false;
            // The first body of the pattern's chain fills the fresh object and later ones go over
            // it, as do the step's own lines at the end. Without a pattern, isOver stays false and
            // the own lines fill it directly.
            if (head.From.Length > 0 && Loading.Current!.Things.FindForCopy(type, head.From, line) is { } pattern)
                foreach (var taken in Loading.Current!.Things.ChainOf(pattern))
                {
                    filler.FillFields(target, taken.Body, isOver);
                    isOver = true;
                }
            if (!(_family.IsNested && line.Kind == EntryKind.LIST))
                filler.FillFields(target, lines, isOver);
        });
        return node;
    }

    /// <summary>What a step's fields can call its children: by their branches, in a nested graph by their own names too.</summary>
    IEnumerable<string> ChildrenOf(Entry step)
    {
        if (!_family.IsNested)
            return step.Items.Skip(1).Select(branch => branch.Key);
        // The names must come in the order in which ReadChildren hangs the children, since the
        // Filler turns a name into its index. A child without a name goes by its list's key if it
        // is the first there, otherwise by its word.
        return step.Items.Where(list => list.Kind == EntryKind.LIST).SelectMany(list => list.Items.Select((child, i) =>
            child.Items is [var line, ..] && Head.Read(line.Key).Name is { Length: > 0 } name ? name : i == 0 ? list.Key : child.Word));
    }

    GraphNode Make(Type type, string name, Entry line)
    {
        var node = (GraphNode)filler.Make(type, line);
        // The guid must be final before FillNode, which builds the names of assets in place from
        // it.
        node.guid = name.Length > 0 ? name : $"{Path.GetFileName(line.File)}:{line.Line}";
        if (name.Length > 0 && _byName.ContainsKey(name))
            filler.Problem(line, $"there is a node {name} already");
        if (name.Length > 0)
            Loading.Current!.Jumps.Add(thing, name);
        // Nodes can share a line, as a group does with what it was made for. If a.yaml:7 is taken,
        // the next becomes a.yaml:7.2, then a.yaml:7.3. A repeated name is reported above and gets
        // such a guid too.
        for (var i = 2; !_byName.TryAdd(node.guid, node); i++)
            node.guid = $"{Path.GetFileName(line.File)}:{line.Line}.{i}";
        _written[node] = line;
        return node;
    }

    GraphNode? Root(Entry line) => _family.Root is { } type ? Make(type, "", line) : null;

    void Hang(Spot spot)
    {
        var nodes = new List<GraphNode>();
        // By now all steps are read, so an unknown word is a real mistake; if it is a node class,
        // only the colon was forgotten.
        foreach (var (node, written) in spot.Hanging)
            if ((node ?? _byName.GetValueOrDefault(written.Word)) is { } known)
                nodes.Add(known);
            else
                filler.Problem(written, _family.Find(written.Word).Type is null
                    ? $"there is no node {written.Word}{Closest.Hint(written.Word, _byName.Keys)}"
                    : $"a colon makes a node: write {written.Word}:");
        if (spot.Choice.Length > 0)
        {
            if (nodes.Count == 0 && (spot.IsMissing || _family.IsNested))
                filler.Problem(spot.Written, $"{spot.Choice} is missing, and nothing follows: write {spot.Choice}{(_family.IsNested ? " and a node" : ": [] if nothing is to happen")}");
            if (nodes.Count > 1 && _family.IsNested)
                filler.Problem(spot.Written, $"{spot.Choice} takes one node");
            // A choice must take up exactly one child, or the numbers of the later choices would
            // shift. None or several nodes are therefore put under a new node of the root's class,
            // which stays empty for a branch written as [].
            if (nodes.Count != 1 && Root(spot.Written) is { } group)
            {
                foreach (var node in nodes)
                    group.TryAdd(node);
                nodes = [group];
            }
        }
        foreach (var node in nodes)
            if (!spot.Owner.TryAdd(node))
                filler.Problem(_written[node], $"{_written[spot.Owner].Key} has no place for this node{(spot.Owner.ChildCount > 0 ? ": it holds one already" : "")}");
    }

    bool FindCircle(GraphNode node, Dictionary<GraphNode, bool> seen)
    {
        // False marks a node on the path being walked, true one that is done. Meeting false again
        // is a circle, as in A to B to A; meeting true is only a node shared by several choices.
        if (seen.TryGetValue(node, out var isDone))
        {
            if (!isDone)
                filler.Problem(_written[node], $"{_written[node].Key} leads back to itself: jump there instead");
            return !isDone;
        }
        seen[node] = false;
        for (var i = 0; i < node.ChildCount; i++)
            if (FindCircle(node.ChildAt(i), seen))
                return true;
        seen[node] = true;
        return false;
    }

    /// <summary>What follows several choices is copied for each of them when the graph runs.</summary>
    bool IsTooLarge(GraphNode root)
    {
        // A shared node counts once for each way that leads to it, though its size is worked out
        // once. Eleven yes/no steps in a row and one last node come to 4095, twelve to 8191, which
        // is over the limit.
        var sizes = new Dictionary<GraphNode, long>();
        var isTooLarge = SizeOf(root) > MostNodes;
        if (isTooLarge)
            filler.Problem(_written[root], $"choices after choices copy these steps to more than {MostNodes} nodes: jump, or use a graph within");
        return isTooLarge;

        long SizeOf(GraphNode node)
        {
            if (sizes.TryGetValue(node, out var known))
                return known;
            var size = 1L;
            // Stopping past the limit keeps sizes from doubling on and overflowing; beyond it the
            // number is no longer exact, only too large.
            for (var i = 0; i < node.ChildCount && size <= MostNodes; i++)
                size += SizeOf(node.ChildAt(i));
            return sizes[node] = size;
        }
    }
}
