namespace Game;

/// <summary>A plain mistake for which the program can't start, told in a sentence instead of a stack trace.</summary>
public sealed class StartException(string message) : Exception(message);
