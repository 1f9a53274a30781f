using Client.Fishing.Pickers;
using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Fishing.Fish3D;

/// <summary>Levels of the 3D room, with the growing pools of the golden pigs.</summary>
public sealed class FishRoomMain : DeepLevelPage
{
    private const double Pause = 5;

    private readonly Dictionary<byte, long> curPigStock = [];

    protected override IReadOnlyDictionary<int, GameServerServerLevel> Levels { get; } = new Dictionary<int, GameServerServerLevel>
    {
        [6] = GameServerServerLevel.Fish3D1,
        [7] = GameServerServerLevel.Fish3D2,
        [8] = GameServerServerLevel.Fish3D3,
        [9] = GameServerServerLevel.Fish3D7,
        [10] = GameServerServerLevel.Fish3D8,
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        On(LevelMessages.PigStock, RecivedPigWinningsData);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The first answer counts each pool up from zero, so the last sums must not be seen before it.
        foreach (var type in curPigStock.Keys) WritePool(type, "");
        curPigStock.Clear();
        SendPigWinnings();
    }

    protected override void OnDisabled() => Tween.Kill(this);

    private void SendPigWinnings() => HallRequests.AskPigStock.Send();

    /// <summary>Counts each pool up from its last value, and asks for new values while the page is visible.</summary>
    private void RecivedPigWinningsData(CMD_GP_LoadPigStockResult stock)
    {
        if (!IsRunning) return;
        Tween.After(Pause, SendPigWinnings, realTime: true, this, this);
        foreach (var pool in stock.PigWinnings)
        {
            Tween.Value(curPigStock.GetValueOrDefault(pool.nPigType), pool.i64PigStock, Pause, sum => WritePool(pool.nPigType, $"{sum}")).Id(this);
            curPigStock[pool.nPigType] = pool.i64PigStock;
        }
    }

    private void WritePool(byte type, string sum) => Write($"Text_PigAward_{type}", sum);
}
