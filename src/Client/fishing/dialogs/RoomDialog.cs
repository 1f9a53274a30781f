using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>A dialog of the 2D room. It blurs the sea as long as it lives, and closes once.</summary>
/// <param name="panel">The object of its template that shrinks when it closes.</param>
public abstract class RoomDialog(string panel) : FishRedPackageBase
{
    private bool _closing;

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    /// <summary>False when it is closing already: what is pressed while it shrinks counts no more.</summary>
    public bool OnClickClose()
    {
        if (_closing) return false;
        _closing = true;
        Click();
        if (GetHolon(panel) is { } shrinks) shrinks.TweenScale(0, 0.2).Ease(Ease.InBack).OnComplete(Object.Destroy);
        else Object.Destroy();
        return true;
    }

    protected override void OnCreated()
    {
        AddBehaviour();
        Functions.CameraBlur(GameCamera.FishCamera, true);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Functions.CameraBlur(GameCamera.FishCamera, false);
    }

    protected void Click() => CallBackFishSound?.Invoke(FishSoundType.Click);

    protected void Write(string name, string text) => GetUIComponent<Text>(name)?.Value = text;

    protected void Show(string name, bool on) => GetHolon(name)?.Active = on;

    protected static Sprite? PictureOf(string name) => ButtonManager.Instance?.GetButtonManagerSprite(name);

    protected static CMD_S_GameConfig? Config => FishDataMgrRedpackage.Instance.m_gameConfig;
}
