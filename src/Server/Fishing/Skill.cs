namespace Server;

/// <summary>What a player can switch on for a while, by the id of the item that it uses up.</summary>
public sealed record Skill(int Item, int Seconds)
{
    public const int Freeze = 110;
    public const int CallFish = 111;
    public const int Rage = 113;

    public static readonly Skill[] All = [new(Freeze, 10), new(CallFish, 10), new(112, 30), new(Rage, 20), new(145, 20)];
}
