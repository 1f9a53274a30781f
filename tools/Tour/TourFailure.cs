namespace Tour;

/// <summary>A step that did not come about; the message says what was found instead.</summary>
internal sealed class TourFailure(string why) : Exception(why);
