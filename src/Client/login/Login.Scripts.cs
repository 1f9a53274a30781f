using System.Runtime.CompilerServices;

namespace Client.Login;

// Methods that do nothing: the client calls them so that scripts can fill them.
public sealed partial class Login
{
    /// <summary>The view begins: its texts and buttons follow.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void UpdataFunctionsA()
    {
    }

    /// <summary>The view is there.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void UpdataFunctionsB()
    {
    }

    /// <summary>The player has pressed a sign-in by another platform. Nothing has been checked or sent yet.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void DNSLoginUrl()
    {
    }

    /// <summary>The list of accounts has closed; <see cref="LoginItem"/> is the chosen one.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void RefreshCurAccount()
    {
    }
}
