/*
 * Plays a draw with two lights that stop at one dish on each table. InitFamilyDinner opens the
 * page, and RefreshAFD binds the buttons if the page is new and resets what the last draw left
 * behind. AFDGetAward stakes the spatulas. AFDResult reduces the server's two indices to dishes,
 * and AFDStartAction runs the lights, shows the product of the multiples and finishes the draw.
 * Dishes count from 0 in the data but from 1 in the names of the objects.
 */
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Activity 6: two lights run round two tables. The multiples of the dishes on which they stop are multiplied.
public sealed partial class NewActivityDialog
{
    private const int AFDSlots = 5;

    private SpriteAtlas? AFDUI;

    public void InitFamilyDinner()
    {
        SceneObject? made = null;
        // The callback leaves made null unless it is run for a new page, which tells RefreshAFD
        // whether the buttons still need their handlers.
        var afd = OpenPage(Activities.FamilyDinner, page => made = page);
        RefreshAFD(afd, made != null);
    }

    public void RefreshAFD(SceneObject afd, bool Init)
    {
        var data = ActivityData.FamilyDinner!;
        if (Init)
        {
            BindPart(afd.Find("rule"), afd.Find("RulePage"), afd.Find("RulePage/Rule_close"));
            Bind(afd.Find("btn_op1"), () => AFDGetAward(1));
            Bind(afd.Find("btn_op2"), () => AFDGetAward(5));
            Bind(afd.Find("Get"), () => GetActivityProperty(Activities.FamilyDinner, ActivityData.FamilyDinner!.PropertyGift));
            Bind(afd.Find("JC_BTN"), () => AFDRankShow(true));
        }
        AFDUI ??= AtlasOf("ui_activity_family");
        // A zoom still running from the last draw would enlarge the result again after it is
        // hidden, so it is stopped first.
        Tween.KillTarget(afd.Find("Result")!);
        afd.Find("Result")!.LocalScale = System.Numerics.Vector3.Zero;
        afd.Find("Left_Light")!.Active = afd.Find("Right_Light")!.Active = false;
        for (var i = 0; i < AFDSlots; i++)
        {
            Write(afd, $"Left{i + 1}/multi", $"{data.nLeftMul[i]}倍");
            Write(afd, $"Right{i + 1}/multi", $"{data.nRightMul[i]}倍");
        }
        Write(afd, "JCNumber", $"{data.i64Storage}");
        OpenPanel("Empty_Activity_FD_Rank", "close");
        GetActivityBroadcast(Activities.FamilyDinner, false);
    }

    public void AFDGetAward(int count) => StakeItems(Activities.FamilyDinner, count, 0, "锅铲数量不足!,是否购买", ActivityData.FamilyDinner!.PropertyGift);

    /// <summary>
    /// The remainder maps any index of 0 or more to a dish from 0 to 4: 7 becomes 2.
    /// </summary>
    public void AFDResult(CMD_GP_ActivityResult data) =>
        AFDStartAction(data.wRecordIndex[0] % AFDSlots, data.wRecordIndex[1] % AFDSlots, PageOf(Activities.FamilyDinner)!, data);

    public void AFDStartAction(int one, int two, SceneObject afd, CMD_GP_ActivityResult data)
    {
        var info = ActivityData.FamilyDinner!;
        var result = afd.Find("Result")!;
        result.LocalScale = System.Numerics.Vector3.Zero;
        // The left light counts up and the right one down, so they run in opposite directions. For
        // dish 2, the left stops at step 13 and the right at step 3, both at the third place. Both
        // get the same duration, so one of them is enough to trigger the result.
        Run("Left", 1, one + 11);
        Run("Right", 15, two + 1).OnComplete(() =>
        {
            result.TweenScale(1, 1).Ease(Ease.OutBack);
            // The picture is named after both dishes, counted from 0: left 2 and right 3 give
            // "23".
            SetObjSprite(result, AFDUI?.Get($"{one}{two}"));
            Write(result, "Result_Number", $"{info.nLeftMul[one] * info.nRightMul[two]}倍");
            // Has to come before the new pool is saved, since the old value is where the number
            // starts to scroll.
            ActivityScrollNum(info.i64Storage, data.i64Storage, afd.Find("JCNumber")?.GetComponent<Text>());
            info.i64Storage = data.i64Storage;
            Tween.After(2, Finish, realTime: true, afd);
        });

        // Steps go beyond the five places and wrap round. A multiple of 5 means the fifth place,
        // as no place is numbered 0: step 15 is at 5, step 11 at 1.
        Tween Run(string side, int from, int to)
        {
            var light = afd.Find($"{side}_Light")!;
            light.Active = true;
            return LightRun.Start(light, from, to, 2, Ease.InOutQuart,
                step => afd.Find($"{side}{(step % AFDSlots == 0 ? AFDSlots : step % AFDSlots)}")!.LocalPosition);
        }
    }

    public void AFDRankShow(bool show) => ShowRank(Activities.FamilyDinner, "Empty_Activity_FD_Rank", show);

    public void AFDRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.FamilyDinner, data, GetRecordString);

    public void AFDRecordRank(CMD_GP_ActiveRecordResult data) => FillRank("Empty_Activity_FD_Rank", "Empty_Activity_FD_RankItem", data);

    /// <summary>
    /// Also used for the pictures of the sea beasts. The name is given without its extension.
    /// </summary>
    private static SpriteAtlas? AtlasOf(string name) => Bundles.Get("ui_活动").Load<SpriteAtlas>(name + ".spriteatlas");
}
