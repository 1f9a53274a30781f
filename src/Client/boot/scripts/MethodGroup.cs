using System.Reflection;

namespace Client.Boot.Scripts;

/// <summary>All methods of one name. The arguments of a call select one of them.</summary>
internal sealed record MethodGroup(string Name, MethodBase[] Methods)
{
    /// <summary>A method as errors list it and as scripts can select it: "Name(Int32, String)".</summary>
    public static string Signature(MethodBase method) =>
        $"{method.Name}({string.Join(", ", method.GetParameters().Select(p => p.ParameterType.Name.TrimEnd('&')))})";
}
