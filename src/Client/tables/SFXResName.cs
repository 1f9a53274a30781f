namespace Client.Tables;

/// <summary>Sound files of the 2D room and their lengths in seconds. Random voices with length 0 are skipped.</summary>
public static class SFXResName
{
    /// <summary>Music by number of the background, starting with 1.</summary>
    public static readonly string[] Music_Game = ["fishbg_music4.mp3", "fishbg_music1.mp3", "fishbg_music2.mp3", "fishbg_music3.mp3", "bgm_bossscene.mp3"];
    public static readonly float[] Music_Game_Time = [28, 58, 51];

    public static readonly string[] BossSceneFishGame_Effect = [.. Enumerable.Range(1, 11).Select(static n => $"m{n}.mp3")];
    public static readonly float[] FishBossSceneGame_FishTime = [.. Enumerable.Repeat(2f, 11)];

    /// <summary>Effect 6 uses the file of effect 4.</summary>
    public static readonly string[] FishGame_Effect = [.. Enumerable.Range(1, 38).Select(static n => $"{(n == 6 ? 4 : n)}.mp3")];
    public static readonly float[] FishGame_EffectTime = [5, 2, 0, 0, 0, 0, 1, 3, 1, 1, 0, 0, 2, 0, 1, 3, 0, 1, 1, 1, 1, 1, 1, 2];

    public static readonly string[] FishSpecial = ["2.mp3", "4.mp3", "28.mp3", "42.mp3"];
    public static readonly float[] FishSpecialTime = [3, 2, 2, 2];

    // Voices of caught fish, by kind.
    public static readonly string[] FishGame_Fishd = [.. Enumerable.Range(0, 23).Select(static kind => kind < 15 ? "" : $"sfx_death_{kind}.mp3")];
    public static readonly float[] FishGame_Fishd_Time =
        [.. Enumerable.Repeat(0f, 15), 2.194f, 1.828f, 1.828f, 2.925f, 2.142f, 2.115f, 2.351f, 1.802f];

    public static readonly string[] FishGame_FishVoice =
    [
        "1.mp3", "3.mp3", "6.mp3", "7.mp3", .. Enumerable.Range(8, 16).Select(static n => $"{n}.mp3"),
        "26.mp3", "26.mp3", "29.mp3", "30.mp3", "32.mp3", "34.mp3", "35.mp3", "40.mp3", "41.mp3",
    ];
    public static readonly float[] FishGame_FishTime = [2, 2, 4, 3, 2, 5, 1, 3, 1, 2, 2, 1, 3, 3, 2, 2, 2, 1, 2, 2, 2, 2, 2, 4, 3, 3, 2, 3, 3];
}
