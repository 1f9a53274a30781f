namespace Client.Fishing.GameFishRedPackage;

/// <summary>What the parts of a dialog with a ranking are called.</summary>
/// <param name="Page">{0} is 0 for the own page and 1 for the ranking; in the buttons that open them, too.</param>
/// <param name="Mark">Slides below the chosen tab and bears its title.</param>
/// <param name="Row">The template of a place in the ranking.</param>
/// <param name="Kind">What the server ranks.</param>
public sealed record RankedParts(string Page, string Tab, string Mark, string Title, string Rule, string MyScore, string List, string Row, byte Kind,
    params string[] Titles);
