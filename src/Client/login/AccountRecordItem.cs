namespace Client.Login;

/// <summary>An account that can log on without asking for its password.</summary>
/// <param name="Password">Its digest, as the login server returned it.</param>
public sealed record AccountRecordItem(string Account, string Password);
