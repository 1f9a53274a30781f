namespace Client.Hall;

/// <summary>Plays a sound of the hall. Each view and dialog of the hall has one of these callbacks.</summary>
public delegate void CallBackHallSound(HallSoundType hallSoundType);
