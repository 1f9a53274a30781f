namespace Client.Fishing.GameFishRedPackage;

/// <summary>Names of the controls in a dialog with a ranking.</summary>
/// <param name="Page">Name of a page. {0} is 0 for the main page and 1 for the ranking, as in the names of the tabs.</param>
/// <param name="Mark">Marker below the selected tab, with its title.</param>
/// <param name="Row">Template of a row in the ranking.</param>
/// <param name="Kind">The server's number for this ranking.</param>
public sealed record RankedParts(string Page, string Tab, string Mark, string Title, string Rule, string MyScore, string List, string Row, byte Kind,
    params string[] Titles);
