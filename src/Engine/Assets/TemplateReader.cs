/*
 * Builds a tree of scene objects from the XML of one template. Read parses the text, and Build
 * creates each object, then runs Apply for its looks and last for the element itself, which calls
 * Build again for the children. References to other objects are only collected on the way and
 * connected when the tree is complete. Try and Fail turn bad values into entries of Errors, so
 * that reading goes on. Use a new reader for each template, because the root, the references and
 * the errors aren't reset.
 */
using System.Numerics;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Creates the objects of a template from XML. An element with a capital letter is an object, one with a small letter a component of
/// the object around it. Looks come from the kit. Errors name file and line, and everything else is created anyway.
/// </summary>
public sealed class TemplateReader(string bundle, string file)
{
    /// <summary>
    /// Filled by Set and resolved by Connect. Around is the object that holds the component, where
    /// the search for Path starts.
    /// </summary>
    private readonly List<(SceneObject Around, Component Component, MemberInfo Member, string Path, XObject At)> _references = [];
    private SceneObject? _root;

    /// <summary>All errors as "bundle/file(line): text".</summary>
    public List<string> Errors { get; } = [];

    /// <summary>
    /// Malformed XML throws, since there is no tree to build. Errors in single values are logged at
    /// the end, and the object is returned in spite of them.
    /// </summary>
    public SceneObject Read(string xml)
    {
        XElement element;
        try
        {
            element = XDocument.Parse(xml, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException error)
        {
            throw new AssetException($"{bundle}/{file}({error.LineNumber}): {error.Message}", error);
        }
        _root = Build(element, null, Numbering.None);
        // A reference can name an object further down in the XML, so this has to wait for the
        // whole tree. It comes before the logging because it can add errors too.
        foreach (var reference in _references) Connect(reference);
        foreach (var error in Errors) Log.Error(error);
        return _root;
    }

    /// <summary>Parts of a look that attributes can set by name, such as its title.</summary>
    private sealed class Slots : Dictionary<string, SceneObject>;

    /// <summary>
    /// All looks and the element share one Slots and one Placement. The element can therefore set
    /// parts that a look created, and it keeps a look's size if it gives none itself.
    /// </summary>
    private SceneObject Build(XElement element, SceneObject? parent, Numbering numbers)
    {
        var kind = element.Name.LocalName;
        // If the copy fails, the error is already recorded and a new object takes its place, so
        // that the children still have a parent.
        var obj = (element.Attribute("use")?.Value is { } other ? CopyOther(other, element) : null) ?? SceneObject.CreateHeld(kind);
        _root ??= obj;
        // Has to come before Apply, because Placement reads the size of the parent.
        if (parent != null) obj.SetParent(parent, keepWorld: false);
        var slots = new Slots();
        var placed = new Placement(obj);

        var looks = element.Attribute("look")?.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries) ?? [];
        if (LookBook.Current.Find(kind, null) is { } plain) Apply(plain, obj, slots, placed, numbers);
        else if (kind != "Object") Fail(element, $"the kit has no <{kind}>");
        foreach (var look in looks)
        {
            // A number among the looks is a font size: "title 32" applies the look "title", then
            // sets fontSize to 32. The order counts, since a component with that member must exist
            // by then and a later look can change the value again.
            if (char.IsAsciiDigit(look[0])) SetMember(element, obj, slots, "fontSize", look);
            else if (LookBook.Current.Find(kind, look) is { } found) Apply(found, obj, slots, placed, numbers);
            else Fail(element, $"the kit has no look \"{look}\" for <{kind}>");
        }
        Apply(element, obj, slots, placed, numbers);
        return obj;
    }

    /// <summary>Applies attributes, components, text and children of an element or a look. Later values override earlier ones.</summary>
    private void Apply(XElement source, SceneObject obj, Slots slots, Placement placed, Numbering numbers)
    {
        // The other look is applied first, so that this entry overrides it. That look can itself
        // have a "like", which is followed in the same way.
        if (source.Attribute("like")?.Value is { } like)
        {
            if (LookBook.Current.Find(source.Name.LocalName, like) is { } parent) Apply(parent, obj, slots, placed, numbers);
            else Fail(source, $"the kit has no look \"{like}\" for <{source.Name.LocalName}>");
        }

        // True only for an entry directly below <looks>. An object nested inside an entry goes
        // through Build and is treated like any element of a template.
        var isLook = source.Parent is { Name.LocalName: "looks" };
        // Components come before the attributes, because SetMember only finds members of
        // components that exist.
        foreach (var element in source.Elements())
            if (char.IsAsciiLetterLower(element.Name.LocalName[0])) SetComponent(element, obj, numbers);

        // Attributes are applied in three groups: most at once, then the placement, then those
        // that name a slot or a component's member. The order of the groups doesn't depend on the
        // order in the XML.
        var place = new List<XAttribute>();
        var late = new List<XAttribute>();
        foreach (var attribute in source.Attributes())
        {
            var value = numbers.Fill(attribute.Value);
            switch (attribute.Name.LocalName)
            {
                // These are read in Build, Repeat, AddChildren or above. Without this case they
                // would be reported as unknown members.
                case "look" or "like" or "use" or "repeat" or "step" or "from" or "slot" or "columns": break;
                case "name": obj.Name = value; break;
                case "tag": obj.Tag = value; break;
                case "layer": Try(attribute, () => obj.Layer = Enum.Parse<Layer>(value, ignoreCase: true)); break;
                case "fit": Try(attribute, () => obj.Fit = Enum.Parse<WindowFit>(value, ignoreCase: true)); break;
                case "active": Try(attribute, () => obj.Active = bool.Parse(value)); break;
                case "start":
                    if (value == "hidden") obj.GetOrAddComponent<StartHidden>();
                    else Fail(attribute, $"start can be \"hidden\", not \"{value}\"");
                    break;
                case "click": SetClick(attribute, obj, value); break;
                case "size" or "at" or "center" or "stretch" or "pivot" or "scale" or "turn" or "angles" or "z": place.Add(attribute); break;
                default: late.Add(attribute); break;
            }
        }
        foreach (var attribute in place) Try(attribute, () => placed.Set(attribute.Name.LocalName, numbers.Fill(attribute.Value)));

        // The children of a look are created first, because attributes can refer to them as slots.
        if (isLook) Try(source, () => placed.Settle(final: false));
        if (isLook) AddChildren(source, obj, slots, numbers);
        foreach (var attribute in late) SetMember(attribute, obj, slots, attribute.Name.LocalName, numbers.Fill(attribute.Value));
        // Only the first text that isn't blank counts. It comes after the attributes and so
        // overrides a "text" attribute. A backslash and an n in it become a line break.
        if (source.Nodes().OfType<XText>().Select(t => t.Value.Trim()).FirstOrDefault(t => t != "") is { } text)
            SetMember(source, obj, slots, "text", numbers.Fill(text).Replace("\\n", "\n"));
        // A look ends here. The natural size has to wait for the element, whose Apply runs last.
        if (isLook) return;
        Try(source, () => placed.Settle(final: true));
        // The children come after the final size, because their own placement is computed from it.
        AddChildren(source, obj, null, numbers);
    }

    /// <summary>
    /// Elements with a small letter are skipped, since Apply has handled them as components. Copies
    /// made by "repeat" don't become slots.
    /// </summary>
    private void AddChildren(XElement source, SceneObject obj, Slots? slots, Numbering numbers)
    {
        foreach (var element in source.Elements())
        {
            if (!char.IsAsciiLetterUpper(element.Name.LocalName[0])) continue;
            if (element.Attribute("repeat") is { } repeat)
            {
                Repeat(element, repeat, obj);
                continue;
            }
            var child = Build(element, obj, numbers);
            if (slots != null && element.Attribute("slot")?.Value is { } slot) slots[slot] = child;
        }
    }

    /// <summary>
    /// Creates several copies of an element, each moved by "step". {0} is replaced by the number, starting with "from". "columns" is
    /// the number of copies in a row.
    /// </summary>
    private void Repeat(XElement element, XAttribute repeat, SceneObject parent)
    {
        // The numbers are all parsed before the loop, so a bad one is reported without creating
        // any copy. They are taken as written, without replacing {0}.
        Try(repeat, () =>
        {
            var step = TemplateValues.Two(element.Attribute("step")?.Value ?? "0 0");
            var first = int.Parse(element.Attribute("from")?.Value ?? "0");
            // Without "columns", a step in both directions makes a diagonal, and a step in one
            // direction a single line.
            var columns = int.Parse(element.Attribute("columns")?.Value ?? (step.X != 0 && step.Y != 0 ? "1" : "1000"));
            var count = int.Parse(repeat.Value);
            for (var i = 0; i < count; i++)
            {
                var child = Build(element, parent, new Numbering(first + i));
                // With a step of "100 50" and 4 columns, copy 5 is in column 1 of row 1 and moves
                // by 100 and 50. With one column it moves by 500 and 250. If X doesn't step, each
                // copy gets its own row whatever "columns" says.
                var (x, y) = columns == 1 ? (i * step.X, i * step.Y) : (i % columns * step.X, (step.X == 0 ? i : i / columns) * step.Y);
                // Added to the position that Build has settled, so "at" places the first copy. Y
                // is negated because steps count downwards.
                child.AnchoredPosition += new Vector2(x, -y);
            }
        });
    }

    /// <summary>Copies the root of another template with everything below. The element can change it.</summary>
    private SceneObject? CopyOther(string path, XElement at)
    {
        SceneObject? copy = null;
        // A path without a slash means this bundle. The clone is what the element changes, not the
        // template that Bundles returns.
        Try(at, () => copy = Bundles.Template(path.Contains('/') ? path : $"{bundle}/{path}").CloneHeld());
        return copy;
    }

    private void SetComponent(XElement element, SceneObject obj, Numbering numbers)
    {
        if (ComponentNames.Find(element.Name.LocalName) is not { } type)
        {
            Fail(element, $"there is no component \"{element.Name.LocalName}\"");
            return;
        }
        // A look and an element that name the same component set up one instance together. The
        // attribute "another" forces a new one, whatever its value. Only the exact type matches,
        // not a derived one.
        var component = element.Attribute("another") != null ? null : obj.Components.FirstOrDefault(c => c.GetType() == type);
        component ??= obj.AddComponent(type);
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name.LocalName == "another") continue;
            if (ComponentType.Of(type).Settable.TryGetValue(attribute.Name.LocalName, out var member))
                Set(attribute, component, member, numbers.Fill(attribute.Value));
            else Fail(attribute, $"{type.Name} has no \"{attribute.Name.LocalName}\"");
        }
    }

    /// <summary>Sets a member of one of the object's components. "slot" or "slot.member" refers to a part of its look.</summary>
    private void SetMember(XObject at, SceneObject obj, Slots slots, string name, string value)
    {
        // Tried in order: "title.fontSize" as a member of the slot "title", "title" as that slot's
        // text or sprite, then a member of the object's own components. At last, "text" goes to a
        // Text below the object, even an inactive one. A slot thus hides a member of the same
        // name. Parts get no slots of their own, so names reach one level deep.
        var dot = name.IndexOf('.');
        if (dot > 0 && slots.TryGetValue(name[..dot], out var part)) SetMember(at, part, [], name[(dot + 1)..], value);
        else if (slots.TryGetValue(name, out part)) SetMember(at, part, [], part.Components.Any(c => c is Text) ? "text" : "sprite", value);
        else if (Find(name) is { } found) Set(at, found.Component, found.Member, value);
        else if (name == "text" && obj.GetBelow<Text>(inactiveToo: true) is { } text) text.Value = value;
        else Fail(at, $"\"{obj.Name}\" has no \"{name}\"");

        (Component Component, MemberInfo Member)? Find(string member)
        {
            // Maps "text" to Text.Value. Null if the object itself has no Text, which lets the
            // caller look below it.
            if (member == "text") return obj.GetComponent<Text>() is { } own ? (own, ComponentType.Of(typeof(Text)).Settable[nameof(Text.Value)]) : null;
            // If several components have the member, the first one gets the value.
            foreach (var component in obj.Components)
                if (ComponentType.Of(component.GetType()).Settable.TryGetValue(member, out var info)) return (component, info);
            return null;
        }
    }

    private void Set(XObject at, Component component, MemberInfo member, string value)
    {
        var type = ComponentType.TypeOf(member);
        // The object may not exist yet, so only its path is kept.
        if (ComponentType.IsReference(type))
        {
            _references.Add((component.Object, component, member, value, at));
            return;
        }
        Try(at, () => ComponentType.Set(member, component, TemplateValues.Parse(type, value, bundle)));
    }

    private void Connect((SceneObject Around, Component Component, MemberInfo Member, string Path, XObject At) reference)
    {
        var type = ComponentType.TypeOf(reference.Member);
        Try(reference.At, () =>
        {
            if (!type.IsArray)
            {
                ComponentType.Set(reference.Member, reference.Component, Resolve(reference.Path, type));
                return;
            }
            // Spaces separate the paths here, so a path in an array can't contain one, while a
            // single reference can.
            var paths = reference.Path.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var array = Array.CreateInstance(type.GetElementType()!, paths.Length);
            // One path that isn't found throws before the member is set, so the array is assigned
            // complete or not at all.
            for (var i = 0; i < paths.Length; i++) array.SetValue(Resolve(paths[i], type.GetElementType()!), i);
            ComponentType.Set(reference.Member, reference.Component, array);
        });

        object Resolve(string path, Type wanted)
        {
            // The object's own surroundings come before the whole template, so that repeated
            // copies with equal names inside find their own parts.
            var found = reference.Around.Find(path) ?? reference.Around.FindBelow(path) ?? _root!.Find(path) ?? _root.FindBelow(path)
                ?? throw new FormatException($"there is no object \"{path}\" in this template");
            if (wanted == typeof(SceneObject)) return found;
            // The wanted type can be a base class or an interface. The first component that fits
            // is taken.
            return found.Components.FirstOrDefault(c => c.GetType().IsAssignableTo(wanted)) ?? throw new FormatException($"\"{path}\" has no {wanted.Name}");
        }
    }

    /// <summary>Reads the method and an optional argument: "OnClickBuy" or "OnClickBuy 3".</summary>
    private void SetClick(XObject at, SceneObject obj, string value)
    {
        // Reuses the component, so that an element's "click" replaces that of its look.
        var click = obj.GetOrAddComponent<ClickAction>();
        // Only the first space separates: "Say hello all" calls Say with "hello all".
        var space = value.IndexOf(' ');
        click.Method = space < 0 ? value : value[..space];
        click.Argument = space < 0 ? "" : value[(space + 1)..];
        // Only checks that some known component has the method. Whether one on the object or above
        // it does is found out by ClickAction when it is clicked.
        if (!ComponentNames.HasMethod(click.Method)) Fail(at, $"no component has a public method \"{click.Method}\"");
    }

    private void Try(XObject at, Action action)
    {
        // Catches what parsing, searching and loading throw for bad input. Other exceptions pass
        // through and end the reading.
        try
        {
            action();
        }
        catch (Exception error) when (error is FormatException or ArgumentException or OverflowException or AssetException)
        {
            Fail(at, at is XAttribute attribute ? $"{attribute.Name.LocalName}=\"{attribute.Value}\": {error.Message}" : error.Message);
        }
    }

    private void Fail(XObject at, string text)
    {
        // A node of a look belongs to the kit's document, so its error names that file although
        // another template is being read.
        var source = LookBook.Current.Holds(at) ? "kit/" + LookBook.FileName : $"{bundle}/{file}";
        // The line number is there because both documents are parsed with SetLineInfo.
        Errors.Add($"{source}({((IXmlLineInfo)at).LineNumber}): {text}");
    }

    /// <summary>The number of a repeated element. It replaces {0} in its attributes, and {1} by the number plus 1.</summary>
    private readonly record struct Numbering(int? Number)
    {
        /// <summary>
        /// Has no number, so Fill leaves {0} as it is outside a repeat.
        /// </summary>
        public static Numbering None => default;

        public string Fill(string text) =>
            Number is { } number && text.Contains('{') ? text.Replace("{0}", number.ToString()).Replace("{1}", (number + 1).ToString()) : text;
    }
}
