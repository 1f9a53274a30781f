using Client.Framework;
using Engine;

namespace Client.Hall;

/// <summary>
/// Detects changes to the player's data and updates the views that follow them, at most once a frame. Hidden views are updated
/// only when they are shown again, so that shots at a table don't slow down the hall behind it.
/// </summary>
public sealed class AccountWatch : Component
{
    /// <summary>Static, because some views exist before the watch does.</summary>
    private static readonly List<Follower> Followers = [];

    private static int _changes;
    private static int _outdated;

    private int _reported = _changes;

    /// <summary>Changes one of the player's data. Assigning the same value again doesn't count as a change.</summary>
    internal static void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _changes++;
    }

    /// <summary>Lets open pages load again: at the server's midnight, and when the server may have made a change whose answer was lost.</summary>
    internal static void OutdatePages() => _outdated++;

    /// <summary>Calls <paramref name="show"/> after each change of the player's data.</summary>
    internal static void AddFollower(ViewBase view, Action show) => Followers.Add(new(view, show, static () => _changes));

    /// <summary>Calls <paramref name="loadAgain"/> whenever open pages are out of date.</summary>
    internal static void AddPage(ViewBase view, Action loadAgain) => Followers.Add(new(view, loadAgain, static () => _outdated));

    protected override void OnFrame()
    {
        Followers.RemoveAll(static follower => !follower.View.IsAlive);
        // A follower may open another view, which appends a follower to the list.
        for (var i = 0; i < Followers.Count; i++) Followers[i].CatchUp();
        if (_reported == _changes) return;
        _reported = _changes;
        // The client itself doesn't use these messages, but scripts do.
        foreach (var message in new[] { HallMessages.WalletChanged, LevelMessages.WalletChanged, OlderRoomMessages.WalletChanged })
            if (MsgCenter.HasListener(message)) message.Send();
    }

    /// <param name="count">Returns how often the followed data have changed.</param>
    private sealed class Follower(ViewBase view, Action show, Func<int> count)
    {
        private int _seen = count();

        public ViewBase View => view;

        public void CatchUp()
        {
            var now = count();
            if (_seen == now || !view.IsAlive || !view.Object.ActiveInHierarchy) return;
            _seen = now;
            try
            {
                show();
            }
            catch (Exception error)
            {
                Log.Error(error, $"{view.GetType().Name} can't show the player's new data");
            }
        }
    }
}
