using System.Runtime.CompilerServices;

namespace Client.Login;

// Empty methods that the client calls, so that scripts can replace them.
public sealed partial class Login
{
    /// <summary>For scripts: called before the texts and buttons of the login page are set up.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void UpdataFunctionsA()
    {
    }

    /// <summary>For scripts: called when the login page is ready.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void UpdataFunctionsB()
    {
    }

    /// <summary>For scripts: called when the player presses a sign-in with another platform, before anything is checked or sent.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void DNSLoginUrl()
    {
    }

    /// <summary>For scripts: called when the list of accounts closes. <see cref="LoginItem"/> is the chosen account.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void RefreshCurAccount()
    {
    }
}
