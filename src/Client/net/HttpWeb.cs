using System.Net;
using System.Text;
using Client.Hall;
using Engine;

namespace Client.Net;

/// <summary>HTTP requests. They run in the background, and their callbacks on the main thread.</summary>
public static class HttpWeb
{
    private const int MostPictureBytes = 2_000_000;

    /// <summary>Limit for texts, so that an endless answer can't fill the memory. Real ones are much shorter.</summary>
    private const int MostTextBytes = 8_000_000;

    /// <summary>Slowest expected upload, in bytes per second.</summary>
    private const double SlowestUpload = 20_000;

    /// <summary>
    /// Sends each request over a new connection. Servers close a connection that was quiet for some time, perhaps just when an order is
    /// on its way; it can't be repeated then, as nobody knows whether it has arrived.
    /// </summary>
    internal static readonly HttpClient Http = new(new SocketsHttpHandler { Proxy = new OutsideProxy(), PooledConnectionLifetime = TimeSpan.Zero });

    /// <summary>Time limit for an answer: for a text as a whole, for a file between two of its parts.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(10);

    // Chinese web services may answer in GB2312 or GBK, which .NET only knows after this call.
    static HttpWeb() => Encoding.RegisterProvider(CodePagesEncodingProvider.Instance);

    public static void PostText(string url, string text, Action<string>? onSuccess = null, Action<string>? onFail = null) =>
        Start(url, text, ReadText, onSuccess, onFail);

    public static void DownloadText(string url, Action<string>? onSuccess, Action<string>? onFail = null, TimeSpan? patience = null) =>
        Start(AddTimestamp(url), null, ReadText, onSuccess, onFail, patience);

    public static void DownloadBytes(string url, Action<byte[]>? onSuccess, Action<string>? onFail = null) =>
        Start(AddTimestamp(url), null, static (content, patience) => Read(content, MostTextBytes, patience), onSuccess, onFail);

    /// <summary>Downloads a picture. Its address may come from another player, so one that is too large or too slow fails.</summary>
    public static void DownloadTexture(string url, Action<Texture>? onSuccess, Action<string>? onFail = null) =>
        Start(url, null, static (content, patience) => Read(content, MostPictureBytes, patience), bytes =>
        {
            Texture texture;
            try
            {
                texture = Texture.FromPng(bytes);
            }
            catch (Exception error)
            {
                onFail?.Invoke(error.Message);
                return;
            }
            onSuccess?.Invoke(texture);
        }, onFail);

    /// <summary>
    /// Downloads a file, which appears at its path only when it is complete. <paramref name="onProgress"/> gets the number of
    /// bytes, on any thread.
    /// </summary>
    /// <param name="length">The announced size. The download fails if the file is longer.</param>
    public static void DownloadFile(string url, string localPath, Action? onSuccess, Action<string>? onFail = null, Action<long>? onProgress = null, long length = long.MaxValue) =>
        Start(AddTimestamp(url), null, async (content, patience) =>
        {
            var part = localPath + ".part";
            await using (var file = File.Create(part))
            await using (var from = await content.ReadAsStreamAsync().ConfigureAwait(false))
            {
                var buffer = new byte[1 << 16];
                while (true)
                {
                    // The time limit starts again with each part, however long the whole file takes.
                    patience.CancelAfter(Patience);
                    var count = await from.ReadAsync(buffer, patience.Token).ConfigureAwait(false);
                    if (count == 0) break;
                    if (file.Position + count > length) throw new InvalidDataException("the file is longer than announced");
                    await file.WriteAsync(buffer.AsMemory(0, count)).ConfigureAwait(false);
                    onProgress?.Invoke(file.Position);
                }
            }
            File.Move(part, localPath, overwrite: true);
            return localPath;
        }, _ => onSuccess?.Invoke(), onFail);

    /// <summary>Wraps a callback so that it is skipped when another player has logged on in the meantime.</summary>
    public static Action<string> ForAsker(Action<string> then)
    {
        var asker = HallDataMgr.Instance.m_accountData;
        return answer =>
        {
            if (HallDataMgr.Instance.m_accountData == asker) then(answer);
        };
    }

    /// <summary>Makes an address unique, so that no cache answers the request.</summary>
    public static string AddTimestamp(string url) => $"{url}{(url.Contains('?') ? '&' : '?')}tick={DateTime.UtcNow.Ticks}";

    /// <summary>Creates a GET request, or a POST request if there is a form.</summary>
    internal static HttpRequestMessage Ask(string url, string? form) => form == null
        ? new HttpRequestMessage(HttpMethod.Get, url)
        : new HttpRequestMessage(HttpMethod.Post, url) { Content = new StringContent(form, Encoding.UTF8, "application/x-www-form-urlencoded") };

    private static async Task<string> ReadText(HttpContent content, CancellationTokenSource patience)
    {
        await content.LoadIntoBufferAsync(MostTextBytes, patience.Token).ConfigureAwait(false);
        if (content.Headers.ContentType is { CharSet: { } name } type && !IsKnown(name.Trim('"'))) type.CharSet = "utf-8";
        return await content.ReadAsStringAsync().ConfigureAwait(false);
    }

    /// <summary>Whether texts in this encoding can be read. Some services send names that don't exist, such as "utf8".</summary>
    private static bool IsKnown(string encoding)
    {
        try
        {
            Encoding.GetEncoding(encoding);
            return true;
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    private static async Task<byte[]> Read(HttpContent content, int most, CancellationTokenSource patience)
    {
        patience.CancelAfter(Patience);
        await content.LoadIntoBufferAsync(most, patience.Token).ConfigureAwait(false);
        return await content.ReadAsByteArrayAsync().ConfigureAwait(false);
    }

    private static void Start<T>(string url, string? form, Func<HttpContent, CancellationTokenSource, Task<T>> read, Action<T>? onSuccess, Action<string>? onFail, TimeSpan? patience = null) =>
        Scene.Background(Run(url, form, read, onSuccess, onFail, patience ?? Patience));

    private static async Task Run<T>(string url, string? form, Func<HttpContent, CancellationTokenSource, Task<T>> read, Action<T>? onSuccess,
        Action<string>? onFail, TimeSpan longest)
    {
        try
        {
            using var request = Ask(url, form);
            // A long form, such as the log, needs time for the upload.
            using var patience = new CancellationTokenSource(longest + TimeSpan.FromSeconds((form?.Length ?? 0) / SlowestUpload));
            using var answer = await Http.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, patience.Token).ConfigureAwait(false);
            answer.EnsureSuccessStatusCode();
            var result = await read(answer.Content, patience).ConfigureAwait(false);
            Scene.Post(() => onSuccess?.Invoke(result));
        }
        catch (Exception error)
        {
            var reason = Report(url, error);
            Scene.Post(() => onFail?.Invoke(reason));
        }
    }

    /// <summary>Logs a failure, and returns a reason that the player can read.</summary>
    internal static string Report(string url, Exception error)
    {
        // The query is left out of the log: it may contain passwords and device IDs.
        Log.Error($"ReadFile DownLoadFile ERROR path:{url.Split('?')[0]} msg:{error.Message}");
        return error switch
        {
            OperationCanceledException => "连接超时",
            HttpRequestException { StatusCode: { } status } => Refusal(status),
            _ => "连接失败，请检查网络后重试",
        };
    }

    internal static string Refusal(HttpStatusCode status) => $"服务器出错（{(int)status}），请稍后重试";

    /// <summary>The system's proxy for all addresses but those of this machine, where the practice server runs.</summary>
    private sealed class OutsideProxy : IWebProxy
    {
        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
