using Engine;

namespace Client.Games.GameWhacMole;

/// <summary>Runs the routines of all counts.</summary>
public sealed class CountTimeHolon : Component;
