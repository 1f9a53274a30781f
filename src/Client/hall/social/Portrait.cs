using Client.Boot;
using Engine;

namespace Client.Hall;

/// <summary>Shows a player's head: an own picture or else one of the standard faces, in the frame of the VIP level.</summary>
internal static class Portrait
{
    private const int Faces = 5;

    /// <param name="face">Number of the standard face; null for the player himself, who wears the same one everywhere.</param>
    public static void Show(SceneObject? head, string icon, uint? face, SceneObject? frame = null, int vip = 0, float size = 85)
    {
        if (head?.GetComponent<Image>() is { } picture)
        {
            picture.Sprite = Bundles.Sprite($"common_image2/{(face == null ? "defaultHeadImg" : $"head{(face + Faces - 1) % Faces + 1}")}");
            WebImageDataMgr.Instance.ShowHead(picture, icon);
        }
        if (frame != null) ResourceFactory.LoadVipBorder(vip, frame, size, size);
    }
}
