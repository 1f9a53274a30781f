/*
 * Checks that the tip on an empty list of suggested friends changes once the player has noble rank
 * 9 and already knows everybody.
 */
using Client.Hall;

namespace ClientTests.Social;

public sealed class FriendTests
{
    [Fact]
    public void ANobleWhoKnowsEverybodyIsNotToldToBecomeANoble()
    {
        using var game = new SteppedGame();
        game.LogOn();
        var player = game.Server.Accounts.Find(HallDataMgr.Instance.m_accountData.m_dwUserID)!;
        game.Play("click Button_HallFriends", "expect Empty_FD_AddFriendTips 达到贵族9后", "clear Empty_Dialog", $"server vip {player.Account} 9");
        // Befriends all other accounts, so the server has nobody left to suggest.
        foreach (var other in game.Server.Accounts.All().Where(other => other != player)) player.Friends.Add(other.UserID);
        game.Play("click Button_HallFriends", "expect Empty_FD_AddFriendTips 没有找到新的玩家");
    }
}
