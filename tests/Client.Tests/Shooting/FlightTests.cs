/*
 * Checks how bullets fly, bounce, hit and end by firing into a ShootingSea and stepping it frame
 * by frame. A test sends a shot, often overwrites m_curPoint to put the bullet at an exact spot,
 * runs frames, and then reads the bullet, the Flying list or the recorded Hits. m_curPoint holds x
 * and y, with the angle in degrees as Z. The default shot covers 20 units in a frame, so one
 * placed at 480 with angle 0 is at 500 after one step. xunit makes a new instance for each case,
 * so bullets and fish don't carry over.
 */
using System.Numerics;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;

namespace ClientTests.Shooting;

public sealed class FlightTests : IDisposable
{
    private readonly ShootingSea _sea = new();

    public void Dispose() => _sea.Dispose();

    /// <summary>
    /// Last throws if the message fired nothing, so a shot that is refused fails the test here.
    /// </summary>
    private BulletItem Shoot(float x = 600, float y = 600)
    {
        ShootingSea.Shoot(x, y);
        return _sea.Flying.Last();
    }

    /// <summary>
    /// The sea is 1136 by 640. A side wall turns the angle into 180 minus it, an upper or lower
    /// wall negates it, and the coordinate that went too far is set to the wall. In the first case
    /// x would be 1130 + 20 cos 30 = 1147.32 and becomes 1136, while y moves on to 310. In the
    /// corner only x is set back, so y stays at 649.14.
    /// </summary>
    [Theory]
    [InlineData(1130, 300, 30, 1136, 310, 150)] // right wall
    [InlineData(5, 300, 170, 0, 303.47f, 10)]
    [InlineData(500, 635, 30, 517.32f, 640, -30)] // upper wall
    [InlineData(500, 5, -30, 517.32f, 0, 30)]
    [InlineData(1130, 635, 45, 1136, 649.14f, 135)] // a corner counts as a side wall
    [InlineData(500, 300, 0, 520, 300, 0)]
    public void BulletsComeBackFromTheWalls(float x, float y, float angle, float nextX, float nextY, float nextAngle)
    {
        var data = Shoot().m_bBulletData;
        data.m_curPoint = new Vector3(x, y, angle);
        ShootingSea.Frames(1);
        Assert.Equal(nextX, data.m_curPoint.X, 0.01);
        Assert.Equal(nextY, data.m_curPoint.Y, 0.01);
        Assert.Equal(nextAngle, data.m_curPoint.Z, 0.01);
        // The box used for hits has to move with the bullet, also when a wall has corrected the
        // position.
        Assert.Equal(new Vector2(data.m_curPoint.X, data.m_curPoint.Y), data.m_obbRect.GetCenterPoint);
    }

    [Theory]
    [InlineData(2, 4)] // the player's own seat
    [InlineData(3, 5)]
    public void TheFourthWallEndsABullet(int seat, int left)
    {
        var own = Shoot();
        // Set after the shot, so the expected 4 or 5 shows only what happens to the count from
        // here on.
        _sea.Bullets.m_SelfBulletCount = 5;
        var bullet = own.m_bBulletData;
        if (seat != 2)
        {
            MsgCenter.Send(new Msg<Protocol.CMD_FishRedPacketServer.CMD_S_UserFire>(32011, new()
            {
                chair_id = 3, bullet_idArray = [9, 0, 0, 0, 0, 0, 0], bullet_mulriple = 1,
            }));
            // The own bullet goes back first so that Single finds just the other seat's. The
            // expected 5 also shows that Recycle leaves the count alone.
            own.Recycle();
            bullet = _sea.Flying.Single().m_bBulletData;
        }
        for (var wall = 0; wall < 3; wall++) Meet();
        Assert.Single(_sea.Flying);
        Meet();
        Assert.Empty(_sea.Flying);
        Assert.Equal(left, _sea.Bullets.m_SelfBulletCount);

        void Meet()
        {
            // From 1130 at angle 0 the next step would reach 1150, so each call is exactly one
            // meeting with the right wall. The angle must be set again because the bounce has
            // turned it to 180.
            bullet.m_curPoint = new Vector3(1130, 300, 0);
            ShootingSea.Frames(1);
        }
    }

    /// <summary>A box of 100 x 20 against a shot of 55 x 90 that flies to the right past (500, 300).</summary>
    [Theory]
    [InlineData(500, 300, 0, true)]
    [InlineData(577, 300, 0, true)] // the half widths are 27.5 and 50
    [InlineData(578, 300, 0, false)]
    [InlineData(577, 300, 90, false)] // when turned, the box is only 20 wide
    [InlineData(537, 300, 90, true)]
    [InlineData(500, 394, 90, true)]
    [InlineData(500, 394, 0, false)]
    [InlineData(560, 360, 45, true)]
    [InlineData(560, 360, -45, false)] // the shot passes the corner, though the circles around both boxes meet
    public void TurnedBoxesMeet(float x, float y, float degrees, bool meets)
    {
        // OBBRect takes its angle in radians, unlike m_curPoint. Turned by 90 degrees, the box
        // reaches 27.5 + 10 = 37.5 sideways and 45 + 50 = 95 upwards, which is why 537 and 394
        // still meet. Both orders are asked because the answer must not depend on which box is the
        // receiver.
        var shot = new OBBRect(500, 300, 55, 90, 0);
        Assert.Equal(meets, shot.intersects(new OBBRect(x, y, 100, 20, degrees * (MathF.PI / 180))));
        Assert.Equal(meets, new OBBRect(x, y, 100, 20, degrees * (MathF.PI / 180)).intersects(shot));
    }

    [Fact]
    public void AShotHitsOneOfManyAndComesBackToItsPool()
    {
        _sea.Put(1, 5, 500, 300);
        _sea.Put(2, 5, 505, 300);
        var bullet = Shoot();
        // One step brings the shot to 500, where it overlaps both fish, yet only fish 1 may be
        // reported.
        bullet.m_bBulletData.m_curPoint = new Vector3(480, 300, 0);
        ShootingSea.Frames(1);

        var hit = Assert.Single(_sea.Hits);
        Assert.Equal("chair 2, kind 1, multiple 10, own bullets 0",
            $"chair {hit.m_chair_id}, kind {hit.m_bullet_kind}, multiple {hit.m_bullet_mulriple}, own bullets {_sea.Bullets.m_SelfBulletCount}");
        Assert.Equal([1], hit.fishs_Id);
        Assert.Empty(_sea.Flying);
        // The further frames show that a spent bullet reports nothing more and that its object is
        // switched off before the next shot reuses the same item.
        ShootingSea.Frames(60);
        Assert.Single(_sea.Hits);
        Assert.False(bullet.Object.Active);
        Assert.Same(bullet, Shoot());
    }

    [Theory]
    [InlineData(3, 0, 0, 1)] // a robot has no client to report its hits
    [InlineData(3, 2, 3002, 1)]
    [InlineData(0, 0, 0, 0)]
    public void OnlyTheOwnHitsAndThoseOfRobotsAreReported(ushort chair, long gun, int kind, int reports)
    {
        _sea.Seats.m_listSeat[HallDataMgr.Instance.GetDisplayChairID(chair)].RefreshFortUI(0, gun);
        _sea.Put(1, 5, 500, 300);
        MsgCenter.Send(new Msg<Protocol.CMD_FishRedPacketServer.CMD_S_UserFire>(32011, new()
        {
            chair_id = chair, bullet_idArray = [9, 0, 0, 0, 0, 0, 0], bullet_mulriple = 1,
        }));
        _sea.Flying.Single().m_bBulletData.m_curPoint = new Vector3(480, 300, 0);
        ShootingSea.Frames(1);
        Assert.Empty(_sea.Flying);
        // Assert.All passes on an empty list, so for chair 0 this count is the real check.
        Assert.Equal(reports, _sea.Hits.Count());
        Assert.All(_sea.Hits, hit => Assert.Equal($"chair {chair}, bullet 9, kind {kind}", $"chair {hit.m_chair_id}, bullet {hit.m_bullet_id}, kind {hit.m_bullet_kind}"));
    }

    [Fact]
    public void TheHeavyShotPassesThroughFishAndTellsOfEachOnce()
    {
        _sea.Own.RefreshFortUI(0, 128);
        for (var i = 0; i < 3; i++) _sea.Put(i + 1, 5, 500 + (i * 150), 300);
        var bullet = Shoot();
        bullet.m_bBulletData.m_curPoint = new Vector3(400, 300, 0);
        ShootingSea.Frames(30);
        // Comparing the whole list also fails if a fish is reported twice or out of the order in
        // which the shot reaches it.
        Assert.Equal([1, 2, 3], _sea.Hits.Select(hit => hit.fishs_Id[0]));
        Assert.Same(bullet, Assert.Single(_sea.Flying));
        ShootingSea.Frames(60);
        Assert.Empty(_sea.Flying);
    }

    /// <summary>The shot flies straight on for three steps, then towards the fish.</summary>
    [Fact]
    public void AShotAtAFishFollowsIt()
    {
        Define.LockFish = true;
        _sea.Put(1, 5, 795, 500);
        _sea.Put(2, 5, 795, 250); // in the shot's way, but not its target
        ShootingSea.Frames(2);
        // The aim at (900, 300) lies to the right of fish 1 at x 795, so the later turn towards it
        // can be measured. The third number comes out as lock_fishid.
        MsgCenter.Send(new MsgDoubleArray(32221, [900, 300, 1]));
        Assert.Equal(1, Assert.Single(_sea.Shots).lock_fishid);
        var data = Assert.Single(_sea.Flying).m_bBulletData;
        var angle = data.m_curPoint.Z;
        ShootingSea.Frames(3);
        Assert.Equal(angle, data.m_curPoint.Z);
        ShootingSea.Frames(1);
        Assert.True(data.m_curPoint.Z > angle + 10);
        ShootingSea.Frames(30);
        // Single also proves that fish 2 was passed without a report.
        Assert.Equal([1], Assert.Single(_sea.Hits).fishs_Id);
    }
}
