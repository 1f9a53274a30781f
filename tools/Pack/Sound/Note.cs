namespace Pack.Sound;

/// <param name="Pitch">Pitch in semitones; 69 is the a of 440 Hz. Null for drums.</param>
internal readonly record struct Note(float Beat, float Length, float? Pitch, float Gain, float Delay = 0);
