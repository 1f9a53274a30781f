using System.Numerics;
using Define = Client.Tables.Fish3D.Define;

namespace Client.Fishing.Fish3D;

/// <summary>One bullet in the 3D room's finer space.</summary>
public sealed class BulletItem : GameFishRedPackage.BulletItem
{
    protected override Vector2 Sea => Define.Screen;

    protected override int Step => 30;
}
