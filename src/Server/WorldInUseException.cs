namespace Server;

/// <summary>Another process plays with the same accounts.</summary>
public sealed class WorldInUseException(string file, Exception cause) : IOException($"\"{file}\" is in use", cause);
