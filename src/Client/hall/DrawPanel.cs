using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// A dialog where something is staked. The server draws and pays; the dialog plays what it has drawn, one draw at a time, and
/// then shows the award.
/// </summary>
public abstract class DrawPanel(string panel) : ServicePanel(panel)
{
    /// <summary>Of the draw that is played.</summary>
    private Award? _award;

    /// <summary>The new state shows when the draw that is played has ended.</summary>
    private bool _isOutdated;

    /// <summary>A draw runs, from the press to its award.</summary>
    protected bool ltIsPlaying { get; private set; }

    protected static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>The draw is over: its award is shown, and the next one may begin.</summary>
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

    /// <summary>Tells what was won while the rest is still played.</summary>
    protected void ShowAward() => _award?.Show();

    protected static long Held(int goods) => Data.m_bag.GetValueOrDefault(Util.GoodIDToPropID(goods));

    /// <summary>Goods with their picture and their count; places that hold nothing known are left empty.</summary>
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

    /// <summary>Exactly ten thousand is written out.</summary>
    protected static string Amount(long count) => count > 10_000 ? Util.NumberChageToWan(count) : $"{count}";

    /// <summary>Something else than a draw has changed what is shown.</summary>
    protected void LoadAgain()
    {
        if (ltIsPlaying) _isOutdated = true;
        else Load();
    }

    protected override void LoadPageAgain() => LoadAgain();

    protected override void OnRefused() => LoadAgain();

    /// <summary>Each knows what a purchase changes for it. To load everything would close the part in which it was made.</summary>
    protected override void LoadAfterPurchase()
    {
    }

    /// <summary>Asks for what is shown.</summary>
    protected abstract void Load();

    /// <summary>A draw begins or ends: shows what can be pressed now.</summary>
    protected abstract void OnDraw();

    /// <param name="wait">Tells those who stake again meanwhile.</param>
    /// <param name="play">Plays what the server has drawn; it ends with <see cref="Finish"/>.</param>
    /// <param name="booked">What else a success changes, also when the dialog has gone.</param>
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
            // Who has waited long may have staked something else since.
            if (_award != null) Finish();
            (ltIsPlaying, _award) = (true, award);
            play(result);
        }, Finish, booked, price);
        return true;
    }
}
