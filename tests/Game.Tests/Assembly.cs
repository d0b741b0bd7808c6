// One world lives at a time: tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
