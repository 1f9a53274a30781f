using System.Reflection;

namespace Engine;

/// <summary>Calls a public method of a component above when the object is clicked, as its template says.</summary>
public sealed class ClickAction : Component
{
    public string Method { get; set; } = "";

    /// <summary>Handed over when the method takes a number or a text.</summary>
    public string Argument { get; set; } = "";

    protected override void OnCreated() => Object.GetOrAddComponent<Button>().Clicked += Call;

    private void Call()
    {
        for (var o = Object; o != null; o = o.Parent)
        {
            foreach (var component in o.Components)
            {
                if (component == this || component.GetType().GetMethod(Method, BindingFlags.Public | BindingFlags.Instance) is not { } method) continue;
                var parameters = method.GetParameters();
                method.Invoke(component, BindingFlags.DoNotWrapExceptions, null,
                    parameters.Length == 0 ? null : [Convert.ChangeType(Argument, parameters[0].ParameterType)], null);
                return;
            }
        }
        Log.Error($"nothing above \"{Object.Path}\" has a method \"{Method}\"");
    }
}
