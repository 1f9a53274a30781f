using System.Runtime.CompilerServices;
using Engine;

namespace Client.Hall;

// Hooks that scripts replace. They do nothing on their own.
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

    /// <summary>Action for a button that scripts add. The client has none for it.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void OnClickOther()
    {
    }

    /// <summary>Enters a small game that scripts add.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void OnClickPlaySmallGame1()
    {
    }

    /// <summary>Hook that is called when the hall has been set up.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void SceneScale()
    {
    }

    /// <summary>Opens the mysterious gift.</summary>
    /// <param name="dialogs">Parent for the dialog of the gift.</param>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void OnClickSMLW(SceneObject? dialogs)
    {
    }

    /// <summary>Called when the player starts to turn the ring of rooms, and when it has settled.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void DealClick(bool settled)
    {
    }
}
