/*
 * Asks the server for the winners when the dialog is created and builds the rows when the answer
 * arrives as a room message. One inactive row in the panel serves as the template for the clones,
 * which are kept in a list so that the next answer can replace them.
 */
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.Fish3D;

/// <summary>The latest winners of the golden pig, with their winnings.</summary>
public sealed class PigListDialog() : RoomDialog("Panel_GoldenPig")
{
    private readonly List<SceneObject> _rows = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        // Kinds other than 1 and 2 count as gold.
        var pig = EffectMananger.PigKind switch { 1 => "铜猪", 2 => "银猪", _ => "金猪" };
        Write(Panel!, "Title_n", $"{pig}大奖");
        Write("Text_NoWinner", $"今天还没有人打破{pig}，快来试试手气！");
        // Stays hidden until the answer arrives, so that nobody reads "no winner" while the list
        // is still loading.
        Show("Text_NoWinner", false);
        Show("Fish3DPigListItem", false);
        // Listens before asking, so that the answer finds its handler.
        On(RoomMessages.PigWinners, RefreshList);
        AskForPage(TableRequests.AskPigWinners.Send);
    }

    private void RefreshList(CMD_S_PigAwardList winners)
    {
        EndWait();
        Log.Info($"收到金猪列表 count:{winners.wAwardListCount}");
        // Without this, a repeated answer would add its rows below the old ones.
        foreach (var old in _rows) old.Destroy();
        _rows.Clear();
        Show("Text_NoWinner", winners.wAwardListCount == 0);
        var first = GetHolon("Fish3DPigListItem")!;
        first.Active = false;
        foreach (var winner in winners.tagList)
        {
            var row = first.Clone(first.Parent);
            // The template is inactive, so its clone has to be switched on.
            row.Active = true;
            Say("Nick", TextLayout.Escape(winner.szNickName));
            Say("number", winner.i64AwardScore.ToString());
            Say("date", winner.szCollectDate);
            _rows.Add(row);

            void Say(string part, string text) => row.Find(part)!.GetComponent<Text>()!.Value = text;
        }
    }
}
