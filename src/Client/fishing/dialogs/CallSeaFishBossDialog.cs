/*
 * Lists the gods on offer with their prices in items, and sends the player's choice to the server.
 * The list is requested on the first run, and its answer builds one row per god. A press on a row
 * checks the bag and sends the call. The dialog doesn't close on the answer to that call but on
 * the message GodsClose.
 */
using System.Runtime.CompilerServices;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Calls a god of the sea in exchange for items. Closes when the god arrives.</summary>
public sealed class CallSeaFishBossDialog() : RoomDialog("Empty_CSFB_Bg")
{
    /// <summary>For scripts: called when the server has refused the call.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void ReceiveCallFishError()
    {
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(RoomMessages.GodsFree, ReceiveCallFishError);
        On(RoomMessages.GodsClose, () =>
        {
            GlobalTip.Instance?.ShowFlyTips("召唤成功");
            OnClickClose();
        });
    }

    protected override void OnFirstRun() => AskForGods();

    /// <summary>
    /// Passes itself as the retry action, so a failed request can be repeated from the retry
    /// prompt. The prompt is hidden both before asking and on the answer.
    /// </summary>
    private void AskForGods()
    {
        HideRetry();
        DataManager.Instance?.Ask<CMD_S_SeaFishItem>(this, TableRequests.AskGods.Of(), (list, _) =>
        {
            HideRetry();
            GenerateBossItems(list);
        }, () => ShowRetry(AskForGods), tells: true);
    }

    private void GenerateBossItems(CMD_S_SeaFishItem list)
    {
        var content = GetHolon("Empty_CSFB_BossContent")!;
        // Loops over a copy, so destroying rows can't disturb the enumeration. Clearing first lets
        // a repeated answer replace the rows.
        foreach (var old in content.Children.ToArray()) old.Destroy();
        var template = GetHolon("Empty_CSFB_BossItem")!;
        foreach (var boss in list.SeaFishItems)
        {
            if (boss.iSeaFishID <= 0) continue;
            var row = template.Clone(content);
            row.Active = true;
            row.Name = $"Boss_{boss.iSeaFishID}";
            row.Find("Image_Boss")!.GetComponent<Image>()!.Sprite = Bundles.Get("ui_海神召唤").FindSprite($"boss_{boss.iSeaFishID}");
            row.Find("Image_Property")!.GetComponent<Image>()!.Sprite = Hall.Hall.Instance?.GetHallAtlas($"property{Util.PropIDToGoodID(boss.iPropID)}");
            Say("Text_Bossname", boss.szBossName);
            Say("Text_PropertyNum", $"{boss.iPropNum}");
            Say("Text_Mult", $"最高{boss.iFishMul}倍");
            row.Find("Button_Call")!.GetComponent<Button>()!.Clicked += () => OnClickCallBoss(boss.iSeaFishID, boss.iPropID, boss.iPropNum);

            void Say(string part, string text) => row.Find(part)!.GetComponent<Text>()!.Value = text;
        }
    }

    private void OnClickCallBoss(int fish_id, int prop_id, int prop_num)
    {
        // An item missing from the bag counts as 0. With a price of 3, holding 2 is refused and
        // holding exactly 3 passes.
        if (HallDataMgr.Instance.m_bag.GetValueOrDefault(prop_id) < prop_num)
        {
            GlobalTip.Instance?.ShowErrorTip("道具数量不足");
            return;
        }
        // The answer needs no handling here, because the outcome is shown through the messages
        // subscribed to in OnCreated.
        DataManager.Instance?.Ask<CMD_S_SeaFishStart>(this, TableRequests.CallGod.Of(prop_id, fish_id, prop_num), static (_, _) => { });
        Log.Info($"召唤boss fish_id:{fish_id},prop_id:{prop_id},prop_num:{prop_num}");
    }
}
