using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// The looks of objects in templates, from "looks.xml" of the kit. An entry without "look" applies to all objects of its kind; one
/// with a look adds to that.
/// </summary>
public sealed class LookBook
{
    public const string Bundle = "kit";
    public const string FileName = "looks.xml";
    private static LookBook? _current;
    private readonly Dictionary<(string Kind, string? Look), XElement> _entries = [];
    private readonly XDocument _document;

    private LookBook(string xml)
    {
        try
        {
            _document = XDocument.Parse(xml, LoadOptions.SetLineInfo);
        }
        catch (XmlException error)
        {
            throw new AssetException($"kit/{FileName}({error.LineNumber}): {error.Message}", error);
        }
        foreach (var entry in _document.Root!.Elements())
            foreach (var look in entry.Attribute("look")?.Value.Split(' ') ?? [null!])
                _entries[(entry.Name.LocalName, look)] = entry;
    }

    public static LookBook Current =>
        _current ??= new LookBook(Bundles.Get(Bundle).ReadText(FileName) ?? throw new AssetException($"the kit has no {FileName}"));

    /// <summary>Makes the next access read the file again.</summary>
    public static void Forget() => _current = null;

    public XElement? Find(string kind, string? look) => _entries.GetValueOrDefault((kind, look));

    internal bool Holds(XObject node) => node.Document == _document;
}
