/*
 * Loops an idle animation on the chest until GetAward gets a yes from the server, then plays the
 * opening and, two seconds later, closes the dialog and shows the award.
 */
using Client.Framework;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The gift for a new player, in a chest that opens.</summary>
public sealed class NewPlayerAwardDialog() : ServicePanel("NP_Bg")
{
    private const string IdleAnimation = "idle";
    private const string OpeningAnimation = "open";

    public void GetAward()
    {
        Ask<CMD_GP_GiveResiterGiftResult>(new CMD_GP_GiveResiterGift(), (_, award) =>
        {
            // Hidden at once, so that the gift can't be requested again during the two seconds
            // before the dialog closes.
            GetHolon("Empty_NP_BtnGet")?.Active = false;
            Play(OpeningAnimation);
            Tween.After(2, () =>
            {
                OnClickExit();
                award.Show();
                HallMessages.AwardButtons.Send();
            }, realTime: true, this);
        });
    }

    protected override void OnFirstRun()
    {
        Play(IdleAnimation);
        SoundManager.Play("hall_sound1/newplayergift");
    }

    private void Play(string animation) => Object.GetBelow<Skeleton>()?.Play(animation, loop: true);
}
