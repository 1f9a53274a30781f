/*
 * Pins down the tables of cannons, wings, goods and prizes for the 2D and the 3D game. Several
 * tests follow one number through tables that must agree: the server's gun type, the cannon's ID
 * and the level. Others ask for numbers without an entry and expect a usable text.
 */
using Client.Tables;
using Define3D = Client.Tables.Fish3D.Define;

namespace ClientTests.Tables;

public class GoodsTablesTests
{
    /// <summary>
    /// A known gun type wins over the level: 2048 gives 3003 in both games. A level beyond the
    /// table, such as 99, gets the highest cannon, 24 or 1014.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 1000)]
    [InlineData(0, 12, 22, 1012)]
    [InlineData(2048, 12, 3003, 3003)]
    [InlineData(4096, 9, 9, 1009)] // a special cannon that this client does not know
    [InlineData(0, 99, 24, 1014)]
    public void ASeatShowsItsSpecialCannonOrTheOneOfItsLevel(long gunType, int vipLevel, int id2D, int id3D)
    {
        Assert.Equal((id2D, id3D), (Define.CannonId(gunType, vipLevel), Define3D.CannonId(gunType, vipLevel)));
        Assert.Equal(id2D, ConnonConfig.Of(id2D).id);
        Assert.Equal(id3D, Client.Tables.Fish3D.ConnonConfig.Of(id3D).id);
    }

    [Fact]
    public void PlayersSeeWhatTheyOwnInTheOrderOfTheTable()
    {
        // In -1 all bits are set, so it stands for owning everything, and the result shows the
        // order of the table.
        Assert.Equal([3001, 3002, 3006, 3007, 3008, 3004, 3005, 2001, 3009, 3010, 3011, 3003], Define.Owned(Define.SpecialGunValue, -1));
        // Each wing is one bit: 2 brings 8002 and 32 brings 8006.
        Assert.Equal([8002, 8006], Define.Owned(Define.WingValue, 2 | 32));
        Assert.Equal([100, 101, 102, 103, 104, 110, 111], ItemConfig.ItemConfigs.Keys);
    }

    [Fact]
    public void EquipmentIsSentBackTheWayTheServerCountsIt()
    {
        // The way back from a cannon to the server's number. 3003 gives the 2048 from which
        // CannonId finds it.
        Assert.Equal((20, 2048), (Define.SpecialGeti64GunType[10], Define.SpecialGeti64GunType[3003]));
        Assert.Equal((10, 12), (Define.CannonVIPLevelForSkin[20], Define3D.CannonVIPLevelForSkin[1012]));
        Assert.Equal((0, 32), (Define.WingKey[0], Define.WingKey[8006]));
        // The games differ here: the ordinary 2D cannon 10 is sent as 20, but the 3D cannon 1007
        // as 0.
        Assert.Equal((0, 1), (Define3D.SpecialGeti64GunType[1007], Define3D.SpecialGeti64GunType[3001]));
    }

    /// <summary>
    /// The barrels choose the animation even for the unknown cannon 4711, while 3001 with one
    /// barrel has its own.
    /// </summary>
    [Theory]
    [InlineData(9, 0, "fapao")]
    [InlineData(9, 2, "shuangpaofapao")]
    [InlineData(1003, 3, "sanpaofapao")]
    [InlineData(3001, 1, "daiji")]
    [InlineData(4711, 3, "sanpaofapao")]
    public void ACannonFiresWithAsManyBarrelsAsItHas(int cannon, int barrels, string animation) =>
        Assert.Equal(animation, Define.FireAnimation(cannon, barrels));

    [Fact]
    public void The3DGameHasItsOwnCannonsAndSharesTheRest()
    {
        var configs = Client.Tables.Fish3D.ConnonConfig.configs;
        Assert.Equal((27, 28), (ConnonConfig.configs.Count, configs.Count));
        Assert.All(configs, row => Assert.Equal(row.Key, row.Value.id));
        Assert.Equal(ConnonBulletBehaviourType.Laser, configs[2002].behaviourTpye);
        Assert.Equal((true, false), (ConnonConfig.configs[3002].enable狂暴, configs[3002].enable狂暴));
        // Both games hold the same object, so a change to this row reaches both.
        Assert.Same(ConnonConfig.configs[3008], configs[3008]);
        Assert.Equal("食人鱼卡", Define3D.PropertyName[12]);
    }

    [Fact]
    public void GoodsAndPrizesWithoutAnEntryStillHaveAText()
    {
        Assert.Equal(["道具", "金币", "海神召唤", "道具"], new[] { 0, 1, 46, 47 }.Select(Define.GoodsName));
        // A prize without an entry is called by its number.
        Assert.Equal(["0", "10元京东卡", "36", "50"], new[] { 0, 35, 36, 50 }.Select(Define.ExchangeName));
        Assert.Equal(["", "", ""], new[] { 0, 36, 39 }.Select(id => Define.ExchangeTip(id, 3)));
        Assert.EndsWith("\nVIP3可兑换", Define.ExchangeTip(1, 3));
        // The value counts hundredths of a percent, so 1250 is 12.5%. A rune of type 2 shows it as
        // a plain factor instead.
        Assert.Equal(["金币加成12.5%", ""], new[] { 1, 99 }.Select(type => Define.CannonBonus(type, 1250)));
        Assert.Equal(["12.5%", "1250倍"], new[] { 1, 2 }.Select(type => Define.RuneValue(type, 1250)));
    }

    [Fact]
    public void ASecondMemberListReplacesTheFirst()
    {
        Define.SetVipMulti([0, 50, 100]);
        // The second list is shorter on purpose: a factor left over from the 100 would show.
        // Percentages become factors, 50 giving 1.5.
        Define.SetVipMulti([0, 50]);
        Assert.Equal([1f, 1.5f], Define.VipMulti.Values);
    }
}
