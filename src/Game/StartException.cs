namespace Game;

/// <summary>A mistake that prevents the start, such as a wrong option. The player sees the message without a stack trace.</summary>
public sealed class StartException(string message) : Exception(message);
