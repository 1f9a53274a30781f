using Client.Framework;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The player's games at private tables, with the points of all players.</summary>
public sealed class RecordDialog() : ServicePanel("Image_RecordBackGround")
{
    private const int Chairs = 4;
    private const int Rounds = 5;

    /// <summary>Points for a round: 1 for each player with a lower score, minus 1 for each with a higher one.</summary>
    internal static int calculateScore(int[] _allScore, int _selfScore)
    {
        var points = 0;
        foreach (var score in _allScore) points += Math.Sign(_selfScore.CompareTo(score));
        return points;
    }

    /// <summary>Rank from 1, the best. Of equal players, the one with the lower chair comes first.</summary>
    internal static int calculateRank(int[] _allScore, int _selfChairId)
    {
        var rank = 1;
        for (var i = 0; i < _allScore.Length; i++)
            if (_allScore[i] > _allScore[_selfChairId] || (_allScore[i] == _allScore[_selfChairId] && i < _selfChairId)) rank++;
        return rank;
    }

    protected override void OnFirstRun()
    {
        AskForPage<CMD_GP_Query_RoomCardRecord_List_Result>(new CMD_GP_Query_RoomCardRecord_List(), first =>
        {
            Util.ClearChild(GetHolon("Panel_RecordContent"));
            ShowGame(first);
        });
        // The server sends a packet for each game. Only the first counts as the answer.
        On(HallMessages.RoomCards, ShowGame);
    }

    private void ShowGame(CMD_GP_Query_RoomCardRecord_List_Result result)
    {
        GetHolon("Image_NoRecord")?.Active = result.dwRecordRoomCardCount == 0;
        if (result.dwRecordRoomCardCount > 0) AddItem(result.RecordRoomCardAllUserItem);
    }

    private void AddItem(tagRecordRoomCardAllUserItem game)
    {
        var players = game.RecordRoomCardItem[..(int)Math.Min(game.PeopleNumber, Chairs)];
        var totals = new int[players.Length];
        for (var round = 0; round < Rounds; round++)
        {
            var scores = Array.ConvertAll(players, player => player.UserIDScore1[round]);
            for (var chair = 0; chair < players.Length; chair++) totals[chair] += calculateScore(scores, scores[chair]);
        }

        var item = Bundles.Template("hall_prefab/Empty_RecordContent.prefab").Clone(GetHolon("Panel_RecordContent"));
        Write(item, "Text_RecordContent_RoomNum", game.RoomNumber);
        Write(item, "Text_RecordContent_TurnCount", $"{game.GameCount}");
        Write(item, "Text_RecordContent_Time", game.szRoomCardRecordDate);
        for (var place = players.Length + 1; place <= Chairs; place++) item.Find($"Empty_RecordContent_Item_{place}")!.Active = false;
        for (var chair = 0; chair < players.Length; chair++)
        {
            var place = item.Find($"Empty_RecordContent_Item_{calculateRank(totals, chair)}")!;
            WebImageDataMgr.Instance.ShowHead(place.Find("Image_head_mask/Image_head")!.GetComponent<Image>(), players[chair].szUserIcon);
            Write(place, "Text_NickName", TextLayout.Escape(players[chair].szNickName));
            Write(place, "Text_GlodNum", $"积分{totals[chair]:+#;-#;0}");
        }
    }
}
