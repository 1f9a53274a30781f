namespace Client.Tables;

/// <summary>Whether the open fishing game is the 2D or the 3D one. <see cref="Null"/> counts as 2D.</summary>
public enum FishType
{
    Null,
    Fish_2D,
    Fish_3D,
}
