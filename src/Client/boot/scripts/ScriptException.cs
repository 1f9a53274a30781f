namespace Client.Boot.Scripts;

/// <summary>A script asks for something that there is not, or that it may not have.</summary>
internal sealed class ScriptException(string message) : Exception(message);
