using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Protocol.Generator;

/// <summary>
/// Generates the method <c>Layout</c> for every partial record that has none. It reads and writes the public fields in the order of their
/// declaration. Requests that name their player also get <c>Asker</c> and <c>Proof</c>.
/// </summary>
[Generator]
public sealed class LayoutGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        var layouts = context.SyntaxProvider
            .CreateSyntaxProvider((node, _) => IsPartialWithBase(node),
                (found, _) => Write((INamedTypeSymbol)found.SemanticModel.GetDeclaredSymbol(found.Node)!))
            .Where(layout => layout != null)
            .Collect();
        context.RegisterSourceOutput(layouts,
            (output, all) => output.AddSource("Layouts.g.cs", "#nullable enable\nnamespace Protocol;\n\n" + string.Join("\n", all)));
    }

    private static bool IsPartialWithBase(SyntaxNode node) =>
        node is ClassDeclarationSyntax { BaseList: not null } type && type.Modifiers.Any(SyntaxKind.PartialKeyword);

    private static string? Write(INamedTypeSymbol type)
    {
        if (!IsRecord(type) || type.GetMembers("Layout").Length > 0) return null;

        var lines = new List<string>();
        if (type.BaseType!.Name != "Record") lines.Add("base.Layout(f);");
        var fields = type.GetMembers().OfType<IFieldSymbol>().Where(field => field is { DeclaredAccessibility: Accessibility.Public, IsStatic: false })
            .ToList();
        foreach (var field in fields)
        {
            var counted = fields.Find(list => Argument(list, "Counted") == field.Name);
            lines.Add(counted != null ? $"f.Count(ref {field.Name}, {counted.Name}.Length);" : Line(field));
        }

        var text = $"protected override void Layout(Fields f)\n{{\n    {string.Join("\n    ", lines)}\n}}\n";
        if (type.GetMembers("Asker").Length == 0 && fields.Exists(field => field is { Name: "dwUserID", Type.SpecialType: SpecialType.System_UInt32 }))
            text += "public override uint Asker { get => dwUserID; set => dwUserID = value; }\n";
        if (fields.Find(field => field.Name is "szPassword" or "szLogonPass") is { } proof)
            text += $"public override string? Proof {{ get => {proof.Name}; set => {proof.Name} = value!; }}\n";
        for (var outer = type; outer != null; outer = outer.ContainingType) text = $"partial class {outer.Name}\n{{\n{text}}}\n";
        return text;
    }

    /// <summary>Writes the line for a field. If its type or attribute isn't supported, the generated call doesn't exist and the compiler reports it.</summary>
    private static string Line(IFieldSymbol field)
    {
        var name = field.Name;
        if (Argument(field, "Used") is { } list) return $"f.Used(ref {name}, {list}.Length);";

        var length = Argument(field, "Units") ?? Argument(field, "Counted") ?? Argument(field, "Rest");
        var end = length == null ? ");" : $", {length});";
        return field.Type switch
        {
            { SpecialType: SpecialType.System_String } => $"f.Text(ref {name}{end}",
            IArrayTypeSymbol { ElementType.SpecialType: SpecialType.System_String } => $"f.Texts({name}{end}",
            IArrayTypeSymbol { ElementType.SpecialType: SpecialType.System_Boolean } => $"f.Bools({name}{end}",
            IArrayTypeSymbol array => $"f.{(IsRecord(array.ElementType) ? "Records" : "Numbers")}({(length == null ? "" : "ref ")}{name}{end}",
            var type when IsRecord(type) => $"f.Record({name}{end}",
            var type => $"f.{Method(type)}(ref {name}{end}",
        };
    }

    private static string Method(ITypeSymbol type) => type.SpecialType switch
    {
        SpecialType.System_Boolean => "Bool",
        SpecialType.System_SByte => "Int8",
        SpecialType.System_Byte => "UInt8",
        SpecialType.System_Single => "Float",
        _ => type.Name,
    };

    private static bool IsRecord(ITypeSymbol? type) => type != null && (type.BaseType?.Name == "Record" || IsRecord(type.BaseType));

    /// <summary>The argument of a field's attribute as code: a number, the name of another field, or the rest of the packet.</summary>
    private static string? Argument(IFieldSymbol field, string attribute)
    {
        var found = field.GetAttributes().FirstOrDefault(a => a.AttributeClass!.Name == attribute + "Attribute");
        return found == null ? null : found.ConstructorArguments.FirstOrDefault().Value?.ToString() ?? "Fields.Rest";
    }
}
