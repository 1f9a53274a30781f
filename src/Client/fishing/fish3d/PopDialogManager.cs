using Client.Framework;

namespace Client.Fishing.Fish3D;

/// <summary>Opens what pops up over the 3D room: the dialogs of the 2D room, and those of its energy and its golden pig.</summary>
public sealed class PopDialogManager : GameFishRedPackage.PopDialogManager
{
    private const string Room3D = "fish_prefab";
    private const ushort Book = 32301;

    protected override void AddMessages()
    {
        base.AddMessages();
        On(RoomMessages.TurnFishWon, m => Open<TurnFishLogic>("Empty_TurnFish", Room3D)?.SetResultData(m));
        On(RoomMessages.OpenPigWinners, () => Open<PigListDialog>("Empty_GoldenPig", Room3D));
        On(RoomMessages.OpenDraw, () => Open<DrawDialog>("Empty_BonusDraw", Room3D));
        On(RoomMessages.OpenTurnBox, () => Open<TurnBoxLogic>("Empty_TurnBox", Room3D));
    }

    protected override string ComponentOf(ushort reply) => reply == Book ? "Fish3D.FishDescDialog" : base.ComponentOf(reply);
}
