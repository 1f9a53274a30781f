/*
 * Offers a deposit tab and a withdrawal tab, with m_nCurSelectType deciding which request
 * OnClickBankOk makes. The amount buttons only fill the input field, though SetOutAll first asks
 * for the balance if it isn't known. The request callbacks don't touch the digits: OnFirstRun
 * follows the account's balance, and a change there starts ScrollNum, which draws every step
 * through SetNum.
 */
using System.Numerics;
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Moves gold between the purse and the bank. The server decides; the balance is animated to its answer.</summary>
public sealed class BankDialog() : ServicePanel("Panel_Bank")
{
    private const int Deposit = 0;
    private const int Withdrawal = 1;

    /// <summary>Pictures of the digits, starting from the right.</summary>
    private readonly List<Image> numImage = [];
    /// <summary>
    /// Pictures of the separators, also from the right.
    /// </summary>
    private readonly List<Image> dotImage = [];
    private int m_nCurSelectType = -1;

    /// <summary>
    /// Hashed anew from the field at each read, so it must be read before SwitchTabPage empties the
    /// field.
    /// </summary>
    private string Password => Util.md5(Typed("InputField_OutPwd2"));

    /// <summary>The balance that the digits show.</summary>
    private long coinNum;

    public void OnClickIn() => SwitchTabPage(Deposit);

    public void OnClickOut() => SwitchTabPage(Withdrawal);

    public void OnClickBankOk()
    {
        if (!HasPwd2)
        {
            ShowPwd2();
            return;
        }
        // Without an amount, the button serves to reveal the balance. With one typed, the
        // withdrawal goes ahead even if the balance is unknown.
        if (m_nCurSelectType == Withdrawal && !Me.BankIsKnown && Typed("InputField_OutNum") == "")
        {
            AskBalance();
            return;
        }
        if (m_nCurSelectType == Deposit) MoveGold("InputField_InNum", static amount => new CMD_GP_UserSaveScore { lSaveScore = amount }, TellMoved);
        else if (HasTypedPassword("InputField_OutPwd2"))
            MoveGold("InputField_OutNum", amount => new CMD_GP_UserTakeScore { lTakeScore = amount, szPassword = Password }, TellMoved);
    }

    public void SetIn1W() => SetIn(10_000, "一万");

    public void SetIn10W() => SetIn(100_000, "十万");

    public void SetIn50W() => SetIn(500_000, "五十万");

    public void SetIn100W() => SetIn(1_000_000, "一百万");

    public void SetInAll() => SetField("InputField_InNum", Me.m_UserScore);

    public void SetOut1W() => SetOut(10_000, "一万");

    public void SetOut10W() => SetOut(100_000, "十万");

    public void SetOut50W() => SetOut(500_000, "五十万");

    public void SetOut100W() => SetOut(1_000_000, "一百万");

    public void SetOutAll()
    {
        // Runs itself again after the answer, which must have made the balance known by then, or
        // it would ask once more.
        if (Me.BankIsKnown) SetField("InputField_OutNum", Me.m_UserInsure);
        else AskBalance(SetOutAll);
    }

    protected override void Grow(SceneObject panel)
    {
        panel.LocalScale = new Vector3(0.1f, 0.1f, 1);
        panel.TweenScale(1, 0.4).Ease(Ease.OutBack).OnComplete(() =>
        {
            // The prompt waits until the panel has grown to full size.
            if (!HasPwd2) ShowPwd2();
        });
    }

    protected override void OnFirstRun()
    {
        // There is a separator after every three digits.
        var slots = GetHolon("Empty_BankNum")!.Children.Reverse().Select(slot => slot.GetComponent<Image>()!).ToArray();
        // Counted from the right starting at 0, places 3, 7, 11 and so on are separators.
        for (var i = 0; i < slots.Length; i++) (i % 4 == 3 ? dotImage : numImage).Add(slots[i]);
        // Sets coinNum as well, so the first scroll starts from the present balance and not from
        // 0.
        SetNum(Me.m_UserInsure);
        Follow(() => GetUIComponent<Text>("Text_BankWallet")?.Value = $"{Me.m_UserScore:#,0}");
        // BankIsKnown is followed too, because a balance can become known without its number
        // changing.
        Follow(static () => (Me.m_UserInsure, Me.BankIsKnown), () =>
        {
            GetHolon("Empty_BankNum")?.Active = Me.BankIsKnown;
            GetHolon("Text_BankUnknown")?.Active = !Me.BankIsKnown;
            ScrollNum(Me.m_UserInsure);
        });
        SwitchTabPage(Deposit);
    }

    private void SwitchTabPage(int index)
    {
        // A tab button has two versions: the one ending in _1 shows while its tab is open, the one
        // ending in _0 while the other tab is.
        foreach (var part in new[] { "Button_BankIn_1", "Button_BankOut_0", "IN", "Image_in" }) GetHolon(part)?.Active = index == Deposit;
        foreach (var part in new[] { "Button_BankOut_1", "Button_BankIn_0", "OUT", "Image_out" }) GetHolon(part)?.Active = index == Withdrawal;
        GetHolon(index == Deposit ? "Button_BankIn_1" : "Button_BankOut_1")?.SetAsLastSibling();
        // Amounts and the password don't carry over to the other tab.
        foreach (var field in new[] { "InputField_InNum", "InputField_OutPwd2", "InputField_OutNum" }) GetUIComponent<InputField>(field)?.Value = "";
        GetHolon("Button_BankOk")?.GetBelow<Text>()?.Value = index == Deposit ? "确认存入" : "确认取出";
        m_nCurSelectType = index;
    }

    private static void TellMoved(CMD_GP_UserInsureSuccess done) => GlobalTip.Instance?.ShowFlyTips(done.szDescribeString);

    /// <summary>Asks for the balance, which takes the second password.</summary>
    private void AskBalance(Action? then = null)
    {
        // Without a typed password nothing is asked, and then isn't run.
        if (HasTypedPassword("InputField_OutPwd2")) Ask<CMD_GP_UserInsureInfo>(new CMD_GP_QueryInsureInfo { szPassword = Password }, _ => then?.Invoke());
    }

    private void SetIn(long amount, string name) => SetField("InputField_InNum", amount, Me.m_UserScore, $"您的金币不足{name}");

    /// <summary>
    /// An unknown balance sets no limit here, so the amount is filled in and left to the server.
    /// </summary>
    private void SetOut(long amount, string name) => SetField("InputField_OutNum", amount, Me.BankIsKnown ? Me.m_UserInsure : long.MaxValue, $"您的银行余额不足{name}");

    private void SetField(string field, long amount, long held = long.MaxValue, string refusal = "")
    {
        // Replaces what was typed and doesn't add to it: pressing 10,000 twice still gives 10,000.
        if (held >= amount) GetUIComponent<InputField>(field)?.Value = $"{amount}";
        else GlobalTip.Instance?.ShowFlyTips(refusal);
    }

    private void ScrollNum(long num)
    {
        // Stops a scroll that is still running, or both would write the digits. The new one
        // continues from the number shown at that moment.
        Tween.Kill(Object);
        var from = coinNum;
        // Halfway from 1,000 to 3,000 this shows 2,000. The final SetNum is exact, where the
        // fraction may lose digits of a very large balance.
        Tween.Value(0d, 1d, 0.5, part => SetNum(from + (long)((num - from) * part)))
            .Id(Object).Owner(Object).Ease(num < from ? Ease.OutExpo : Ease.InExpo).OnComplete(() => SetNum(num));
    }

    /// <summary>Shows a balance. One with too many digits is shown as nines only.</summary>
    private void SetNum(long num)
    {
        coinNum = num;
        var digits = $"{Math.Max(0, num)}";
        if (digits.Length > numImage.Count) digits = new string('9', numImage.Count);
        // For 1234567, place 0 gets "h7" and place 6 gets "h1". Places further left get "l0".
        for (var i = 0; i < numImage.Count; i++) numImage[i].Sprite = Digit(i < digits.Length ? $"h{digits[^(i + 1)]}" : "l0");
        // Seven digits light (7 - 1) / 3 = 2 separators, four light one, and three light none.
        for (var i = 0; i < dotImage.Count; i++) dotImage[i].Sprite = Digit(i < (digits.Length - 1) / 3 ? "hpoint" : "ld");
    }

    private static Sprite Digit(string name) => Bundles.Sprite($"hall_image3/{name}");
}
