using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>A page of the activity centre, and what plays it. Its template is "Empty_Activity_" and its name.</summary>
/// <param name="Init">Fills it when the server has sent its data, and makes it if it is not there.</param>
internal sealed record ActivityPage(string Name, Action Init)
{
    /// <summary>The goods that are staked, and the text that shows how many are left.</summary>
    public int Item { get; init; }

    public string Count { get; init; } = "";

    /// <summary>Cannot be pressed from a stake until its award is shown.</summary>
    public string[] Buttons { get; init; } = [];

    /// <summary>Tells those who stake meanwhile all the same.</summary>
    public string Wait { get; init; } = "请等上一轮结束";

    /// <summary>Plays what the server has drawn; it ends with <see cref="DrawPanel.Finish"/>.</summary>
    public Action<CMD_GP_ActivityResult>? Result { get; init; }

    public Action<CMD_GP_ActiveRecordResult>? Record { get; init; }

    /// <summary>The list of the best, for pages that have one apart.</summary>
    public Action<CMD_GP_ActiveRecordResult>? Rank { get; init; }

    public string Object => "Empty_Activity_" + Name;
}
