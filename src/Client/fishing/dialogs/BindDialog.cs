using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Asks the player to secure the account, which the hall does: its only button leads there.</summary>
public sealed class BindDialog() : RoomDialog("Bind_Panel")
{
    public void GoToHall() => RoomMessages.ToHall.Send();
}
