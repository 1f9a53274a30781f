/*
 * Answers HTTP requests on the loopback address. The constructor fills the table of pages, opens
 * the listener and starts Serve, which hands each request to Answer on the thread pool. Answer
 * gets a stream from Bundle or Page and copies it to the client, or replies 404 if there is none.
 * The handlers in the table are called while Page holds _server.Gate, whereas Order and
 * ConfirmReceipt take that lock themselves. Dispose closes the listener, which also ends Serve.
 */
using System.Collections.Specialized;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Web;
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>The HTTP server: configuration, rankings, portraits, codes, payments and bundles.</summary>
public sealed class WebService : IDisposable
{
    private const string BundlePath = "/bundles/";
    private const string PaymentPath = "/pay";
    private const string OrderPath = "/order";
    private const string StorePath = "/pay/StoreNotify.aspx";
    private const string GuidePath = "/guide";
    private const string SpreadPath = "/spread/";
    private const string RedPacketPath = "/redpacket";

    private const int LongestForm = 16_000;
    private static readonly TimeSpan FormTimeout = TimeSpan.FromSeconds(5);

    private const string Guide = """
        <!doctype html><html lang="zh"><meta charset="utf-8"><title>新手攻略</title>
        <body style="font:18px/1.8 sans-serif;max-width:36em;margin:3em auto;padding:0 1em;background:#0b4f9e;color:#fff">
        <h1>新手攻略</h1>
        <p>1、每天签到、完成每日任务，可以获得金币和活动道具。</p>
        <p>2、捕鱼时有机会捕到龙珠和海兽，在活动中心召唤它们可以赢取金币。</p>
        <p>3、活动中心和节日活动的奖品会直接放进您的背包。</p>
        """;

    private const string RedPackets = """
        <!doctype html><html lang="zh"><meta charset="utf-8"><title>红包</title>
        <body style="font:18px/1.8 sans-serif;max-width:36em;margin:3em auto;padding:0 1em;background:#b3261e;color:#fff">
        <h1>红包从哪里来</h1>
        <p>1、捕鱼时，带红包标记的鱼会掉落红包。</p>
        <p>2、在红包场开炮可以攒现金红包，每天最多三次。</p>
        <p>3、红包可以在大厅的“兑换”里换金币、话费和商品。</p>
        """;

    private readonly PracticeServer _server;
    private readonly HttpListener _listener;
    /// <summary>
    /// Handlers by exact path, upper and lower case included. They are called under _server.Gate,
    /// so a slow one holds up whatever else waits for that lock. Page decides from the type of the
    /// result how it is sent.
    /// </summary>
    private readonly Dictionary<string, Func<HttpListenerRequest, object>> _pages;
    /// <summary>
    /// Offer replaces the whole array and never changes one in place, so a request sees either the
    /// old list or the new one.
    /// </summary>
    private FileInfo[] _bundles = [];
    private bool _spoilNext;

    public WebService(PracticeServer server)
    {
        _server = server;
        _pages = new()
        {
            ["/config.json"] = _ => Configuration(),
            ["/ws/MobileInterface.ashx"] = MobileInterface,
            ["/sendcode"] = r => Announce(r.QueryString["phone"] ?? ""),
            ["/passwordback"] = PasswordBack,
            ["/realname"] = Certify,
            ["/changecode"] = Invite,
            ["/exchange"] = Exchange,
            [PaymentPath] = Pay,
            [GuidePath] = _ => Guide,
            [RedPacketPath] = _ => RedPackets,
            ["/head"] = r => Head.Png(uint.TryParse(r.QueryString["id"], out var id) ? id : 0),
            ["/rank/1"] = _ => Rank(Riches.Gold),
            ["/rank/2"] = _ => Rank(Riches.RedPackets),
            ["/rank/3"] = _ => Rank(Riches.Torpedoes),
        };
        if (server.Options.Bundles is { } folder) Offer(folder);
        (_listener, Port) = Listen(server.Options.HttpPort);
        // Started last, since a request can arrive at once and needs the pages, the bundles and
        // the listener. Nobody awaits the task: it ends when the listener is closed.
        _ = Serve();
    }

    public int Port { get; }

    /// <summary>Address of the payment page. Opening it pays the order.</summary>
    public string PaymentPage => Root + PaymentPath;

    /// <summary>Address of the guide for new players.</summary>
    public string GuidePage => Root + GuidePath;

    /// <summary>
    /// Valid only after the constructor has set Port. The handlers in the table ask for it when
    /// they are called, not when the table is made.
    /// </summary>
    private string Root => $"http://127.0.0.1:{Port}";

    /// <summary>Address of a rival's portrait; empty for players, whose portraits are part of the client.</summary>
    public string HeadOf(uint userID) => _server.Accounts.Find(userID) == null ? $"{Root}/head?id={userID}" : "";

    /// <summary>The list of bundles that clients must have.</summary>
    public CMD_MB_PlatFormGameResConfig Bundles() => new()
    {
        iFileVersion = 1,
        szDownUrl = [Root + BundlePath, Root + BundlePath],
        FileItem = [.. _bundles.Select(f => new GameResItem
        {
            szFileName = f.Name,
            szSha1Value = Convert.ToHexString(SHA1.HashData(File.ReadAllBytes(f.FullName))),
            iFileLength = (int)f.Length,
        })],
    };

    /// <summary>Makes clients download these bundles of a folder, or all of them if no names are given.</summary>
    public int Offer(string folder, params string[] names)
    {
        // A missing folder gives an empty list instead of an exception. Subfolders aren't
        // searched, names must match in case, and the ordinal sort gives the same order under any
        // system language.
        _bundles = Directory.Exists(folder)
            ? [.. new DirectoryInfo(folder).GetFiles().Where(f => names.Length == 0 || names.Contains(f.Name)).OrderBy(f => f.Name, StringComparer.Ordinal)]
            : [];
        return _bundles.Length;
    }

    /// <summary>Console command: the next bundle that a client downloads is damaged.</summary>
    public void SpoilNext() => _spoilNext = true;

    public void Dispose() => _listener.Close();

    /// <param name="port">0 for any free port.</param>
    internal static (HttpListener, int) Listen(int port)
    {
        // A fixed port gets a single attempt. With port 0, failures at tries 0 to 99 lead to
        // another round with a new port; the one at tries 100 reaches the second catch and ends in
        // an IOException.
        for (var tries = 0; ; tries++)
        {
            var chosen = port != 0 ? port : FreePort();
            var listener = new HttpListener();
            listener.Prefixes.Add($"http://127.0.0.1:{chosen}/");
            try
            {
                listener.Start();
                return (listener, chosen);
            }
            catch (HttpListenerException) when (port == 0 && tries < 100)
            {
                // Another program has just taken the port: the next attempt uses another one.
            }
            catch (HttpListenerException error)
            {
                throw new IOException($"port {port} can't be opened: {error.Message}", error);
            }
        }
    }

    /// <summary>Asks the system for a free port. A guess might be a port that another program has reserved without listening.</summary>
    private static int FreePort()
    {
        // Closed again on return, or else the caller couldn't open the port itself. The number is
        // known only after Start, because port 0 lets the system choose.
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        return ((IPEndPoint)free.LocalEndpoint).Port;
    }

    private async Task Serve()
    {
        while (true)
        {
            HttpListenerContext context;
            try
            {
                // Closing the listener makes this waiting call fail with one of the two exceptions
                // below, which is the normal end of the loop.
                context = await _listener.GetContextAsync();
            }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
            // Not awaited, so a long download doesn't delay the next request. Answer catches
            // exceptions itself, as nobody looks at this task.
            _ = Task.Run(() => Answer(context));
        }
    }

    /// <summary>Answers a request without blocking a thread, however slow the client is.</summary>
    private async Task Answer(HttpListenerContext context)
    {
        try
        {
            var path = context.Request.Url?.AbsolutePath ?? "";
            // Only these two paths have their body read. This happens before Page, and so before
            // any lock is taken: a client that sends slowly can't hold up the game.
            var form = path is OrderPath or StorePath ? await FormOf(context.Request) : [];
            await using var body = path.StartsWith(BundlePath) ? Bundle(path[BundlePath.Length..]) : Page(path, context.Request, form);
            if (body == null) context.Response.StatusCode = 404;
            // The length has to be set before the first byte of the body goes out. Each stream
            // that gets here is a file or a MemoryStream, so its length is known; a 404 has length
            // 0.
            context.Response.ContentLength64 = body?.Length ?? 0;
            if (body != null) await body.CopyToAsync(context.Response.OutputStream);
            context.Response.Close();
        }
        catch (Exception e)
        {
            // A form that takes too long, a failing handler and a client that hangs up all end
            // here. Part of the body may already be on its way, so the connection is dropped
            // instead of sending an error page.
            _server.Options.Log($"http: {e.Message}");
            context.Response.Abort();
        }
    }

    private MemoryStream? Page(string path, HttpListenerRequest request, NameValueCollection form)
    {
        object answer;
        // Order and ConfirmReceipt lock for themselves and the spread page needs no game state, so
        // just the last branch takes the lock.
        if (path == OrderPath) answer = Order(form);
        else if (path == StorePath) answer = ConfirmReceipt(form);
        else if (path.StartsWith(SpreadPath)) answer = MessagePage("和朋友一起捕鱼", "请您的朋友把游戏文件夹复制给您，打开即可开始。");
        else if (!_pages.TryGetValue(path, out var page)) return null;
        else lock (_server.Gate) answer = page(request);
        // Bytes go out unchanged, a string as plain UTF-8 without quotes, and anything else as
        // JSON. The names of the anonymous types' properties become the JSON names, so renaming
        // one changes what clients receive.
        return new(answer as byte[] ?? (answer is string text ? Encoding.UTF8.GetBytes(text) : JsonSerializer.SerializeToUtf8Bytes(answer)));
    }

    private Stream? Bundle(string name)
    {
        // A name has to be in the list, so no other file can be read.
        var file = _bundles.FirstOrDefault(f => f.Name == Uri.UnescapeDataString(name));
        // Comes before the check of _spoilNext, so a request for an unknown name doesn't use up
        // the damage.
        if (file == null) return null;
        if (!_spoilNext) return File.OpenRead(file.FullName);
        _spoilNext = false;
        var bytes = File.ReadAllBytes(file.FullName);
        // Flipping one bit of the last byte keeps the length but changes the SHA-1, so the
        // download no longer fits the value that Bundles announces. An empty file has nothing to
        // flip, yet the flag is spent.
        if (bytes.Length > 0) bytes[^1] ^= 1;
        return new MemoryStream(bytes);
    }

    /// <summary>
    /// The {0} marks are sent as they stand, for the client to fill in. Their order is therefore a
    /// contract with the client, and the parameter names must match those that the handlers read,
    /// such as id, os and sign in SignerOf.
    /// </summary>
    private Dictionary<string, string> Configuration() => new()
    {
        ["LoginAddress"] = "127.0.0.1",
        ["ChatAddress"] = "127.0.0.1",
        ["ServerUrl"] = Root,
        ["ATAuthUrl"] = Root,
        ["Apkstore"] = "",
        ["Appstore"] = "",
        ["RankAddress"] = Root + "/rank/",
        ["SendCode"] = Root + "/sendcode?phone={0}&code={1}",
        ["SendChangeDataKey"] = Root + "/changecode?id={0}&code={1}&sign={2}&os={3}",
        ["PasswordBack"] = Root + "/passwordback?account={0}",
        ["SpreadGetUrl"] = Root + SpreadPath + "{0}",
        ["SpreadGetUrlOnline"] = Root + SpreadPath + "{0}",
        ["SpreadImageUrl"] = "",
        ["OrderAddress"] = Root + OrderPath,
        ["ExchangeInterfaceExmob"] = Root + "/exchange?id={0}&os={1}&sign={2}&goods={3}&phone={4}",
        ["ExchangeInterfaceExecard"] = Root + "/exchange?id={0}&os={1}&sign={2}&goods={3}",
        ["RedPacketUrl"] = Root + RedPacketPath,
        ["RealName"] = Root + "/realname?id={0}&sign={1}&os={2}&card={3}&name={4}",
        ["WXPayRedirect"] = "",
        ["HeepayUrl"] = "",
        ["MinigameUrl"] = "",
        ["HuaweiOrderSubmitUrl"] = "",
    };

    private object Rank(Riches kind) => _server.Rankings.Richest(kind).Take(53)
        .Select(one => new { NickName = one.Name, one.UserID, UserIcon = HeadOf(one.UserID), RankCount = one.Score, MemberOrder = one.VIP });

    /// <summary>
    /// Strings go out as plain text and getservice as JSON. An unknown action gets an empty reply
    /// with status 200, not a 404.
    /// </summary>
    private object MobileInterface(HttpListenerRequest request) => request.QueryString["action"] switch
    {
        "getuserip" => request.RemoteEndPoint.Address.ToString(),
        "uploaderrlog" => "日志已收到，谢谢！",
        "getservice" => new { kefu = "10000", WePublic = "练习场" },
        _ => "",
    };

    private object PasswordBack(HttpListenerRequest request)
    {
        var account = request.QueryString["account"] ?? "";
        // The account name itself is the receiver of the code, so VerifyCodes.Take must later be
        // given the same string.
        return _server.Accounts.Find(account) != null ? Announce(account) : new { code = 1, msg = "账号不存在！" };
    }

    private object Certify(HttpListenerRequest request)
    {
        // Here 1 reports success and 0 a refusal, the reverse of Exchange and Announce.
        if (SignerOf(request) is not { } player) return new { code = 0, msg = "登录已失效，请重新登录！" };
        // A view of 0 means that the card number was refused; any other value is stored for the
        // player.
        if (RealName.ViewOf(request.QueryString["card"] ?? "", _server.Today) is var view && view == 0) return new { code = 0, msg = "身份证号码不正确！" };
        player.UserView = view;
        // A player with a live connection at a table is told there. Without a seat, or with a seat
        // whose connection is lost, the message goes to the hall.
        if (player.Seat is { Connection: not null } seat)
            seat.Send(new Protocol.CMD_GF_FRAME.CMD_GF_CertificationResult { bSuccess = true, cbUserView = view });
        else _server.TellInHall(player, new CMD_GP_CertificationResult { cbUserView = view });
        return new { code = 1, msg = "" };
    }

    private object Exchange(HttpListenerRequest request)
    {
        if (SignerOf(request) is not { } player) return new { code = 1, msg = "登录已失效，请重新登录！" };
        var (done, message, card) = HallService.TakeCard(_server, player, request.QueryString["goods"] ?? "", request.QueryString["phone"] ?? "");
        // The client gets data only when there is a card; otherwise it is null, even if the
        // exchange succeeded.
        return new { code = done ? 0 : 1, msg = message, data = card == null ? null : new { cardpwd = card } };
    }

    /// <summary>Creates an order. Newer clients name the player by id, older ones by account.</summary>
    private object Order(NameValueCollection form)
    {
        lock (_server.Gate)
        {
            // A userid that is a number decides alone: if no account has it, the account name
            // isn't tried. The result may be null and is passed on to Till.Order as it is.
            var player = uint.TryParse(form["userid"], out var id) ? _server.Accounts.Find(id) : _server.Accounts.Find(form["accounts"] ?? "");
            var (order, refusal) = _server.Till.Order(player, form["opstr"], form["goodsid"], form["amount"] ?? "");
            // An empty refusal means that the order was accepted. The client gets valid as the
            // text "true" or "false", not as a JSON boolean.
            return new { valid = refusal == "" ? "true" : "false", msg = refusal, OrderID = order };
        }
    }

    /// <summary>Confirms a payment through a phone's store. The client expects success as 1 or 0, the amount in yuan, and a message.</summary>
    private object ConfirmReceipt(NameValueCollection form)
    {
        // A paid price of 6 gives "1,6," with nothing after the last comma, since success has no
        // message. The price is rounded to whole yuan in this reply.
        lock (_server.Gate) return _server.Till.Pay(form["AppStoreOrderID"] ?? "", tells: false).Paid is { } paid ? $"1,{paid.Price:0}," : "0,0,收据无效";
    }

    /// <summary>Reads the form that a client posts, with limits for its length and for the time it takes.</summary>
    private static async Task<NameValueCollection> FormOf(HttpListenerRequest request)
    {
        var body = new byte[LongestForm];
        // Reads until the buffer is full or the body ends, so a short form is no error and
        // whatever follows the first 16,000 bytes is ignored. After five seconds WaitAsync throws,
        // and Answer drops the connection.
        var length = await request.InputStream.ReadAtLeastAsync(body, body.Length, throwOnEndOfStream: false).AsTask().WaitAsync(FormTimeout);
        return HttpUtility.ParseQueryString(Encoding.UTF8.GetString(body, 0, length));
    }

    private object Pay(HttpListenerRequest request)
    {
        var (paid, refusal) = _server.Till.Pay(request.QueryString["out_trade_no"] ?? "");
        // On failure the refusal becomes the heading. The price shows at most two decimals and no
        // needless zeros: 6 stays 6, and 6.50 becomes 6.5.
        var (title, text) = paid != null ? ($"支付成功 ￥{paid.Price:0.##}", "商品已发送到您的账号，请返回游戏。") : (refusal, "请返回游戏。");
        return MessagePage(title, text);
    }

    /// <summary>
    /// With two dollar signs only double braces are filled in, so the single braces of the style
    /// sheet stay text.
    /// </summary>
    private static string MessagePage(string title, string text) => $$"""
        <!DOCTYPE html><html lang="zh"><meta charset="utf-8"><title>{{title}}</title>
        <style>body{margin:0;height:100vh;display:grid;place-content:center;text-align:center;font-family:sans-serif;color:#fff;background:linear-gradient(#2f9be8,#0c4a9c)}h1{font-size:44px;color:#ffe27a}</style>
        <h1>{{title}}</h1><p>{{text}}</p></html>
        """;

    /// <summary>Accepts an invitation code, which is the game id of the player who sent the invitation.</summary>
    private object Invite(HttpListenerRequest request)
    {
        if (SignerOf(request) is not { } player) return new { code = 1, msg = "登录已失效，请重新登录！" };
        if (!uint.TryParse(request.QueryString["code"], out var code) || _server.Accounts.FindByGameID(code) is not { } friend || friend == player)
            return new { code = 0, msg = "没有找到这位玩家，请检查邀请码！" };
        // The key names the friend, so codes of different friends count separately. The letter is
        // sent only if Take returns true, while the answer to the client is the same either way.
        if (player.Diary.Take(Span.Ever, $"invited by {friend.UserID}"))
        {
            _server.Chat.Send(friend, new Letter
            {
                Title = "您的好友来了", Text = $"{player.NickName}（玩家编号{player.GameID}）填写了您的邀请码，和您一起来捕鱼了！",
            });
        }
        return new { code = 0, msg = "邀请码提交成功！" };
    }

    /// <summary>The player whose signature the request contains; null without a valid one. Only players who have logged on can sign.</summary>
    private Player? SignerOf(HttpListenerRequest request)
    {
        // The id in the request is a game id, not a user id. An account with an empty
        // DynamicPassword is refused before any hash is made.
        if (!uint.TryParse(request.QueryString["id"], out var id) || _server.Accounts.FindByGameID(id) is not { DynamicPassword: not "" } player) return null;
        // Id, os and password are joined without separators: 12, 1 and "abc" give "121abc". The id
        // is written from the parsed number, so leading zeros drop out, and a missing os adds
        // nothing.
        var sign = $"{id}{request.QueryString["os"]}{player.DynamicPassword}";
        // The comparison is exact, so the client has to send the hash in lower-case hex.
        return request.QueryString["sign"] == Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(sign))) ? player : null;
    }

    /// <summary>
    /// Each call makes a new code, which replaces the receiver's earlier one and starts the count
    /// of tries again at 0.
    /// </summary>
    private object Announce(string receiver) =>
        receiver == "" ? new { code = 1, msg = "请输入手机号码" } : new { code = 0, msg = $"您的验证码是 {_server.Codes.Make(receiver)}" };
}
