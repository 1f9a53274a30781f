/*
 * Seats two players at one table and checks that the second is told what the first does, with the
 * same values. The local function Tell sends a deed from the first client, waits for the matching
 * message at the second, and compares the fields that both have. At the end the second client asks
 * for the state of all players, which must show the first as the deeds have left him.
 */
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;
using static Protocol.CMD_GF_FRAME;

namespace Server.Tests;

/// <summary>Two players at a table: each is told what the other does, as it was done.</summary>
public sealed class NeighbourTests : TableTest
{
    [Fact]
    public void ANeighbourSeesWhatThePlayerDoes()
    {
        using var hall = Connect();
        var (first, second) = (Register(hall, "xiaohai"), Register(hall, "ahai"));
        var player = Server.Accounts.Find(first.dwUserID)!;
        (player.Gold, player.Diamonds) = (4_000_000, 2_345);
        Server.Execute("vip xiaohai 6");
        // Gives the player the cannon and the wing that he puts on below, each for a day.
        player.Equip(Equipment.Cannon, 2, days: 1);
        player.Equip(Equipment.Wing, 4, days: 1);
        using var one = Sit(first);
        using var two = Sit(second);
        // Read only now, since a player has no seat before sitting down.
        var chair = player.Seat!.Chair;

        // The list of bullets has seven places, of which wBulletCount says that three are in use.
        var shot = new CMD_C_UserFire { angle = 37.5f, bullet_mulriple = 10, game_mulriple = 1, lock_fishid = 77, wBulletCount = 3, BulletId = [11, 12, 13, 0, 0, 0, 0] };
        // The two messages name this list differently, so Tell doesn't compare it and it is
        // checked here.
        Assert.Equal(shot.BulletId, Tell<CMD_S_UserFire>(2, shot, 103, static told => told.chair_id).bullet_idArray);
        // The field with the chair isn't named alike in all answers, so each call says how to read
        // it.
        Tell<CMD_S_EquipCannon>(43, new CMD_C_Equip { cbEquipType = 1, i64EquipValue = 2 }, 207, static told => told.wChairID);
        Tell<CMD_S_EquipCannon>(43, new CMD_C_Equip { cbEquipType = 2, i64EquipValue = 4 }, 207, static told => told.wChairID);
        Tell<CMD_S_UserPropertyStart>(23, new CMD_C_Uer_Property { nPropertyID = Goods.LockFish.Item }, 171, static told => told.wChairID);

        // A player who sits down later is told the same about the one who is there already.
        two.Send(232, TableCommand.AskPlayers);
        var status = two.Expect<CMD_S_GameStatus>(232, TableCommand.Players);
        // The status holds one array per property with a place for each chair, so the first
        // player's chair picks his values.
        Assert.Equal($"{player.NickName}, level 6, gold {player.Gold}, diamonds {player.Diamonds}, cannon 2, wing 4, lock True, rage False",
            $"{status.szNickName[chair]}, level {status.wMemberOrder[chair]}, gold {status._nFish_Score[chair]}, diamonds {status.lIngot[chair]}, "
            + $"cannon {status.i64CannonValue[chair]}, wing {status.i64WingValue[chair]}, lock {status.bUserLockProperty[chair]}, rage {status.bViolentProperty[chair]}");

        // Fields of the same name hold the same.
        T Tell<T>(int sub, Protocol.Record deed, int answer, Func<T, ushort> by)
            where T : Protocol.Record, new()
        {
            one.Send(232, sub, deed);
            T told;
            // Skips messages of this kind that are about other chairs.
            do told = two.Expect<T>(232, answer);
            while (by(told) != chair);
            // Fields that only one message has are passed over. Values are compared as text, so
            // that different number types don't matter, and the name in front tells which field
            // failed.
            foreach (var field in deed.GetType().GetFields())
                if (typeof(T).GetField(field.Name) is { } same) Assert.Equal($"{field.Name} {field.GetValue(deed)}", $"{field.Name} {same.GetValue(told)}");
            return told;
        }
    }

    private TestClient Sit(CMD_Login.CMD_MB_LogonSuccess player)
    {
        var room = Enter(player, out _);
        Sit(room);
        room.Send(135, 1, new CMD_GF_GameOption());
        // Reads everything up to the end of the opening messages, so that later waits find only
        // news.
        room.Until(232, 200);
        return room;
    }
}
