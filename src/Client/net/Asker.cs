using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Net;

/// <summary>A view that has sent a request. The loading sign is shown until the answer arrives or the time is up.</summary>
/// <param name="then">Receives all packets of a successful answer, and the award. If it is null, the answer is sent as a message instead.</param>
/// <param name="otherwise">Undoes what the request has changed in the view. Called at most once.</param>
/// <param name="price">What a success costs, if the answer doesn't contain it.</param>
/// <param name="tells">Whether the view itself reports a missing answer.</param>
public sealed class Asker(Component view, Action<Packet[], Award>? then = null, Action? otherwise = null, (int Goods, long Count)[]? price = null,
    bool tells = false)
{
    private Action? _otherwise = otherwise;

    public Component View => view;

    public (int Goods, long Count)[] Price => price ?? [];

    /// <summary>Whether the view is a page that offers to try again. The player's input isn't blocked while it loads.</summary>
    public bool Tells => tells;

    /// <summary>Called after every success, even when the view is closed.</summary>
    public Action? Booked { get; init; }

    /// <summary>Called when the server has refused or ignored the request.</summary>
    public Action? Refused { get; init; }

    /// <summary>Whether the view can do without the answer, so that the player's input isn't blocked.</summary>
    public bool IsAside { get; init; }

    /// <summary>Whether only this view needs the answer, so that it isn't sent as a message. Also true when the view is closed.</summary>
    public bool TakesAnswer => then != null || !view.IsAlive;

    public void BeginWait()
    {
        if (!IsAside) GlobalTip.Instance?.BeginWait(this, view, isPage: tells);
    }

    public void EndWait(bool silent = false) => GlobalTip.Instance?.EndWait(this, silent && !tells);

    /// <summary>Passes the answer to the view. False if the view is closed and can't show it.</summary>
    public bool Succeed(Packet[] answer, Award award)
    {
        EndWait();
        if (!view.IsAlive || then == null) return false;
        then(answer, award);
        return true;
    }

    /// <param name="silent">Whether there was no answer at all, which the player is told.</param>
    public void Fail(bool silent)
    {
        EndWait(silent);
        var gives = _otherwise;
        _otherwise = null;
        if (view.IsAlive) gives?.Invoke();
        if (!silent && view.IsAlive) Refused?.Invoke();
    }
}
