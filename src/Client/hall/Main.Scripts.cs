using System.Runtime.CompilerServices;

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

    /// <summary>The mysterious gift.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void OnClickSMLW()
    {
    }
}
