using System.Runtime.CompilerServices;
using Engine;

namespace Client.Hall;

// Called at these places for scripts to take over; by themselves they do nothing.
public sealed partial class Main
{
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void UpdataFunctionsA()
    {
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public void UpdataFunctionsB()
    {
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public void OnGuildSee()
    {
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public void OffGuildSee()
    {
    }

    /// <summary>Last of all, when the hall begins.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void SceneScale()
    {
    }

    /// <summary>The mysterious gift.</summary>
    /// <param name="dialogs">Where its dialog belongs.</param>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void OnClickSMLW(SceneObject? dialogs)
    {
    }

    /// <summary>The ring of rooms is being turned, or has settled.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void DealClick(bool settled)
    {
    }
}
