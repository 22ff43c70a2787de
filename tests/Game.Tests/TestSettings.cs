// The game's state is global, so tests cannot run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
