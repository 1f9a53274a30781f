namespace Client.Games.GameWhacMole;

/// <summary>Plays a sound of the whack-a-mole room.</summary>
public delegate void CallBackWhacHoleSound(WhacSoundType type);
