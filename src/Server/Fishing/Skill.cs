using Protocol;

namespace Server;

/// <summary>A skill that lasts for some seconds and uses up an item.</summary>
public sealed record Skill(int Item, int Seconds)
{
    public static readonly Skill[] All =
    [
        new(Goods.Freeze.Item, 10), new(Goods.CallFish.Item, 10), new(Goods.LockFish.Item, 30), new(Goods.Rage.Item, 20), new(Goods.Scatter.Item, 20),
        new(Goods.CallSuperFish.Item, 45),
    ];
}
