/*
 * Friends, letters and guild deposits are filled with 300 entries each on the practice server, and
 * the rows of each opened list are counted.
 */
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using Server;

namespace ClientTests.Social;

/// <summary>A list is sent whole, in one packet, however long it is.</summary>
public sealed class LongListTests
{
    private const int Length = 300;

    [Fact]
    public void FriendsLettersAndTheGuildsBagAreShownWhole()
    {
        using var game = new SteppedGame();
        game.LogOn();
        var player = game.Server.Accounts.Find(HallDataMgr.Instance.m_accountData.m_dwUserID)!;
        // IDs from 500,000 to 500,299, each with an account of its own, since the friends shown
        // must exist on the server.
        foreach (var id in Enumerable.Range(500_000, Length))
            player.Friends.Add(game.Server.Accounts.Add(new Player { UserID = (uint)id, Account = $"{id}", NickName = $"{id}" }).UserID);
        player.Letters = [.. Enumerable.Range(1, Length).Select(i => new Letter { ID = i, Title = $"{i}" })];
        (player.GuildID, player.Guild) = (player.UserID, new Guild
        {
            ID = player.UserID, Members = [player.UserID],
            Deposits = [.. Enumerable.Range(1, Length).Select(i => new Deposit { ID = (uint)i, Giver = player.UserID, Item = Goods.BronzeTorpedo.Item, Count = 1 })],
        });
        // The client logged on before the lists were filled. Being thrown out makes it log on and
        // load them again, for which the six seconds leave time.
        game.Server.Execute($"kick {player.UserID}");
        game.Pass(6);

        game.Play("click Button_HallFriends", "click Empty_FD_Btn_FL", "click Empty_FL_Button1", "pause 0.5");
        Assert.Equal(Length, Rows("Empty_FD_Friendlist_Content"));
        game.Play("clear Empty_Dialog", "click Button_HallMail", "wait Panel_Mail", "pause 0.5");
        Assert.Equal(Length, Rows("Empty_MN_ScrollViewCon"));
        game.Play("clear Empty_Dialog", "post 26005 MsgInt 46", "wait Panel_Guild", "pause 0.5", "click Button_2_0", "pause 0.5",
            "click Button_BagAccpetRecordGuild", "wait Recode", "pause 0.5");
        // The same 300 deposits appear twice, as contents of the bag and as records of who gave
        // them.
        Assert.Equal(Length, Rows("ScrollView_Bag"));
        Assert.Equal(Length, Rows("ScrollViewRecode"));

        static int Rows(string list)
        {
            // Rows lie in the content of a scroll view, or directly below the object if it has
            // none. Inactive rows don't count.
            var rows = Scene.Find(list)!;
            return (rows.GetComponent<ScrollView>()?.Content ?? rows).Children.Count(row => row.Active);
        }
    }
}
