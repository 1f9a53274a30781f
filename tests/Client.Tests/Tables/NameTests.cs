using System.Text.RegularExpressions;
using Client.Tables;
using Define3D = Client.Tables.Fish3D.Define;

namespace ClientTests.Tables;

/// <summary>Players tell things apart by their names.</summary>
public sealed class NameTests
{
    /// <summary>Several kinds of fish carry tickets or phone credit, some gods have a common name, and two cards call different fish.</summary>
    private static readonly string[] Shared = ["奖券", "话费", "海神鱼", "召唤卡"];

    public static TheoryData<string, string[]> Lists => new()
    {
        { "cannons", [.. ConnonConfig.configs.Values.Select(static cannon => WithoutLevel(cannon.name))] },
        { "3D cannons", [.. Client.Tables.Fish3D.ConnonConfig.configs.Values.Skip(1).Select(static cannon => WithoutLevel(cannon.name))] },
        { "wings", [.. Define.WingIdName.Values] },
        { "items", [.. ItemConfig.ItemConfigs.Values.Select(static item => item.name)] },
        { "descriptions of items", [.. ItemConfig.ItemConfigs.Values.Select(static item => item.description)] },
        { "goods", Define.PropertyName },
        { "fish", [.. Define.Fish2DNameForKind.Values] },
        { "3D fish", [.. Define.Fish3DNameForKind.Values] },
        { "fish of boss scenes", [.. Define.BossScenFishNameForKind.Values] },
    };

    private static string WithoutLevel(string cannon) => Regex.Replace(cannon, @"^VIP\d+", "");

    [Theory]
    [MemberData(nameof(Lists))]
    public void NoNameMeansTwoThings(string list, string[] names) =>
        Assert.Empty(names.Except(Shared).Where(name => names.Count(other => other == name) > 1).Select(name => $"{list}: {name}"));

    /// <summary>The level that brings a cannon is the one in its name and its description.</summary>
    [Fact]
    public void ACannonNamesItsOwnLevel()
    {
        for (var level = 0; level <= Define.Max_VipLevel; level++)
            foreach (var cannon in new[] { ConnonConfig.Of(Define.CannonId(0, level)), Client.Tables.Fish3D.ConnonConfig.Of(Define3D.CannonId(0, level)) })
                foreach (Match named in Regex.Matches($"{cannon.name} {cannon.description}", @"(?<=VIP|贵族)\d+"))
                    Assert.Equal($"{cannon.name}: {level}", $"{cannon.name}: {named.Value}");
    }
}
