// All tests share the one scene, so they can't run at the same time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
