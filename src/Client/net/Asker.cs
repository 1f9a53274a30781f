using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Net;

/// <summary>A view that has sent a request. The loading sign is shown until the answer arrives or the time is up.</summary>
/// <param name="then">Receives all packets of a successful answer, and the award. If it is null, the answer is sent as a message instead.</param>
/// <param name="otherwise">Undoes what the request has changed in the view. Called at most once.</param>
/// <param name="price">What a success costs, if the answer doesn't contain it.</param>
/// <param name="retry">For pages, instead of <paramref name="otherwise"/>: shows why the page is empty, and offers to try again.</param>
public sealed class Asker(Component view, Action<Packet[], Award>? then = null, Action? otherwise = null, (int Goods, long Count)[]? price = null,
    Action<string>? retry = null)
{
    private Action<string>? _otherwise = retry ?? (_ => otherwise?.Invoke());

    public Component View => view;

    public (int Goods, long Count)[] Price => price ?? [];

    /// <summary>Whether the view is a page that loads. The player's input isn't blocked then, and the page itself tells of a failure.</summary>
    public bool IsPage => retry != null;

    /// <summary>Called after every success, even when the view is closed.</summary>
    public Action? Booked { get; init; }

    /// <summary>Called when the server has refused the request.</summary>
    public Action? Refused { get; init; }

    /// <summary>Whether the view can do without the answer, so that the player's input isn't blocked.</summary>
    public bool IsAside { get; init; }

    /// <summary>Whether the player can press other things while the view waits.</summary>
    public bool LeavesInput { get; init; }

    /// <summary>Whether only this view needs the answer, so that it isn't sent as a message. Also true when the view is closed.</summary>
    public bool TakesAnswer => then != null || !view.IsAlive;

    public void BeginWait()
    {
        if (!IsAside) GlobalTip.Instance?.BeginWait(this, view, isPage: IsPage || LeavesInput);
    }

    public void EndWait(bool silent = false) => GlobalTip.Instance?.EndWait(this, silent && !IsPage);

    /// <summary>Passes the answer to the view. False if the view is closed and can't show it.</summary>
    public bool Succeed(Packet[] answer, Award award)
    {
        EndWait();
        if (!view.IsAlive || then == null) return false;
        then(answer, award);
        return true;
    }

    /// <param name="refusal">The server's reason for the player; null if there was no answer at all, which the player is told.</param>
    public void Fail(string? refusal)
    {
        EndWait(silent: refusal == null);
        var gives = _otherwise;
        _otherwise = null;
        if (view.IsAlive) gives?.Invoke(refusal ?? "连接超时");
        if (refusal != null && view.IsAlive) Refused?.Invoke();
    }
}
