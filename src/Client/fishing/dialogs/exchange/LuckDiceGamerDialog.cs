/*
 * Runs one throw at a time: OnClickAttack asks for the result, and the routine Throw plays the
 * die, walks the light and finally shows the award. SetPlaying(true) comes before the request, and
 * every way out must reach SetPlaying(false), which a failed request does through its own
 * callback. Until then both buttons are off and DiceChanged does not touch the number shown.
 */
using System.Collections;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>A board game with 40 squares. Each throw moves a light, and the player wins the prize where it stops. Fish drop the dice.</summary>
public sealed class LuckDiceGamerDialog() : HallPanel("Empty_LuckDiceGamer_BG")
{
    internal const int Squares = 40;
    private const int DiceGoods = 1000;
    private const int NothingKnown = 10003;

    private SceneObject Image_DiceLight = null!;
    private SceneObject Image_Arrow = null!;
    private bool ltIsPlaying;
    /// <summary>
    /// Square of the light, 0 to 39. It is read from the table's data on the first run, and after
    /// that only Throw moves it on.
    /// </summary>
    private int giftLightIdx;
    private bool flag;

    /// <summary>
    /// Key 0 holds the number of dice, and key 1 the player's position, which is reduced to a
    /// square with % Squares: 83 gives square 3.
    /// </summary>
    private static Dictionary<int, int> MyDice => FishManager.Instance?.MyDicesData ?? [];

    public void OnClickAttack()
    {
        if (ltIsPlaying)
        {
            GlobalTip.Instance?.ShowFlyTips("请等待上一轮结束");
            return;
        }
        if (MyDice.GetValueOrDefault(0) < 1)
        {
            GlobalTip.Instance?.ShowErrorTip("骰子数量不足");
            return;
        }
        SetPlaying(true);
        DataManager.Instance?.Ask<CMD_S_DiceResult>(this, TableRequests.ThrowDice.Of(), (result, award) => StartRoutine(Throw(result, award)),
            () => SetPlaying(false));
    }

    public void OnClickRank() => Dialogs.Open<LuckDiceRankDialog>();

    public void ShowOrHideRule()
    {
        flag = !flag;
        ShowPart("Empty_LuckDice_Rule_Bg", flag);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(RoomMessages.DiceChanged, () =>
        {
            if (!ltIsPlaying) ShowDice(MyDice.GetValueOrDefault(0));
        });
    }

    protected override void OnFirstRun()
    {
        Image_DiceLight = GetHolon("Image_LuckDice_Light")!;
        Image_Arrow = GetHolon("Image_LuckDice_Arrow")!;
        Image_DiceLight.Active = false;
        var goods = FishDataMgrRedpackage.Instance.m_gameConfig?.DiceConfig.wGoodsID ?? new short[Squares];
        // Square 0 is left as the scene has it. On the others, 0 hides the picture and a negative
        // number shows the picture of NothingKnown.
        for (var i = 1; i < Squares; i++)
        {
            var image = Square(i).Find("Image")!;
            image.Active = goods[i] != 0;
            image.GetComponent<Image>()!.Sprite = Hall.Hall.Instance?.GetHallAtlas($"property{(goods[i] < 0 ? NothingKnown : goods[i])}");
        }
        giftLightIdx = MyDice.GetValueOrDefault(1) % Squares;
        ShowDice(MyDice.GetValueOrDefault(0));
        PointAt(giftLightIdx);
    }

    private SceneObject Square(int at) => GetHolon("Empty_LuckDice_Items")!.Find($"Image{at}")!;

    private void ShowDice(long count) => Write("Text_MyLuckDice_Num", $"{count}");

    private void PointAt(int square) => Image_Arrow.LocalPosition = Square(square).LocalPosition + new System.Numerics.Vector3(0, 44, 0);

    private void SetPlaying(bool on)
    {
        ltIsPlaying = on;
        foreach (var name in new[] { "Button_LuckDice_Close", "Button_LuckDice_Attack" }) GetUIComponent<Button>(name)?.Interactable = !on;
    }

    private IEnumerator Throw(CMD_S_DiceResult result, Award award)
    {
        var die = GetHolon("Image_LuckDice_Result")!;
        die.TweenJump(die.LocalPosition, 90, 3, 1.5).Ease(Ease.Linear);
        die.TweenSpin(-1080, 1.5).Ease(Ease.OutQuad);
        // 15 faces of 0.1 seconds fill the 1.5 seconds of the jump and the spin. The number thrown
        // is set only after them.
        for (var face = 0; face < 15; face++)
        {
            SetFace(1 + (face % 6));
            yield return Wait.Seconds(0.1);
        }
        SetFace(result.cbStepNumber);
        die.TweenPunchScale(new(0.3f, 0.3f, 0), 0.4);
        // The count may already include dice won by this throw, so they are held back until the
        // light has stopped. With 6 dice in the data and 2 of them won, 4 are shown now and 6 at
        // the end.
        var won = result.wGoodsID == DiceGoods ? result.i64GoodsCount : 0;
        ShowDice(MyDice.GetValueOrDefault(0) - won);

        // Step 0 lights the square where the player stands, without moving. A 3 from square 38
        // lights 38, 39, 0 and 1.
        for (var step = 0; step <= result.cbStepNumber; step++)
        {
            if (step > 0) giftLightIdx = (giftLightIdx + 1) % Squares;
            var square = Square(giftLightIdx);
            Image_DiceLight.Active = true;
            Image_DiceLight.LocalPosition = square.LocalPosition;
            PointAt(giftLightIdx);
            square.TweenPunchScale(new(0.15f, 0.15f, 0), 0.25);
            CallBackHallSound?.Invoke(HallSoundType.Click);
            yield return Wait.Seconds(0.3);
        }
        for (var blink = 0; blink < 8; blink++)
        {
            // Odd passes switch the light on. The last is number 7, so it stays lit on the final
            // square.
            Image_DiceLight.Active = blink % 2 == 1;
            yield return Wait.Seconds(0.15);
        }
        // Catches up on the dice won and on changes that were skipped during the throw.
        ShowDice(MyDice.GetValueOrDefault(0));
        SetPlaying(false);
        award.Show();

        void SetFace(int number) => die.GetComponent<Image>()!.Sprite = ButtonManager.Instance?.GetButtonManagerSprite($"shaizi_{number}");
    }
}
