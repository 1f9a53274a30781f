using System.Reflection;

namespace Engine;

/// <summary>Calls a public method of a component on the object or above it when the object is clicked. Templates set it by "click".</summary>
public sealed class ClickAction : Component
{
    public string Method { get; set; } = "";

    /// <summary>Passed to the method if it has a parameter, which can be a number or a text.</summary>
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
