using Client.Framework;
using Engine;

namespace Client.Ui;

/// <summary>Tells the player what happened.</summary>
public sealed partial class GlobalTip : LoginBase
{
    /// <summary>Nothing before the first screen has loaded it.</summary>
    public static GlobalTip? Instance { get; private set; }

    public void ShowErrorTip(string msg, Action? func = null) => Log.Warn(msg);

    public void HideLoadingTip()
    {
    }
}
