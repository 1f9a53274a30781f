using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Base class of dialogs with a draw. The server draws and pays; the dialog plays the result, one draw at a time, and then shows the award.</summary>
public abstract class DrawPanel(string panel) : ServicePanel(panel)
{
    /// <summary>Award of the draw that is being played.</summary>
    private Award? _award;

    /// <summary>Whether the page has to be loaded again when the current draw has ended.</summary>
    private bool _isOutdated;

    /// <summary>Whether a draw is running, from the click until its award is shown.</summary>
    protected bool ltIsPlaying { get; private set; }

    protected static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>Ends the draw: shows its award, and allows the next one.</summary>
    public void Finish()
    {
        var award = _award;
        (ltIsPlaying, _award) = (false, null);
        award?.Show();
        OnDraw();
        if (!_isOutdated) return;
        _isOutdated = false;
        Load();
    }

    /// <summary>Shows the award before the animation has ended.</summary>
    protected void ShowAward() => _award?.Show();

    /// <summary>Number of an item in the bag, without what the running draw has won, because that would tell its result.</summary>
    protected long Held(int goods) => Data.m_bag.GetValueOrDefault(Util.GoodIDToPropID(goods)) - Hidden(goods);

    /// <summary>Number of these goods that the running draw has won, until its award is shown.</summary>
    protected long Hidden(int goods) => _award?.Hidden(goods) ?? 0;

    /// <summary>Shows the picture and count of goods. Unknown goods leave the place empty.</summary>
    protected static void ShowGoods(SceneObject? image, SceneObject? text, int goods, string count)
    {
        var picture = Hall.Instance?.GetHallAtlas($"property{goods}");
        if (image?.GetComponent<Image>() is { } icon)
        {
            icon.Sprite = picture;
            icon.Enabled = picture != null;
        }
        text?.GetComponent<Text>()?.Value = picture == null ? "" : count;
    }

    /// <summary>Formats a count, in 万 above ten thousand.</summary>
    protected static string Amount(long count) => count > 10_000 ? Util.NumberChageToWan(count) : $"{count}";

    /// <summary>Loads the page again, after the current draw if there is one.</summary>
    protected void LoadAgain()
    {
        if (ltIsPlaying) _isOutdated = true;
        else Load();
    }

    protected override void LoadPageAgain() => LoadAgain();

    protected override void OnRefused() => LoadAgain();

    /// <summary>Does nothing: each dialog updates what a purchase changes. Loading everything would close the part in which it was made.</summary>
    protected override void LoadAfterPurchase()
    {
    }

    /// <summary>Requests the content of the page.</summary>
    protected abstract void Load();

    /// <summary>Called when a draw begins or ends, to enable or disable buttons.</summary>
    protected abstract void OnDraw();

    /// <param name="wait">Message for players who try to draw again before the end.</param>
    /// <param name="play">Plays the server's result; has to call <see cref="Finish"/> at the end.</param>
    /// <param name="booked">Further changes after a success, made even if the dialog has been closed.</param>
    protected bool Draw(int activity, uint info, int operation, string wait, Action<CMD_GP_ActivityResult> play, Action? booked = null,
        params (int Goods, long Count)[] price)
    {
        if (ltIsPlaying)
        {
            GlobalTip.Instance?.ShowFlyTips(wait);
            return false;
        }
        ltIsPlaying = true;
        OnDraw();
        Ask<CMD_GP_ActivityResult>(CMD_Send.Reward((ushort)activity, info, (ushort)operation), (result, award) =>
        {
            // After a long wait, the player may have started another draw. It is ended before this one is played.
            if (_award != null) Finish();
            (ltIsPlaying, _award) = (true, award);
            play(result);
        }, Finish, booked, price);
        return true;
    }
}
