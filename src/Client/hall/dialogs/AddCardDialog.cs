namespace Client.Hall;

/// <summary>A message about room cards.</summary>
public sealed class AddCardDialog() : HallPanel("Image_AddRoomCardBg");
