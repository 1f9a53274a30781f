namespace Client.Hall;

/// <summary>Plays one of the hall's sounds. Every view and dialog of the hall is given one.</summary>
public delegate void CallBackHallSound(HallSoundType hallSoundType);
