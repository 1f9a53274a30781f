namespace Client.Games.GameWhacMole;

/// <summary>Somebody at the table, as he sat down.</summary>
/// <param name="szUserIcon">The address of his head picture; may be empty.</param>
public sealed record PlayerData(string szNickName, string szUserIcon, long i64Gold);
