using Client.Framework;
using Client.Tables;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Shooting;

public sealed class AimTests
{
    /// <summary>The cannon stands at (795, 35) for the chairs 1 and 2, at (344, 35) for 0 and 3.</summary>
    [Theory]
    [InlineData(2, 1095, 335, 45)]
    [InlineData(2, 495, 335, 135)]
    [InlineData(2, 1095, 35, 0)]
    [InlineData(2, 495, 35, 180)]
    [InlineData(2, 795, 600, 90)] // straight up
    [InlineData(2, 795, 0, 270)]
    [InlineData(2, 760, 0, 225)]
    [InlineData(2, 830, 0, -45)]
    [InlineData(2, 795, 35, 60)] // a touch on the cannon itself doesn't turn it
    [InlineData(1, 795, 600, 90)]
    [InlineData(0, 344, 600, 90)]
    [InlineData(0, 644, 335, 45)]
    [InlineData(3, 44, 335, 135)]
    public void ATouchBecomesAnAngle(ushort chair, float x, float y, float angle)
    {
        using var sea = new ShootingSea(chair);
        MsgCenter.Send(new MsgVector3(32208, new(sea.Own.Place == 2 ? 795 + 50 : 344 + 50, 35 + 86.6025f, 0)));
        ShootingSea.Shoot(x, y);

        var shot = Assert.Single(sea.Shots);
        Assert.Equal(angle, shot.angle, 0.01);
        var bullet = Assert.Single(sea.Flying).m_bBulletData;
        Assert.Equal(0, MathF.Sin((bullet.m_curPoint.Z - angle) * (MathF.PI / 180)), 0.001);
        Assert.Equal((shot.BulletId[0], sea.Own.Place), (bullet.m_nBulletId, bullet.m_nSeatId));
    }

    /// <summary>Coins, special cannon, scatter, rage, and the bullets sent and counted: 0 if the coins aren't enough for the shot.</summary>
    [Theory]
    [InlineData(10, 0, false, false, 1, 1)]
    [InlineData(9, 0, false, false, 0, 0)]
    [InlineData(60, 0, true, true, 3, 3)]
    [InlineData(59, 0, true, true, 0, 0)]
    [InlineData(20, 128, true, true, 3, 0)] // scattering costs the heavy cannon nothing extra, and its bullets aren't counted
    [InlineData(30, 4, true, false, 3, 3)]
    [InlineData(3_000_000_000, 0, false, false, 1, 1)]
    public void AShotIsPaidForAndNumbered(long coins, long gun, bool scatter, bool rage, int bullets, int counted)
    {
        using var sea = new ShootingSea();
        sea.Own.RefreshFortUI(0, gun);
        (Define.IsScatterloa, Define.RageFish) = (scatter, rage);
        sea.Own.m_SeatData.m_nCoinNum = coins;
        sea.Bullets.SetStartBulletId(41);
        ShootingSea.Shoot(600, 600);

        Assert.Equal(counted, sea.Bullets.m_SelfBulletCount);
        Assert.Equal(bullets, sea.Shots.Sum(shot => shot.wBulletCount));
        if (bullets == 0) return;
        var shot = sea.Shots.First();
        Assert.Equal(Enumerable.Range(0, 7).Select(i => i < bullets ? 42 + i : 0), shot.BulletId);
        Assert.Equal($"kind 1, multiple 10, cannon {gun}", $"kind {shot.bullet_kind}, multiple {shot.bullet_mulriple}, cannon {shot.i64GunType}");
    }

    /// <summary>The price of a shot is the product of two multiples, and both are lowered if necessary.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(0, 10)]
    [InlineData(-1, 10)]
    public void WhoCannotPayGetsACheaperShot(int steps, int times)
    {
        using var sea = new ShootingSea();
        sea.Own.OnBtnClickAddMinus(steps);
        sea.Own.SetMultiple(times);
        sea.Own.m_SeatData.m_nCoinNum = 5;
        ShootingSea.Shoot(600, 600);
        Assert.Empty(sea.Shots);
        ShootingSea.Shoot(600, 600);
        var shot = Assert.Single(sea.Shots);
        Assert.Equal((1, 1), (shot.bullet_mulriple, shot.game_mulriple));
    }

    [Fact]
    public void AFullSkyTakesNoMoreShots()
    {
        using var sea = new ShootingSea();
        sea.Bullets.m_SelfBulletCount = 100;
        ShootingSea.Shoot(600, 600);
        ShootingSea.Shoot(600, 600);
        Assert.Single(sea.Shots);
    }

    /// <summary>Players on the opposite side see the table turned round, so the angles of their shots are mirrored here.</summary>
    [Theory]
    [InlineData(3, 30, 30)]
    [InlineData(0, 30, 330)]
    public void OthersShootFromTheirOwnSide(ushort chair, float told, float seen)
    {
        using var sea = new ShootingSea();
        MsgCenter.Send(new Msg<CMD_S_UserFire>(32012, Fire()));
        MsgCenter.Send(new Msg<CMD_S_UserFire>(32011, Fire()));
        var bullet = Assert.Single(sea.Flying).m_bBulletData;
        Assert.Equal((5, (int)chair), (bullet.m_nBulletId, bullet.m_nSeatId));
        Assert.Equal(seen, (bullet.m_curPoint.Z + 360) % 360, 0.01);
        Assert.Equal(100, sea.Seats.m_listSeat[chair].m_SeatData.m_nBullentMultiple);

        CMD_S_UserFire Fire() =>
            new()
            {
                chair_id = chair, angle = told, bullet_idArray = [5, 0, 0, 0, 0, 0, 0], wBulletCount = 1, wFireType = 3, bullet_mulriple = 100,
                game_mulriple = 1,
            };
    }
}
