/*
 * Runs the dragon hunt, in which a click stakes one or five swords and the server answers with the
 * outcome. InitKD opens the page and fills it from ActivityData.TuLong, which must have arrived by
 * then. KDKill sends the stake, and the answer reaches KDKillResult through the table in
 * MakePages. That method animates the blow, writes the new pool and leaves the end of the round to
 * FinishAfter.
 */
using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Activity 1: swords hit a dragon, which drops goods or a part of the prize pool.
public sealed partial class NewActivityDialog
{
    private const int KDSlots = 9;

    public void InitKD() => RefreshKD(OpenPage(Activities.DragonHunt, page =>
    {
        Bind(page.Find("Kd_KillOne"), KDKillOne);
        Bind(page.Find("KD_KillFive"), KDKillFive);
        // TuLong is read at the click, not at binding, so the handler uses the data that is
        // current then.
        Bind(page.Find("KD_GetProperty"), () => GetActivityProperty(Activities.DragonHunt, ActivityData.TuLong!.PropertyGift));
    }), Held(Goods.DragonSword.ID));

    public void RefreshKD(SceneObject Dragon, long outNum)
    {
        var data = ActivityData.TuLong!;
        Write(Dragon, "KD_MyProCount", $"{outNum}");
        Write(Dragon, "KD_AwardPool", $"{data.i64Storage}");
        Write(Dragon, "KD_LastTime", data.szLastUpdateTime);
        Dragon.GetBelow<Skeleton>()?.Play("animation", loop: true);
        for (var k = 1; k <= KDSlots; k++)
        {
            if (Dragon.Find($"KD_PropertyContent/KD_Property{k}") is not { } slot) continue;
            var (goods, count) = (data.nGoodID[k - 1], data.nGoodCount[k - 1]);
            slot.Active = count > 0;
            // Goods 1 is a share of the pool: a count of 10 reads "10%奖池", but "10" for other
            // goods.
            ShowGoods(slot.Find("Image"), slot.Find("Text"), goods, goods == 1 ? $"{count}%奖池" : $"{count}");
        }
        GetActivityBroadcast(Activities.DragonHunt, false);
    }

    public void KDKillOne() => KDKill(1);

    public void KDKillFive() => KDKill(5);

    public void KDKillResult(CMD_GP_ActivityResult data)
    {
        var page = PageOf(Activities.DragonHunt)!;
        // The idle loop has to be started again once the blow is over, because the blow replaces
        // it.
        if (page.GetBelow<Skeleton>() is { } dragon)
            dragon.Play(OPCount > 1 ? "animation2" : "animation1", whenComplete: () => dragon.Play("animation", loop: true));
        SoundManager.Play("hall_sound1/blow");
        Write(page, "KD_AwardPool", $"{data.i64Storage}");
        // Of five blows, the last one is the heaviest, and takes longer.
        FinishAfter(OPCount > 1 ? 1.4 : BlowSeconds, page);
    }

    public void KDRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.DragonHunt, data, GetKDRecordString);

    public static string GetKDRecordString(tagActiveRecord data)
    {
        // The nickname is escaped because this line is rich text, where tags in a name would take
        // effect.
        var kill = $"恭喜贵族{data.wMemberOrder}“{TextLayout.Escape(data.szNickName)}”成功击杀巨龙";
        return data.wItemCount == 0
            ? kill
            : $"{kill},掉落<color=yellow>{data.GoodsInfo[0].lPropertyCount}{(data.GoodsInfo[0].dwPropertyID == 1 ? "" : "个")}{NameOf(data.GoodsInfo[0].dwPropertyID)}</color>";
    }

    private void KDKill(int count) => StakeItems(Activities.DragonHunt, count, 0, "屠龙刀数量不足!,是否购买", ActivityData.TuLong!.PropertyGift);
}
