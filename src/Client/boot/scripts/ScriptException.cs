namespace Client.Boot.Scripts;

/// <summary>A script used something that doesn't exist or isn't allowed. The error is raised in the script.</summary>
internal sealed class ScriptException(string message) : Exception(message);
