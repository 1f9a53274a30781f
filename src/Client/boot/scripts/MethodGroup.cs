using System.Reflection;

namespace Client.Boot.Scripts;

/// <summary>Methods of one name. The arguments choose among them.</summary>
internal sealed record MethodGroup(string Name, MethodBase[] Methods)
{
    /// <summary>"Name(Int32, String)", as errors list it and as scripts can choose it.</summary>
    public static string Signature(MethodBase method) =>
        $"{method.Name}({string.Join(", ", method.GetParameters().Select(p => p.ParameterType.Name.TrimEnd('&')))})";
}
