using Client.Boot;
using Engine;

namespace Client.Hall;

/// <summary>The head of another player: his own picture, or else the face that he has chosen, in the frame of his VIP level.</summary>
internal static class Portrait
{
    private const int Faces = 5;

    public static void Show(SceneObject? head, string icon, uint face, SceneObject? frame = null, int vip = 0, float size = 85)
    {
        if (head?.GetComponent<Image>() is { } picture)
        {
            picture.Sprite = Bundles.Sprite($"common_image2/head{(face + Faces - 1) % Faces + 1}");
            WebImageDataMgr.Instance.ShowHead(picture, icon);
        }
        if (frame != null) ResourceFactory.LoadVipBorder(vip, frame, size, size);
    }
}
