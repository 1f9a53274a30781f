namespace Client.Fishing.GameFishRedPackage;

/// <summary>Ranking of the players whose dice have won the most this week.</summary>
public sealed class LuckDiceRankDialog() : RankedDialog("Empty_LuckDiceGamer_BG", Parts)
{
    private static readonly RankedParts Parts = new("", "", "", "", "", "Empty_LuckSton_MyScore", "Empty_LuckStonType1_Content", "Empty_LuckStonType1_Item", 4);

    protected override string NobleOf(int level) => $"{level}";

    protected override void OnFirstRun() => AskForRanking();

    protected override void RefreshPanelData()
    {
    }
}
