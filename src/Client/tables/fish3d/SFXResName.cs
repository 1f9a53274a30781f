namespace Client.Tables.Fish3D;

/// <summary>Sound files of the 3D room and their lengths in seconds.</summary>
public static class SFXResName
{
    public static readonly string[] Music_Game = ["music.mp3"];
    public static readonly float[] Music_Game_Time = [84.912f];

    /// <summary>Effect 6 uses the file of effect 4.</summary>
    public static readonly string[] FishGame_Effect = [.. Enumerable.Range(1, 36).Select(n => $"{(n == 6 ? 4 : n)}.mp3")];

    // Voices of caught fish, by kind.
    public static readonly string[] FishGame_Fishd = ByKind(96, "", new()
    {
        [15] = "sfx_death_15.mp3",
        [16] = "sfx_death_16.mp3",
        [17] = "sfx_death_17.mp3",
        [18] = "sfx_death_18.mp3",
        [19] = "sfx_death_19.mp3",
        [34] = "sfx_death_20.mp3",
        [35] = "sfx_death_21.mp3",
        [36] = "sfx_death_22.mp3",
        [66] = "sfx_death_66.mp3",
        [69] = "sfx_death_69.mp3",
        [70] = "sfx_death_70.mp3",
    });

    public static readonly float[] FishGame_Fishd_Time = ByKind(108, 0f, new()
    {
        [15] = 2.194f, [16] = 1.828f, [17] = 1.828f, [18] = 2.925f, [19] = 2.142f, [34] = 2.115f, [35] = 2.351f,
        [36] = 1.802f, [41] = 1.802f, [48] = 1.802f, [66] = 1.116f, [69] = 1.8f, [70] = 1.836f,
    });

    /// <summary>Voice of a caught fish, or null if its kind has none.</summary>
    public static (string File, float Seconds)? Voice(int kind) =>
        kind >= 0 && kind < FishGame_Fishd.Length && FishGame_Fishd[kind] != "" ? (FishGame_Fishd[kind], FishGame_Fishd_Time[kind]) : null;

    private static T[] ByKind<T>(int kinds, T none, Dictionary<int, T> known) =>
        [.. Enumerable.Range(0, kinds).Select(kind => known.GetValueOrDefault(kind, none))];
}
