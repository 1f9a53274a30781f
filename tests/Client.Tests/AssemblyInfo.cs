// All tests share the static scene, so they can't run in parallel.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
