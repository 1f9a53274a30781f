using Client.Framework;

namespace Client.Fishing.Fish3D;

/// <summary>Opens what pops up over the 3D room: the dialogs of the 2D room, and those of its energy and its golden pig.</summary>
public sealed class PopDialogManager : GameFishRedPackage.PopDialogManager
{
    private const string Room3D = "fish_prefab";

    public PopDialogManager()
    {
        Actions[32126] = m => Open<TurnFishLogic>("Empty_TurnFish", Room3D)?.SetResultData(((MsgLongArray)m).m_nLongArray);
        Actions[32156] = _ => Open<PigListDialog>("Empty_GoldenPig", Room3D);
        Actions[32157] = _ => Open<DrawDialog>("Empty_BonusDraw", Room3D);
        Actions[32158] = _ => Open<TurnBoxLogic>("Empty_TurnBox", Room3D);
    }

    public void RequestPopFishTemplate() => Open<FishDescDialog>("Empty_PopFish", Room3D);
}
