namespace Pack.Sound;

/// <param name="Pitch">In semitones, 69 being the a of 440 Hz; none for drums.</param>
internal readonly record struct Note(float Beat, float Length, float? Pitch, float Gain, float Delay = 0);
