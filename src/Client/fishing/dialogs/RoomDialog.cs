using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Base class of the dialogs at a fishing table.</summary>
public abstract class RoomDialog(string panel) : Dialog(32000, Handle<FishRedPackageBehaviour>, panel)
{
    protected override HallSoundType ClosingSound => HallSoundType.Click;

    protected static CMD_S_GameConfig? Config => FishDataMgrRedpackage.Instance.m_gameConfig;

    protected static bool IsBossRoom => Config?.nGameType == 2;

    /// <summary>Whether players collect points for the rankings here.</summary>
    protected static bool IsMatch => Config?.nGameType == 3;

    public bool OnClickClose() => Close();

    protected static Sprite? PictureOf(string name) => ButtonManager.Instance?.GetButtonManagerSprite(name);
}
