using Client.Boot;
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Eight fish in an aquarium. Players feed six of them until the draw. Then a light stops on a fish, which pays the players who have fed it.</summary>
public sealed class WaterFishDialog() : ChatPanel("Empty_WaterFish_BG")
{
    private const int Fishes = 8;
    private const int Drawing = 2;
    private const int GoldPerFeed = 1_000_000;

    /// <summary>A kind of food. The order is that of the buttons and of a bet's columns.</summary>
    /// <param name="Least">Number that the player must have to feed with it.</param>
    private sealed record Food(int Goods, int Item, string Name, int Least, int Weight);

    private static readonly Food[] Foods =
    [
        new(Goods.Bait.ID, Goods.Bait.Item, "鱼饵", 1, 1),
        new(Goods.BronzeTorpedo.ID, Goods.BronzeTorpedo.Item, "青铜导弹", 1, 1),
        new(Goods.PurpleTorpedo.ID, Goods.PurpleTorpedo.Item, "紫金导弹", 5, 5),
        new(Goods.NuclearTorpedo.ID, Goods.NuclearTorpedo.Item, "核导弹", 10, 10),
        new(Goods.Gold.ID, 0, "金币", GoldPerFeed, 1),
    ];

    /// <summary>Portions in the current bet, by fish and food.</summary>
    private int[,] _bet = new int[Fishes, Foods.Length];
    private tagAquariumConfig _state = new();
    private int _food;
    private bool ltIsPlaying;
    private int ltLightIdx = 2;

    /// <summary>Result of the draw, until the light has stopped.</summary>
    private CMD_CS_S_OpenAqueriumResult? _opened;

    private static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>Whether fish can be fed now: the server has sent its state, and no draw is running.</summary>
    private bool IsOpen => !ltIsPlaying && _state.bSuccess && _state.cbStatus != Drawing;

    public override void Show()
    {
        base.Show();
        Enter();
    }

    public void OnClickSelectProperty(int food)
    {
        _food = food;
        Refresh();
    }

    public void OnClickPlay()
    {
        if (ltIsPlaying)
        {
            GlobalTip.Instance?.ShowFlyTips("请等待当前喂养结束");
            return;
        }
        if (Portions().Sum() == 0)
        {
            GlobalTip.Instance?.ShowErrorTip("还没有喂养鱼哦，快去喂养吧。");
            return;
        }
        (Data.wAquerium, Data.wUserGoodsID, Data.wUserGoodsCount) = (new ushort[Fishes], new ushort[Fishes, Foods.Length], new ushort[Fishes, Foods.Length]);
        for (var fish = 0; fish < Fishes; fish++)
        {
            // The server counts a bet by its own numbers of the fish, from 1, wherever they swim.
            var number = _state.nFishID[fish] - 1;
            if (number is < 0 or >= Fishes) continue;
            Data.wAquerium[number] = (ushort)WeightOf(fish);
            for (var food = 0; food < Foods.Length; food++)
            {
                if (_bet[fish, food] == 0) continue;
                (Data.wUserGoodsID[number, food], Data.wUserGoodsCount[number, food]) = ((ushort)Foods[food].Goods, (ushort)_bet[fish, food]);
            }
        }
        ltIsPlaying = true;
        Refresh();
        Ask(new CMD_GP_AqueriumBet
        {
            szCycleInfo = Data.m_accountData.m_WaterFishCycleInfo,
            wAquerium = Data.wAquerium,
            wUserGoodsID = Data.wUserGoodsID,
            wUserGoodsCount = Data.wUserGoodsCount,
        }, EndRequest);
    }

    public void OnClickCancel() => GlobalTip.Instance?.ShowMessageBoxOkCanel("是否取消喂养？确定重置喂养。", ResetWYData);

    public void OnClickBuy()
    {
        if (!_state.bSuccess)
        {
            GlobalTip.TellNoData();
            return;
        }
        Dialogs.Open(HallButtonClick.ActivityShop);
        HallMessages.GiftsOffered.Send(26, _state.PropertyGift);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.Aquarium, RefreshWaterFishInfo);
        On(HallMessages.AquariumBet, WaterResult);
        On(HallMessages.AquariumOpened, OpenAqueriumResult);

        // Bait may have been bought.
        On(HallMessages.PurchaseCredited, Refresh);
        // Goods of a payment arrive in the bag a moment later.
        On(HallMessages.BagChanged, () =>
        {
            if (!ltIsPlaying) Refresh();
        });
    }

    protected override void OnFirstRun()
    {
        BindPart("Button_WaterRule", "Empty_WaterFish_Rule", "Button_WaterClose_Rule");
        for (var fish = 1; fish < Fishes - 1; fish++)
        {
            var index = fish;
            Bind(CardOf(fish).Find("Image_Fish_Btn_bg"), () => OnClickFishID(index));
        }
        Refresh();
    }

    protected override void OnPause(bool paused) => (paused ? HallRequests.LeaveAquarium : HallRequests.LookIntoAquarium).Send();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        HallRequests.LeaveAquarium.Send();
        if (_opened is { i64AwardScore: > 0 }) ShowAward();
    }

    private static void SendWaterFish() => HallRequests.LookIntoAquarium.Send();

    /// <summary>Asks for the aquarium's state after some seconds, then every five until it comes. Draws and answers can be lost with the line.</summary>
    private void LoadAfter(double seconds) => Tween.After(seconds, () =>
    {
        if (AppConst.chatModels is { IsOpen: true }) SendWaterFish();
        LoadAfter(5);
    }, realTime: true, this, id: "WaterFishTime");

    private void Enter()
    {
        AskForPage(new CMD_GP_EnterAquerium());
        // After a draw, the aquarium's state is loaded anyway.
        KeepPage(() =>
        {
            if (_opened == null) SendWaterFish();
        });
    }

    private SceneObject CardOf(int fish) => GetHolon("Empty_WaterFish_Root")!.Children[fish];

    /// <summary>Portions of each food in the current bet.</summary>
    private IEnumerable<int> Portions() => Enumerable.Range(0, Foods.Length).Select(PortionsOf);

    private int PortionsOf(int food) => Enumerable.Range(0, Fishes).Sum(fish => _bet[fish, food]);

    private int WeightOf(int fish) => Enumerable.Range(0, Foods.Length).Sum(food => _bet[fish, food] * Foods[food].Weight);

    /// <summary>Remaining amount of a food, without the current bet. Gold from a running draw is left out, because it would reveal the result.</summary>
    private long RemainingOf(int food) =>
        Foods[food].Item == 0
            ? Data.m_accountData.m_UserScore - ((long)PortionsOf(food) * GoldPerFeed) - (_opened?.i64AwardScore ?? 0)
            : Data.m_bag.GetValueOrDefault(Foods[food].Item) - PortionsOf(food);

    private void OnClickFishID(int fish)
    {
        var food = Foods[_food];
        if (RemainingOf(_food) < food.Least)
        {
            GlobalTip.Instance?.ShowMessageBoxOkCanel($"{food.Name}数量不足!,请先充值。或选用其他道具喂养");
            return;
        }
        _bet[fish, _food]++;
        var picture = CardOf(fish).FindBelow("Image_Fish")!;
        Tween.KillTarget(picture);
        picture.LocalScale = System.Numerics.Vector3.One;
        picture.TweenPunchScale(new(0.15f, 0.15f, 0), 0.4);
        Refresh();
    }

    /// <summary>Clears the current bet.</summary>
    private void ResetWYData()
    {
        _bet = new int[Fishes, Foods.Length];
        Refresh();
    }

    private void RefreshWaterFishInfo(tagAquariumConfig state)
    {
        HideRetry();
        Tween.Kill("WaterFishTime");
        if (!state.bSuccess)
        {
            GlobalTip.Instance?.ShowErrorTip(state.szMessage, () => OnClickExit());
            return;
        }
        _state = state;
        Data.m_accountData.m_WaterFishCycleInfo = state.szCycleInfo;
        for (var fish = 0; fish < Fishes; fish++)
            Write(CardOf(fish), "Text_FishMul", state.bStorage[fish] != 0 ? "20%奖池" : state.nFishMul[fish] > 0 ? $"x{state.nFishMul[fish]}" : "");
        Write("Text_LastTime", $"上次中奖池时间 {state.szLastUpdateTime}");
        // A light left on the drawn fish would look like the player's choice.
        if (state.cbStatus != Drawing) GetHolon("Image_WaterFish_Light")?.Active = false;
        if (state.cbStatus == Drawing)
        {
            Write("Text_DrawTime", "<color=yellow>正在开奖，喂养关闭！</color>");
            LoadAfter(state.dwOpenEndTicket / 1_000.0);
        }
        else SetDrawTimeByTime((int)Math.Clamp(state.i64LutteryDrawTime, 0, int.MaxValue));
        Refresh();
    }

    private void SetDrawTimeByTime(int seconds) =>
        Tween.Value(seconds, 0, seconds, left => Write("Text_DrawTime", $"开奖倒计时:<color=yellow>{left / 3600 % 24}时{left / 60 % 60}分{left % 60}秒</color>"))
            .Ease(Ease.Linear).Id("WaterFishTime").Owner(this).OnComplete(() =>
            {
                GlobalTip.Instance?.ShowFlyTips("即将开奖！");
                LoadAfter(5);
            });

    private void Refresh()
    {
        Write("Text_Jiangchi_Num", $"{_state.i64Storage}");
        for (var fish = 1; fish < Fishes - 1; fish++)
        {
            var card = CardOf(fish);
            Write(card, "Image_Fish_Btn_bg/Text_WY_Count", $"我参与:{_state.wMeBet[fish] + WeightOf(fish)}");
            Write(card, "Image_AllBet/Text_AllWY_Count", $"总参与:{_state.wAllBet[fish]}");
            card.Find("Image_Fish_Btn_bg")!.GetComponent<Button>()!.Interactable = IsOpen;
        }
        var list = GetHolon("SelectPropertyList")!;
        for (var food = 0; food < Foods.Length; food++)
        {
            var button = list.Find($"pro{food + 1}")!;
            button.GetComponent<Image>()!.Sprite = Bundles.Sprite(food == _food ? "cell_gold" : "cell");
            button.Find("Food")!.GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas($"property{Foods[food].Goods}");
            Write(button, "Text_CurPropertyCount", CustomNum.StringNumber2(RemainingOf(food), 2, zeroFill: false));
        }
        foreach (var name in new[] { "Button_WaterPlay", "Button_WaterCancel" }) GetUIComponent<Button>(name)?.Interactable = IsOpen;
    }

    /// <summary>Called when the answer to a bet is missing. The server may have taken the food, so a second press mustn't send it again.</summary>
    private void EndRequest()
    {
        ltIsPlaying = false;
        ResetWYData();
    }

    private void WaterResult(CMD_CS_S_AqueriumBetResult result)
    {
        ltIsPlaying = false;
        if (result.bSuccessed) (_state.i64Storage, _state.wAllBet, _state.wMeBet) = (result.i64Storage, result.wAllBet, result.wMeBet);
        // The round may have ended.
        else LoadPageAgain();
        GlobalTip.Instance?.ShowFlyTips(result.bSuccessed ? "喂养成功！" : result.szNotifyContent);
        ResetWYData();
    }

    /// <summary>Moves the light to the drawn fish. Food in a bet that wasn't sent stays with the player.</summary>
    private void OpenAqueriumResult(CMD_CS_S_OpenAqueriumResult opened)
    {
        if (opened.wOpenIndex < 1 || opened.wOpenIndex > Fishes) return;
        Tween.Kill("WaterFishTime");
        Write("Text_DrawTime", "<color=yellow>正在开奖，喂养关闭！</color>");
        _state.cbStatus = Drawing;
        ltIsPlaying = false;
        _opened = opened;
        ResetWYData();
        var from = ltLightIdx;
        ltLightIdx = opened.wOpenIndex - 1;
        LightRun.Round(GetHolon("Image_WaterFish_Light")!, [.. GetHolon("Empty_WaterFish_Root")!.Children], from, ltLightIdx, () =>
        {
            ShowAward();
            Refresh();
            LoadAfter(0);
        }, opened.wTimes);
    }

    /// <summary>Shows the won gold, even if it is 0, because the draw is over. Only an award that is still open isn't disturbed by that.</summary>
    private void ShowAward()
    {
        var (won, isPool) = (_opened!.i64AwardScore, _opened.wOpenIndex == 1);
        _opened = null;
        Data.BeginAward();
        if (won == 0 && Data.AwardData.Count + Data.AwardEuqipData.Count > 0) return;
        Data.AwardData[Goods.Gold.ID] = Data.AwardData.GetValueOrDefault(Goods.Gold.ID) + won;
        Dialogs.Open(HallButtonClick.AwardTip);
        if (isPool) HallMessages.PoolAward.Send();
    }
}
