using Client.Fishing.GameFishRedPackage;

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
}
