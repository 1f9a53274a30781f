/*
 * Tells apart the messages that SkeletonTrack.Advance passes to Skeleton.Tell.
 */
namespace Engine;

internal enum SkeletonNotice
{
    Started,
    Interrupted,
    Ended,
    Disposed,
    /// <summary>
    /// Told once per round, so a looping animation repeats it.
    /// </summary>
    Completed,
    Event,
}
