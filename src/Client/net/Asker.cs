using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Net;

/// <summary>A view that has asked, and keeps the player waiting until the answer is there or will not come in time.</summary>
/// <param name="then">Gets all packets of a good answer, and what it has brought. Without it, the answer is told on the bus.</param>
/// <param name="otherwise">Gives back what the question has locked, once.</param>
/// <param name="price">What a success costs, where the answer does not say it.</param>
/// <param name="tells">The view itself says that no answer has come.</param>
public sealed class Asker(Component view, Action<Packet[], Award>? then = null, Action? otherwise = null, (int Goods, long Count)[]? price = null,
    bool tells = false)
{
    private Action? _otherwise = otherwise;

    public Component View => view;

    public (int Goods, long Count)[] Price => price ?? [];

    /// <summary>It stands for a page that offers to ask again. Meanwhile the player can turn to another one.</summary>
    public bool Tells => tells;

    /// <summary>What else a success changes, also when the view has gone.</summary>
    public Action? Booked { get; init; }

    /// <summary>The server has refused. Also called when it has passed over the question.</summary>
    public Action? Refused { get; init; }

    /// <summary>The view can do without the answer: it keeps nobody waiting.</summary>
    public bool IsAside { get; init; }

    /// <summary>Whether the answer is for it alone. When the view has gone, nobody on the bus waits for it either.</summary>
    public bool TakesAnswer => then != null || !view.IsAlive;

    public void BeginWait()
    {
        if (!IsAside) GlobalTip.Instance?.BeginWait(this, view, isPage: tells);
    }

    public void EndWait(bool silent = false) => GlobalTip.Instance?.EndWait(this, silent && !tells);

    /// <summary>False when the view has gone, and can't show it.</summary>
    public bool Succeed(Packet[] answer, Award award)
    {
        EndWait();
        if (!view.IsAlive || then == null) return false;
        then(answer, award);
        return true;
    }

    /// <param name="silent">No answer has come, which the player is told.</param>
    public void Fail(bool silent)
    {
        EndWait(silent);
        var gives = _otherwise;
        _otherwise = null;
        if (view.IsAlive) gives?.Invoke();
        if (!silent && view.IsAlive) Refused?.Invoke();
    }
}
