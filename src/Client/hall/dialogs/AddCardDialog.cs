namespace Client.Hall;

/// <summary>Shows a message about room cards.</summary>
public sealed class AddCardDialog() : HallPanel("Image_AddRoomCardBg");
