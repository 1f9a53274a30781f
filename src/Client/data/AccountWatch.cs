using Client.Framework;
using Engine;

namespace Client.Hall;

/// <summary>
/// Notices when the player's data have changed, and lets the views that follow them show the new ones: once a frame at the most.
/// A hidden view waits until it is seen again, so that a shot costs nothing in the hall behind the table.
/// </summary>
public sealed class AccountWatch : Component
{
    /// <summary>They live as long as their views, of which some are older than the watch.</summary>
    private static readonly List<Follower> Followers = [];

    private static int _changes;
    private static int _days;

    private int _told = _changes;

    /// <summary>Assigns one of the player's data. Nobody is disturbed by a value that stays the same.</summary>
    internal static void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _changes++;
    }

    /// <summary>Midnight has passed at the server: what open pages show is yesterday's.</summary>
    internal static void BeginDay() => _days++;

    /// <summary>Calls it after each change of the player's data.</summary>
    internal static void AddFollower(ViewBase view, Action show) => Followers.Add(new(view, show, static () => _changes));

    /// <summary>Calls it after each midnight.</summary>
    internal static void AddPage(ViewBase view, Action loadAgain) => Followers.Add(new(view, loadAgain, static () => _days));

    protected override void OnFrame()
    {
        Followers.RemoveAll(static follower => !follower.View.IsAlive);
        // Some open another view, which joins at the end.
        for (var i = 0; i < Followers.Count; i++) Followers[i].CatchUp();
        if (_told == _changes) return;
        _told = _changes;
        // Only scripts listen to these.
        foreach (var message in new[] { HallMessages.WalletChanged, LevelMessages.WalletChanged, OlderRoomMessages.WalletChanged })
            if (MsgCenter.HasListener(message)) message.Send();
    }

    /// <param name="count">How often what it follows has changed.</param>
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
                Log.Error(error, $"{view.GetType().Name} follows the player's data");
            }
        }
    }
}
