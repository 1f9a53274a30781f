using Engine;

namespace ClientTests.Login;

public sealed class ProfileTests
{
    /// <summary>A server may send level, cannons and wings in any order, or only some of them.</summary>
    [Fact]
    public void TheProfileShowsWhatHasComeInAnyOrder()
    {
        using var game = new SteppedGame();
        game.LogOn();
        game.Server.Execute("silent");
        game.Play(
            "click Button_PCenter",
            "wait PCenter_bg",
            "click PCenter_RightButton_2",
            "server send CMD_GP_WingParameter i64WingData=1 WingInfoForUser[0].i64WingData=1 WingInfoForUser[0].szWingName=海翼",
            "expect PCenter_Text_WingName 海翼",
            "server send CMD_GP_GrowLevelParameter wCurrLevelID=7 dwExperience=5 dwUpgradeExperience=10",
            "expect PCenter_Level 7",
            "expect PCenter_Progress_Txt 5/10",
            "click PCenter_RightButton_0",
            "expect PCenter_Content/[等级礼包]/number 等级8",
            "pause 16");
        Assert.Null(Scene.Find("Empty_Retry"));
    }

    /// <summary>Whoever wants a second password has to bind a phone first, while the page of both is open behind the dialogs.</summary>
    [Fact]
    public void ThePageShowsAPhoneThatWasBoundOnTheWay()
    {
        using var game = new SteppedGame();
        game.LogOn();
        game.Play(
            "click Button_PCenter",
            "wait PCenter_bg",
            "click Button_BindPhone",
            "expect PCenter_PGP_Phone 未绑定手机号",
            "click PCenter_PGP_SetPassword",
            "wait Empty_MGP_Bg",
            "click Empty_MGP_BindPhone_GetCode",
            "wait Panel_BindPhone",
            "pause 0.5",
            "type InputField_PhoneNum 13900001234",
            "click Button_BindPhone_GetCode",
            "click Button_ErrorTip1",
            "type InputField_CodeNum {Text_ErrorTip1}",
            "click Button_BindPhone_Ok",
            "expect PCenter_PGP_Phone 139****1234");
    }
}
