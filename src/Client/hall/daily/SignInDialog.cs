using System.Numerics;
using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>A calendar of thirty days with a gift for each. Checking in gives the gift of the next day.</summary>
public sealed class SignInDialog() : ServicePanel("Empty_SI_Bg")
{
    private const int RowHeight = 200;
    private const int DaysInRow = 5;

    /// <summary>Number of days already checked in, which is also the index of the next day.</summary>
    private int HaveDays;

    protected override double SecondsToClose => 0.4;

    public void CheckIn() => Ask<CMD_GP_CheckInResult>(new CMD_GP_CheckInDone(), _ => Object.Destroy());

    public void ShowVipPage() => Leave(HallButtonClick.Vip);

    /// <summary>Shows a day in grey if it has passed, or else in its normal colours.</summary>
    internal static void ColorChange(SceneObject cell, bool bright)
    {
        foreach (var part in cell.GetAllBelow<Graphic>(inactiveToo: true))
            if (part.Object.Name != "Have") part.Color = bright ? Color.White : Color.Gray;
    }

    protected override void OnFirstRun()
    {
        GetHolon("Empty_SI_GoSign")?.Active = false;
        AskForPage<CMD_GP_CheckInInfo>(new CMD_GP_CheckInQueryInfo(), Fill);
        SoundManager.Play("hall_sound1/sgin");
    }

    /// <summary>When the calendar closes, opens the gifts of the first week if one is available today.</summary>
    protected override void OnClosing()
    {
        if (Session is { bShowGiftForDay: true, bTodayGive: false })
            Tween.After(SecondsToClose, () => Dialogs.Open(HallButtonClick.SevenDay), realTime: false, owner: null);
    }

    private void Fill(CMD_GP_CheckInInfo state)
    {
        GetHolon("Empty_SI_GoSign")?.Active = !state.bTodayChecked;
        GetHolon("Empty_SI_Signed")?.Active = state.bTodayChecked;
        Write("Empty_SI_CurDays", $"{state.wSeriesDate}");
        HaveDays = state.wSeriesDate;
        if (GetHolon("Empty_SI_Content") is not { } content) return;
        Util.ClearChild(content);
        var template = Bundles.Template("hall_prefab/Empty_SI_Item.prefab");
        foreach (var (row, days) in state.SigninConfig.Chunk(DaysInRow).Index())
        {
            var line = template.Clone(content);
            for (var i = 0; i < days.Length; i++) Fill(line.Find($"SI_Item{i + 1}")!, (row * DaysInRow) + i, days[i]);
        }
        if (HaveDays / DaysInRow is var next and >= 2 && next < state.SigninConfig.Length / DaysInRow) OnBtnNumber(content, next);
    }

    private void Fill(SceneObject cell, int day, tagSigninConfig gift)
    {
        cell.Find("vip")!.Active = gift.bVipExtra;
        if (gift.bVipExtra && Bundles.Get("ui_signin").FindSprite("15") is { } noble) cell.GetComponent<Image>()!.Sprite = noble;
        cell.Find("Have")!.Active = day < HaveDays;
        cell.Find("number")!.GetComponent<Text>()!.Value = $"{gift.nGoodCount}";
        if (Hall.Instance?.GetHallAtlas($"property{gift.nGoodID}") is { } picture) cell.Find("Property")!.GetComponent<Image>()!.Sprite = picture;
        cell.Find("Time")!.GetComponent<Text>()!.Value = $"第{gift.nDayID}天";
        ColorChange(cell, day >= HaveDays);
        if (day == HaveDays) cell.AddComponent<Pulse>();
    }

    /// <summary>Scrolls a row to the top, or as far as the calendar goes.</summary>
    private void OnBtnNumber(SceneObject content, int row)
    {
        if (GetUIComponent<ScrollView>("Empty_SI_ScrollView") is not { } view) return;
        var step = RowHeight + (content.GetComponent<Column>()?.Spacing ?? 0);
        var hidden = (step * content.Children.Count) - view.Object.Size.Y;
        if (hidden > 0) Tween.Value(1f, 1 - Math.Min(1, step * row / hidden), 0.615, part => view.Position = new Vector2(0, part)).Owner(this);
    }
}
