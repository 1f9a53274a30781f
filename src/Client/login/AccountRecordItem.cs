namespace Client.Login;

/// <summary>A remembered account, which can log on without typing the password.</summary>
/// <param name="Password">MD5 digest of the password, as the login server returned it.</param>
public sealed record AccountRecordItem(string Account, string Password);
