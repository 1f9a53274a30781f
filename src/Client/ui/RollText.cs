using System.Text.RegularExpressions;
using Client.Hall;
using Client.Tables;
using Engine;

namespace Client.Ui;

/// <summary>
/// A rolling text with words and pictures of items. Servers mark players, fish and items as in "[player]阿海[/player]",
/// "[fish]7[/fish]" and "[item]5[/item]"; invalid marks are shown as written.
/// </summary>
internal sealed partial class RollText
{
    private readonly List<Piece> _pieces = [];

    /// <param name="Item">Goods ID of the item to show instead of words; 0 for none.</param>
    public readonly record struct Piece(string Words, int Item = 0);

    public IReadOnlyList<Piece> Pieces => _pieces;

    /// <summary>The whole text, with names instead of pictures.</summary>
    public string Words => string.Concat(_pieces.Select(static p => p.Item == 0 ? p.Words : BagItem.Name(p.Item)));

    [GeneratedRegex(@"\[player\](?<player>.*?)\[/player\]|\[fish\](?<fish>\d{1,6})\[/fish\]|\[item\](?<item>\d{1,6})\[/item\]", RegexOptions.Singleline)]
    private static partial Regex Marks { get; }

    /// <summary>A text without marks.</summary>
    public static RollText Plain(string words)
    {
        var text = new RollText();
        text.Add(words);
        return text;
    }

    public static RollText Parse(string message)
    {
        var text = new RollText();
        var words = "";
        var at = 0;
        foreach (Match mark in Marks.Matches(message))
        {
            words += message[at..mark.Index];
            at = mark.Index + mark.Length;
            if (mark.Groups["player"] is { Success: true, Value: var name }) words += $"<color=#00FFFF>{TextLayout.Escape(name)}</color>";
            else if (mark.Groups["fish"] is { Success: true, Value: var kind }) words += $"<color=#FF0000>{FishConfig.NameOf(int.Parse(kind))}</color>";
            else
            {
                text.Add(words);
                text._pieces.Add(new Piece("", int.Parse(mark.Groups["item"].Value)));
                words = "";
            }
        }
        text.Add(words + message[at..]);
        return text;
    }

    private void Add(string words)
    {
        if (words != "") _pieces.Add(new Piece(words.Replace('\n', ' ')));
    }
}
