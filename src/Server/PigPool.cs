namespace Server;

/// <summary>Gold in the pigs that lucky catches break open. It grows all day and starts again at midnight.</summary>
public static class PigPool
{
    public const byte Silver = 1;
    public const byte Gold = 2;

    public static long StockOf(byte pig, DateTime now)
    {
        var (least, perSecond) = pig == Gold ? (8_800_000L, 173) : (2_600_000L, 41);
        return least + ((long)now.TimeOfDay.TotalSeconds * perSecond);
    }
}
