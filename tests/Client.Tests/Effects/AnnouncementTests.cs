using Client.Fishing.GameFishRedPackage;
using Engine;

namespace ClientTests.Effects;

public sealed class AnnouncementTests
{
    /// <summary>In the 3D room, great wins and the band with a boss's name appear in the same place.</summary>
    [Fact]
    public void AWinAndABossAreShownOneAfterTheOther()
    {
        using var game = new SteppedGame();
        game.LogOn();
        game.Sit("Button_HallFish3DNormal", 6);
        EffectMananger.Show(EffectId.BigFishDeadEffect, score: 200_000, kind: 31);
        EffectMananger.Show(EffectId.BossAlarmEffect, kind: 93);
        game.Play("wait Big_Fish 1", "gone Boss_Alarm 0.1", "wait Boss_Alarm 6", "gone Big_Fish 0.1");
        EffectMananger.Show(EffectId.BigFishDeadEffect, score: 200_000, kind: 31);
        game.Play("wait Big_Fish 1", "gone Boss_Alarm 0.1");
    }

    [Fact]
    public void EachBossIsAnnouncedWithItsOwnPictureAndWorth()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit();
        var shown = new HashSet<(string Worth, string Picture)>();
        foreach (var boss in new[] { 34, 35, 36, 37, 39 })
        {
            game.Play("gone Boss_Canvas 30", $"server fish {boss}", "wait Boss_Canvas 20", "pause 0.1");
            shown.Add((Look.Read("Boss_Come_Text"), Look.Find("Boss_Canvas")!.FindBelow("Figure_n")!.GetComponent<Image>()!.Sprite!.Name));
        }
        // Others may have come by themselves just before.
        Assert.InRange(shown.Count, 3, 5);
        Assert.Equal(shown.Count, shown.DistinctBy(static boss => boss.Worth).Count());
        Assert.Equal(shown.Count, shown.DistinctBy(static boss => boss.Picture).Count());
    }
}
