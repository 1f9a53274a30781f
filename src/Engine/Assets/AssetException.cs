namespace Engine;

/// <summary>Something in a bundle is missing or damaged; the message names it.</summary>
public sealed class AssetException(string message, Exception? cause = null) : Exception(message, cause);
