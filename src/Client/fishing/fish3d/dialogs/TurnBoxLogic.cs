/*
 * Asks the server to open a box as soon as the dialog is created, and closes again if that fails.
 * The answer fills the cells, a PrizeRing runs them past the frame, and only after it has stopped
 * and the shine has been shown does the award appear and the dialog go.
 */
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.Fish3D;

/// <summary>Opens a box that was earned by shots. Its prizes run past a frame and stop at the one that was won.</summary>
public sealed class TurnBoxLogic() : RoomDialog("Panel_TurnBox")
{
    private const float CellWidth = 150;
    private const double DisappearTime = 2.5;

    protected override void OnCreated()
    {
        base.OnCreated();
        Show("Box_Shine", false);
        DataManager.Instance?.Ask<CMD_S_OpenRedPackageBox>(this, TableRequests.OpenRedPacket.Of(), SuccessOpenRedPacket, () => OnClickClose());
    }

    private void SuccessOpenRedPacket(CMD_S_OpenRedPackageBox r, Award award)
    {
        Show("ActionObj", true);
        var cells = new List<SceneObject>();
        var won = 0;
        // The ring counts only visible cells, so the winner's index is translated: if prize 1 has
        // a negative id and cbIndex is 3, won becomes 2.
        foreach (var (i, prize) in r.PropItemBox.Index())
        {
            var cell = GetHolon($"item{i}")!;
            cell.Active = prize.iPropID >= 0;
            if (!cell.Active) continue;
            if (i == r.cbIndex) won = cells.Count;
            cells.Add(cell);
            cell.Find("Num")!.GetComponent<Text>()!.Value = $"{prize.dPropNum}";
            cell.Find("Name")!.GetComponent<Text>()!.Value = prize.szPropName;
            cell.Find("Image")!.GetComponent<Image>()!.Sprite = Hall.Hall.Instance?.GetHallAtlas($"property{prize.iPropID}");
        }
        // The ring needs at least one cell, since its tween is owned by the first.
        if (cells.Count > 0) new PrizeRing(cells, CellWidth).Turn(won, () => Present(award));
    }

    /// <summary>
    /// Runs when the ring has stopped, so the award doesn't give the result away early.
    /// </summary>
    private void Present(Award award)
    {
        Show("Box_Shine", true);
        Tween.After(DisappearTime, () =>
        {
            award.Show();
            Object.Destroy();
        }, realTime: true, this);
    }
}
