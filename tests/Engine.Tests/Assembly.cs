// There can be only one world at a time, so tests do not run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
