using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>A page of the activity centre. Its template is called "Empty_Activity_" and its name.</summary>
/// <param name="Init">Creates the page if necessary, and fills it with the server's data.</param>
internal sealed record ActivityPage(string Name, Action Init)
{
    /// <summary>Goods that a draw costs. <see cref="Count"/> names the text that shows how many are left.</summary>
    public int Item { get; init; }

    public string Count { get; init; } = "";

    /// <summary>Buttons that are disabled during a draw.</summary>
    public string[] Buttons { get; init; } = [];

    /// <summary>Message for players who try to draw again before the end.</summary>
    public string Wait { get; init; } = "请等上一轮结束";

    /// <summary>Plays the server's result; has to call <see cref="DrawPanel.Finish"/> at the end.</summary>
    public Action<CMD_GP_ActivityResult>? Result { get; init; }

    public Action<CMD_GP_ActiveRecordResult>? Record { get; init; }

    /// <summary>Shows the ranking, on pages that have one.</summary>
    public Action<CMD_GP_ActiveRecordResult>? Rank { get; init; }

    public string Object => "Empty_Activity_" + Name;
}
