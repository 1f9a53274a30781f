using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Fishing.GameFishRedPackage;

// What reaches the player in the room from outside: goods he has paid for, and the quiz.
public partial class Fish
{
    /// <summary>Takes the quiz's button away.</summary>
    private Action? AnswerFinished;

    private void OnShopChatResult(CMD_GC_UserDomePayResult result)
    {
        if (!Object.ActiveInHierarchy || (result.GoodsInfo.Length == 0 && result.wEquipCount == 0)) return;
        Data.AwardData.Clear();
        Data.AwardEuqipData.Clear();
        foreach (var goods in result.GoodsInfo)
        {
            if (goods.dwPropertyID is 1 or 2 or 3) Data.RefreshPropertyAndWealth(goods.dwPropertyID, goods.lPropertyCount);
            Data.AwardData[goods.dwPropertyID] = goods.lPropertyCount;
            DataManager.Instance?.RefreshPropertyInfo(goods.dwPropertyID, goods.lPropertyCount, false);
        }
        foreach (var equip in result.EquipInfo.Take(result.wEquipCount)) Data.RefreshCannonAndWing(equip.cbEquipType, equip.cbFragment, equip.i64EquipValue, equip.wFragmentCount);
        LogToFile.Log("收到聊天服务器充值消息！");
        SendMsg(new HunkAssetRes(true, 19001, "hall_prefab", "Empty_AwardTip.prefab", 32169));
    }

    /// <summary>A button offers the question for as long as it can be answered.</summary>
    private void ReceiveAnswer(tagActivityAnswer question)
    {
        if (HasQuiz) SendMsg(new MsgBase(26174));
        AnswerFinished?.Invoke();
        ResourceFactory.LoadRes(true, "hall_prefab", "Button_Activity_Answer.prefab", value =>
        {
            if (value is not [SceneObject template] || GetHolon("Activity_Answer") is not { } place) return;
            var button = template.Clone(place);
            button.LocalScale = Vector3.Zero;
            button.TweenScale(1, 0.2).Ease(Ease.OutBack);
            button.GetComponent<Button>()?.Clicked += () => ReceiveAnswerLisenter(question);
            AnswerFinished = button.Destroy;
            Tween.After(question.cbAnswerTime, () => button.TweenScale(0, 0.2).Ease(Ease.InBack).OnComplete(button.Destroy), realTime: true, button);
        });
    }

    private void ReceiveAnswerLisenter(tagActivityAnswer question)
    {
        if (!HasQuiz) SendMsg(new HunkAssetRes(true, 19001, "hall_prefab", "Empty_Activity_Answer.prefab", 26264));
        SendMsg(new Msg<tagActivityAnswer, bool>(26171, question, true));
    }

    private static bool HasQuiz => Scene.FindByTag("VariableDialog")?.Find("Empty_Dialog/Empty_Activity_Answer") != null;
}
