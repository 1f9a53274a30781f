using Engine;

namespace Client.Games.GameWhacMole;

/// <summary>Component whose coroutines run the counters.</summary>
public sealed class CountTimeHolon : Component;
