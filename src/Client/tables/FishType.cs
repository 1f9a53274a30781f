namespace Client.Tables;

/// <summary>The flavour of the fishing game being played; <see cref="Null"/> counts as 2D.</summary>
public enum FishType
{
    Null,
    Fish_2D,
    Fish_3D,
}
