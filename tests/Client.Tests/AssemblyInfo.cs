// One game has one scene.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
