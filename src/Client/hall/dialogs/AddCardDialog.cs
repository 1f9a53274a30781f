namespace Client.Hall;

/// <summary>News of room cards, to be read and closed.</summary>
public sealed class AddCardDialog() : HallPanel("Image_AddRoomCardBg");
