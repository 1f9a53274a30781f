using System.Numerics;

namespace Engine;

/// <summary>
/// A figure that consists of parts, with animations. It is read from a text file:
/// <code>
/// part barrel sprite=cannon_barrel pivot=0.5,0.2
/// part flash  in=barrel at=0,60 sprite=muzzle_flash add hidden
///
/// animation fire 0.4
///   barrel move 0:0,0 0.05:0,-12:OutQuad 0.4:0,0
///   flash  show 0:yes 0.1:no
///   event  0.05:bang
/// </code>
/// A part can also have turn=, scale=, color= and order=. Parts of equal order are drawn as listed. Positions are in pixels, y up.
/// A * in a sprite's name is replaced by the skeleton's skin, so that one file serves many cannons.
/// </summary>
public sealed class SkeletonData
{
    private readonly List<SkeletonPart> _parts = [];
    private readonly Dictionary<string, MotionClip> _animations = [];
    private readonly List<(string Name, int Line)> _spriteNames = [];
    private readonly Dictionary<string, Sprite?[]> _skins = [];
    private Func<string, Sprite?> _find = _ => null;

    private SkeletonData(string name) => Name = name;

    public string Name { get; }

    public IReadOnlyDictionary<string, MotionClip> Animations => _animations;

    internal List<SkeletonPart> Parts => _parts;

    /// <summary>Indices of the parts in drawing order.</summary>
    internal int[] DrawOrder { get; private set; } = [];

    /// <exception cref="FormatException">The text has a mistake. The message names the file and the line.</exception>
    public static SkeletonData Parse(string text, string name)
    {
        var data = new SkeletonData(name);
        data.Read(text, new MotionReader(name));
        data.DrawOrder = [.. Enumerable.Range(0, data._parts.Count).OrderBy(i => data._parts[i].Order)];
        return data;
    }

    /// <summary>Sets the function that finds sprites by name.</summary>
    public void UseSprites(Func<string, Sprite?> find)
    {
        _find = find;
        _skins.Clear();
        SpritesOf("");
    }

    /// <summary>All sprites of a skin, indexed by the numbers that parts and keyframes use for them.</summary>
    internal Sprite?[] SpritesOf(string skin)
    {
        if (_skins.TryGetValue(skin, out var known)) return known;
        return _skins[skin] = [.. _spriteNames.Select(Find)];

        Sprite? Find((string Name, int Line) wanted)
        {
            if (skin == "" && wanted.Name.Contains('*')) return null;
            var name = wanted.Name.Replace("*", skin);
            var sprite = _find(name);
            if (sprite == null || sprite == StandIn.Sprite) Log.Error($"{Name}({wanted.Line}): there is no sprite \"{name}\"");
            return sprite;
        }
    }

    private void Read(string text, MotionReader reader)
    {
        string? clip = null;
        var seconds = 0f;
        foreach (var words in reader.Lines(text))
        {
            switch (words[0])
            {
                case "part":
                    if (clip != null) throw reader.Error("parts come before the animations");
                    _parts.Add(ReadPart(words, reader));
                    break;
                case "animation":
                    if (words.Length is not (2 or 3)) throw reader.Error("an animation needs a name, and can have a length in seconds");
                    Finish();
                    clip = words[1];
                    seconds = words.Length == 3 ? reader.Number(words[2]) : 0;
                    if (_animations.ContainsKey(clip)) throw reader.Error($"there are two animations \"{clip}\"");
                    break;
                default:
                    if (clip == null) throw reader.Error($"\"{words[0]}\" is neither part nor animation");
                    reader.ReadTrack(words, IndexOf, SpriteOf);
                    break;
            }
        }
        Finish();

        void Finish()
        {
            if (clip != null) _animations[clip] = reader.TakeClip(clip, seconds);
        }

        int SpriteOf(string sprite) => KeepSprite(sprite, reader.Line);
    }

    private int IndexOf(string part) => _parts.FindIndex(p => p.Name == part);

    private int KeepSprite(string sprite, int line)
    {
        var known = _spriteNames.FindIndex(s => s.Name == sprite);
        if (known >= 0) return known;
        _spriteNames.Add((sprite, line));
        return _spriteNames.Count - 1;
    }

    private SkeletonPart ReadPart(string[] words, MotionReader reader)
    {
        if (words.Length < 2) throw reader.Error("a part needs a name");
        if (IndexOf(words[1]) >= 0) throw reader.Error($"there are two parts \"{words[1]}\"");
        var pose = new PartPose { Scale = Vector2.One, Color = Color.White, Sprite = -1, Shown = true };
        var part = new SkeletonPart(words[1], -1, Vector2.Zero, 0, Vector2.One, null, 0, Blend.Normal, pose);
        foreach (var word in words.AsSpan(2))
        {
            var equals = word.IndexOf('=');
            var value = equals < 0 ? "" : word[(equals + 1)..];
            switch (equals < 0 ? word : word[..equals])
            {
                case "in":
                    part = part with { Parent = IndexOf(value) };
                    if (part.Parent < 0) throw reader.Error($"there is no part \"{value}\" above this one");
                    break;
                case "at": part = part with { At = Two(MotionKind.Move, value) }; break;
                case "turn": part = part with { Turn = reader.Number(value) }; break;
                case "scale": part = part with { Scale = Two(MotionKind.Scale, value) }; break;
                case "pivot": part = part with { Pivot = Two(MotionKind.Move, value) }; break;
                case "order": part = part with { Order = (int)reader.Number(value) }; break;
                case "sprite": pose.Sprite = KeepSprite(value, reader.Line); break;
                case "color": pose.Color = PartPose.ToColor(reader.Value(MotionKind.Color, value)); break;
                case "add": part = part with { Blend = Blend.Add }; break;
                case "hidden": pose.Shown = false; break;
                default: throw reader.Error($"a part has no \"{word}\"");
            }
        }
        return part with { Pose = pose };

        Vector2 Two(MotionKind kind, string value)
        {
            var read = reader.Value(kind, value);
            return new Vector2(read.X, read.Y);
        }
    }
}
