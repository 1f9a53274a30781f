namespace Engine;

/// <summary>A file in a bundle is missing or damaged. The message names it.</summary>
public sealed class AssetException(string message, Exception? cause = null) : Exception(message, cause);
