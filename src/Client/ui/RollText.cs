using System.Text.RegularExpressions;
using Client.Hall;
using Client.Tables;
using Engine;

namespace Client.Ui;

/// <summary>
/// A text that rolls: words and pictures of items in turn. Servers mark players, fish and items in theirs, as in
/// "[player]阿海[/player]", "[fish]7[/fish]" and "[item]5[/item]"; broken marks stay as they were written.
/// </summary>
internal sealed partial class RollText
{
    private readonly List<Piece> _pieces = [];

    /// <param name="Item">The goods to show in place of words, or 0.</param>
    public readonly record struct Piece(string Words, int Item = 0);

    public IReadOnlyList<Piece> Pieces => _pieces;

    /// <summary>For strips that show words alone: items by their names.</summary>
    public string Words => string.Concat(_pieces.Select(static p => p.Item == 0 ? p.Words : BagItem.Name(p.Item)));

    [GeneratedRegex(@"\[player\](?<player>.*?)\[/player\]|\[fish\](?<fish>\d{1,6})\[/fish\]|\[item\](?<item>\d{1,6})\[/item\]", RegexOptions.Singleline)]
    private static partial Regex Marks { get; }

    /// <summary>Words of the client's own, without marks.</summary>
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
