namespace Client;

/// <summary>Stands for this assembly where its components are made known to templates.</summary>
public static class ClientAssembly;
