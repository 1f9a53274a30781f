using Client.Hall;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Framework;

// Sends requests to the hall. While an action waits for its answer, the player can't press anything, for 15 seconds at most.
public abstract partial class ViewBase
{
    private const float Patience = 15;

    /// <summary>Seconds after which a page that the player has left disappears, even if the next one is still loading.</summary>
    private const double LongestLeave = 0.5;

    private readonly List<Award> _awards = [];
    private Action? _page;
    private SceneObject? _retry;
    private Sequence? _wait;

    /// <summary>Hides the page that the player has left.</summary>
    private Sequence? _leave;

    /// <summary>The object on which the retry button of a page appears.</summary>
    protected virtual SceneObject RetryPlace => Object;

    /// <summary>Whether the open page has content already, which it keeps while the view asks for the latest.</summary>
    protected virtual bool IsFilled => false;

    /// <summary>
    /// Sends a request to the hall. The answer is added to the player's data, then passed to <paramref name="then"/>; at last, an
    /// award opens its pop-up.
    /// </summary>
    /// <param name="then">Called after a success, even a late one, but not when the view is closed.</param>
    /// <param name="otherwise">Called if the server refuses, the connection is lost, or 15 seconds have passed.</param>
    /// <param name="price">What a success costs, if the answer doesn't contain it.</param>
    protected void Ask<TReply>(Record question, Action<TReply> then, Action? otherwise = null, params (int Goods, long Count)[] price)
        where TReply : Record, new() =>
        Ask(question, (answer, award) =>
        {
            then(answer[^1].Read<TReply>());
            award.Show();
        }, otherwise, price);

    /// <summary>Sends a request whose award the view shows itself, after an animation. If the view is closed before that, the pop-up opens then.</summary>
    protected void Ask<TReply>(Record question, Action<TReply, Award> then, Action? otherwise = null, params (int Goods, long Count)[] price)
        where TReply : Record, new() =>
        Ask(question, (answer, award) => then(answer[^1].Read<TReply>(), award), otherwise, price);

    /// <param name="booked">Called after every success, even when the view is closed.</param>
    protected void Ask<TReply>(Record question, Action<TReply, Award> then, Action? otherwise, Action? booked, params (int Goods, long Count)[] price)
        where TReply : Record, new() => Ask(question, (answer, award) => then(answer[^1].Read<TReply>(), award), otherwise, booked, price);

    /// <summary>Sends a request without blocking the player, for data that the view can do without.</summary>
    protected void AskAside<TReply>(Record question, Action<TReply> then, Action? otherwise = null)
        where TReply : Record, new() =>
        HallSession.Instance.Ask(question, new Asker(this, (answer, _) => then(answer[^1].Read<TReply>()), otherwise) { IsAside = true });

    /// <summary>Sends a request that is answered by several packets.</summary>
    protected void Ask(Record question, Action<Packet[], Award> then, Action? otherwise = null, params (int Goods, long Count)[] price) =>
        Ask(question, then, otherwise, booked: null, price);

    /// <summary>Loads what a page shows, and again on a new day. If there is no answer, the page shows a button to try again.</summary>
    protected void AskForPage<TReply>(Record question, Action<TReply> then)
        where TReply : Record, new() => AskForPage(question, answer => then(answer[^1].Read<TReply>()));

    /// <param name="then">Fills the page. It must also work if the page is filled already.</param>
    protected void AskForPage(Record question, Action<Packet[]> then) => AskForPage(question, then, isFilled: IsFilled && _retry == null);

    /// <param name="isFilled">Whether the page keeps its content until the answer. It needs no loading sign then, which would cover an award.</param>
    private void AskForPage(Record question, Action<Packet[]> then, bool isFilled)
    {
        KeepPage(() => AskForPage(question, then, isFilled: _retry == null && GlobalTip.Instance?.IsLoading(this) != true));
        HideRetry();
        HallSession.Instance.Ask(question, new Asker(this, (answer, _) =>
        {
            HideRetry();
            HideLeftPage();
            then(answer);
        }, retry: why => ShowRetry(() => AskForPage(question, then), why)) { IsAside = isFilled });
    }

    /// <summary>
    /// Keeps a page visible that the player has left, until the next one has its content: its place would be empty for a moment. It can't be
    /// pressed any more.
    /// </summary>
    /// <param name="hide">Hides or destroys the page.</param>
    protected void LeavePage(SceneObject page, Action hide)
    {
        HideLeftPage();
        var group = page.GetOrAddComponent<CanvasGroup>();
        group.TakesTouches = false;
        _leave = Tween.After(LongestLeave, () =>
        {
            group.TakesTouches = true;
            hide();
        }, realTime: true, owner: page);
    }

    protected void HideLeftPage() => _leave?.Kill(complete: true);

    /// <summary>Loads a page over another connection. The code that receives the answer must call <see cref="EndWait"/>.</summary>
    protected void AskForPage(Action ask)
    {
        KeepPage(() => AskForPage(ask));
        HideRetry();
        BeginWait(() => ShowRetry(() => AskForPage(ask)), tells: true);
        ask();
    }

    /// <summary>Remembers how to load the open page, for <see cref="LoadPageAgain"/>.</summary>
    protected void KeepPage(Action ask)
    {
        if (_page == null) AccountWatch.AddPage(this, () => LoadPageAgain());
        _page = ask;
    }

    /// <summary>Loads the open page again because its data are out of date, for example on a new day.</summary>
    protected virtual void LoadPageAgain() => _page?.Invoke();

    /// <summary>Called when the server refuses a request. What the page shows may be out of date.</summary>
    protected virtual void OnRefused()
    {
    }

    /// <summary>Shows the loading sign until <see cref="EndWait"/>, for answers that don't come over the hall session.</summary>
    /// <param name="otherwise">Called if nothing has arrived after 15 seconds.</param>
    /// <param name="tells">Whether <paramref name="otherwise"/> shows the failure itself, as pages do. The player's input is then not blocked.</param>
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

    /// <summary>Sends a request to a web service that answers with a code and a text for the player.</summary>
    /// <param name="otherwise">Called if the service can't be reached. The player has already been told.</param>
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

    /// <summary>Keeps an award, so that its pop-up opens when the view is closed, unless the view has shown it before.</summary>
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

    /// <summary>Shows a retry button in place of the page's content, and why the content is missing.</summary>
    protected void ShowRetry(Action again, string why = "连接超时")
    {
        HideRetry();
        HideLeftPage();
        _retry = Bundles.Template("common_prefab/Empty_Retry.prefab").Clone(RetryPlace);
        _retry.Tell("Text_Why", why == "" ? "获取数据失败" : why);
        _retry.GetBelow<Button>()!.Clicked += again;
    }

    protected void HideRetry()
    {
        _retry?.Destroy();
        _retry = null;
    }
}
