/*
 * Puts the privacy policy from the channel's settings into the text when the dialog first runs.
 */
using Client.Boot;
using Engine;

namespace Client.Hall;

/// <summary>Shows the privacy policy.</summary>
public sealed class IntroduceDialog() : HallPanel("Empty_IntroduceBg")
{
    protected override void OnFirstRun() => GetUIComponent<Text>("Empty_IntroduceTxt")?.Value = AppConst.channelVarianceData.privacyPolicy;
}
