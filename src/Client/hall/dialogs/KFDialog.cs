/*
 * Fills in the two customer service contacts from AppConst when the dialog first runs, skipping a
 * text that is missing.
 */
using Client.Boot;
using Engine;

namespace Client.Hall;

/// <summary>Shows how to reach customer service.</summary>
public sealed class KFDialog() : HallPanel("Image_KFBackGround")
{
    protected override void OnFirstRun()
    {
        GetUIComponent<Text>("Empty_KFQQ")?.Value = AppConst.ServerQQ;
        GetUIComponent<Text>("Empty_WXGZH")?.Value = AppConst.WXGZH;
    }
}
