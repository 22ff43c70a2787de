// Game.Current is a single static instance, so tests must not run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
