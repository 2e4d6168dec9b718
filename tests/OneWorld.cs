// There is one world in a process, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
