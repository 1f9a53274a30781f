using System.Text.RegularExpressions;
using Client.Hall;
using Game;

namespace Tour;

/// <summary>
/// The player's money and items as the client shows them and as the practice server has them, both in the format of the server's
/// console.
/// </summary>
public static class Purses
{
    public static string Here
    {
        get
        {
            var data = HallDataMgr.Instance;
            var me = data.m_accountData;
            return $"gold {me.m_UserScore} bank {me.m_UserInsure} diamonds {me.m_Ingot} packets {me.m_RedPackage:0.##} bag {string.Join(' ', data.m_bag.Where(item => item.Value > 0).Select(item => $"{item.Key}:{item.Value}"))}";
        }
    }

    public static string There
    {
        get
        {
            var me = HallDataMgr.Instance.m_accountData;
            var purse = GameProgram.Server!.Execute($"purse {me.m_dwUserID}");
            // Some servers tell the bank's balance only to who has given the second password.
            return me.BankIsKnown ? purse : Regex.Replace(purse, @"(?<=\bbank )\d+", "0");
        }
    }
}
