namespace Client.Games.GameWhacMole;

/// <summary>A player at the whack-a-mole table, with the balance from when they sat down.</summary>
/// <param name="szUserIcon">Address of the player's picture; can be empty.</param>
public sealed record PlayerData(string szNickName, string szUserIcon, long i64Gold);
