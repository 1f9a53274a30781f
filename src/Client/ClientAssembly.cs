namespace Client;

/// <summary>Identifies this assembly, so that templates can use its components.</summary>
public static class ClientAssembly;
