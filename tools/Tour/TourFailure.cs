namespace Tour;

/// <summary>A step of a tour that failed. The message says what was found instead.</summary>
internal sealed class TourFailure(string why) : Exception(why);
