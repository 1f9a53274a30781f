using Client.Hall;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Framework;

// Asking the hall, and waiting. While a deed waits for its answer the player can press nothing; after 15 seconds he gets his buttons back.
public abstract partial class ViewBase
{
    private const float Patience = 15;

    private readonly List<Award> _awards = [];
    private Action? _page;
    private SceneObject? _retry;
    private Sequence? _wait;

    /// <summary>Where a page without an answer offers to ask again.</summary>
    protected virtual SceneObject RetryPlace => Object;

    /// <summary>Asks the hall. The answer is booked, then shown here, then the award pop-up opens if there is anything to tell.</summary>
    /// <param name="then">Only for a success, however late; not when the view has gone.</param>
    /// <param name="otherwise">The server has refused, the connection is lost, or 15 seconds have passed.</param>
    /// <param name="price">What a success costs, where the answer does not say it.</param>
    protected void Ask<TReply>(Record question, Action<TReply> then, Action? otherwise = null, params (int Goods, long Count)[] price)
        where TReply : Record, new() =>
        Ask(question, (answer, award) =>
        {
            then(answer[^1].Read<TReply>());
            award.Show();
        }, otherwise, price);

    /// <summary>The view shows the award itself, when its lights are out. If it goes before that, the pop-up still comes.</summary>
    protected void Ask<TReply>(Record question, Action<TReply, Award> then, Action? otherwise = null, params (int Goods, long Count)[] price)
        where TReply : Record, new() =>
        Ask(question, (answer, award) => then(answer[^1].Read<TReply>(), award), otherwise, price);

    /// <param name="booked">What else a success changes, also when the view has gone.</param>
    protected void Ask<TReply>(Record question, Action<TReply, Award> then, Action? otherwise, Action? booked, params (int Goods, long Count)[] price)
        where TReply : Record, new() => Ask(question, (answer, award) => then(answer[^1].Read<TReply>(), award), otherwise, booked, price);

    /// <summary>For what the view can do without: it keeps nobody waiting.</summary>
    protected void AskAside<TReply>(Record question, Action<TReply> then)
        where TReply : Record, new() => HallSession.Instance.Ask(question, new Asker(this, (answer, _) => then(answer[^1].Read<TReply>())) { IsAside = true });

    /// <summary>For an answer of several packets.</summary>
    protected void Ask(Record question, Action<Packet[], Award> then, Action? otherwise = null, params (int Goods, long Count)[] price) =>
        Ask(question, then, otherwise, booked: null, price);

    /// <summary>Asks for what a page shows, and again on a new day. While it has nothing to show, a button asks again.</summary>
    protected void AskForPage<TReply>(Record question, Action<TReply> then)
        where TReply : Record, new() => AskForPage(question, answer => then(answer[^1].Read<TReply>()));

    /// <param name="then">Fills the page, also when it is filled already.</param>
    protected void AskForPage(Record question, Action<Packet[]> then)
    {
        KeepPage(() => AskForPage(question, then));
        HideRetry();
        HallSession.Instance.Ask(question, new Asker(this, (answer, _) =>
        {
            HideRetry();
            then(answer);
        }, () => ShowRetry(() => AskForPage(question, then)), tells: true));
    }

    /// <summary>The same over another connection. Whoever hears the answer calls <see cref="EndWait"/>.</summary>
    protected void AskForPage(Action ask)
    {
        KeepPage(() => AskForPage(ask));
        HideRetry();
        BeginWait(() => ShowRetry(() => AskForPage(ask)), tells: true);
        ask();
    }

    /// <summary>Remembers how to ask for the page that is open, for <see cref="LoadPageAgain"/>.</summary>
    protected void KeepPage(Action ask)
    {
        if (_page == null) AccountWatch.AddPage(this, () => LoadPageAgain());
        _page = ask;
    }

    /// <summary>What the server would tell now is not what the open page shows: a new day has begun.</summary>
    protected virtual void LoadPageAgain() => _page?.Invoke();

    /// <summary>The server has refused what the page offers, which may be out of date.</summary>
    protected virtual void OnRefused()
    {
    }

    /// <summary>Keeps the player waiting for something that does not come over the hall session.</summary>
    /// <param name="otherwise">Nothing has come.</param>
    /// <param name="tells">The player learns it from that.</param>
    protected internal void BeginWait(Action? otherwise = null, bool tells = false)
    {
        _wait?.Kill();
        GlobalTip.Instance?.BeginWait(this, this, isPage: tells);
        _wait = Tween.After(Patience, () =>
        {
            GlobalTip.Instance?.EndWait(this, silent: !tells);
            otherwise?.Invoke();
        }, realTime: true, owner: this);
    }

    protected internal void EndWait()
    {
        _wait?.Kill();
        GlobalTip.Instance?.EndWait(this);
        HideRetry();
    }

    /// <summary>Asks one of the web services that answer with a code and words for the player.</summary>
    /// <param name="otherwise">It could not be reached, which the player has been told.</param>
    protected void AskWeb(string address, Action<WebAnswer> then, Action? otherwise = null)
    {
        BeginWait();
        HttpWeb.DownloadText(address, HttpWeb.ForAsker(reply =>
        {
            EndWait();
            if (WebAnswer.Parse(reply) is { } answer) then(answer);
        }), HttpWeb.ForAsker(error =>
        {
            EndWait();
            GlobalTip.Instance?.ShowErrorTip(error);
            otherwise?.Invoke();
        }));
    }

    /// <summary>It is shown when the view has gone, if the view has not shown it.</summary>
    internal void Keep(Award award)
    {
        if (!award.IsEmpty) _awards.Add(award);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        foreach (var award in _awards) award.Show();
    }

    private void Ask(Record question, Action<Packet[], Award> then, Action? otherwise, Action? booked, (int Goods, long Count)[] price) =>
        HallSession.Instance.Ask(question, new Asker(this, (answer, award) =>
        {
            Keep(award);
            then(answer, award);
        }, otherwise, price) { Booked = booked, Refused = () => OnRefused() });

    /// <summary>A button in place of what a page would show.</summary>
    protected void ShowRetry(Action again)
    {
        HideRetry();
        _retry = Bundles.Template("common_prefab/Empty_Retry.prefab").Clone(RetryPlace);
        _retry.GetBelow<Button>()!.Clicked += again;
    }

    protected void HideRetry()
    {
        _retry?.Destroy();
        _retry = null;
    }
}
