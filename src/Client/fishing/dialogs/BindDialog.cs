using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Asks the player to secure the account. Its button returns to the hall, where that can be done.</summary>
public sealed class BindDialog() : RoomDialog("Bind_Panel")
{
    public void GoToHall() => RoomMessages.ToHall.Send();
}
