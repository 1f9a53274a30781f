namespace Client.Games.GameWhacMole;

/// <summary>Plays a sound of the room.</summary>
public delegate void CallBackWhacHoleSound(WhacSoundType type);
