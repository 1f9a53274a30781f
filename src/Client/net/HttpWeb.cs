using System.Text;
using Client.Ui;
using Engine;

namespace Client.Net;

/// <summary>HTTP requests. They run beside the game, and answer on the main thread.</summary>
public static class HttpWeb
{
    private const int MostPictureBytes = 2_000_000;

    private static readonly HttpClient s_client = new();

    /// <summary>How long the game may stand still for an answer.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(10);

    public static void PostText(string url, string text, Action<string>? onSuccess = null, Action<string>? onFail = null) =>
        Run(Form(url, text), content => content.ReadAsStringAsync(), onSuccess, onFail);

    public static void DownloadText(string url, Action<string>? onSuccess, Action<string>? onFail = null) =>
        Get(url, content => content.ReadAsStringAsync(), onSuccess, onFail);

    public static void DownloadBytes(string url, Action<byte[]>? onSuccess, Action<string>? onFail = null) =>
        Get(url, content => content.ReadAsByteArrayAsync(), onSuccess, onFail);

    /// <summary>Other players choose such addresses: a picture that is too big or too slow counts as none.</summary>
    public static void DownloadTexture(string url, Action<Texture>? onSuccess, Action<string>? onFail = null) =>
        Run(new HttpRequestMessage(HttpMethod.Get, url), ReadPicture, bytes =>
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

    /// <summary>The file appears when it is complete. Progress is told in bytes, on any thread.</summary>
    public static void DownloadFile(string url, string localPath, Action? onSuccess, Action<string>? onFail = null, Action<long>? onProgress = null) =>
        Get(url, async content =>
        {
            string part = localPath + ".part";
            await using (var file = File.Create(part))
            await using (var from = await content.ReadAsStreamAsync().ConfigureAwait(false))
            {
                var buffer = new byte[1 << 16];
                for (int count; (count = await from.ReadAsync(buffer).ConfigureAwait(false)) > 0; onProgress?.Invoke(file.Position))
                    await file.WriteAsync(buffer.AsMemory(0, count)).ConfigureAwait(false);
            }
            File.Move(part, localPath, overwrite: true);
            return localPath;
        }, _ => onSuccess?.Invoke(), onFail);

    /// <summary>Sends a form and waits for the answer, while the game stands still. The player is told of a failure.</summary>
    public static string HttpPost(string url, string postDataStr)
    {
        using var request = Form(url, postDataStr);
        using var patience = new CancellationTokenSource(Patience);
        try
        {
            using var answer = s_client.Send(request, patience.Token);
            if (!answer.IsSuccessStatusCode) GlobalTip.Instance?.ShowErrorTip($"{(int)answer.StatusCode} {answer.ReasonPhrase}");
            using var reader = new StreamReader(answer.Content.ReadAsStream(patience.Token));
            return reader.ReadToEnd();
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException or IOException)
        {
            Report(request, error);
            GlobalTip.Instance?.ShowErrorTip(error.Message);
            return "";
        }
    }

    /// <summary>Makes an address unique, so that nothing on the way answers from its memory.</summary>
    public static string AddTimestamp(string url) => $"{url}{(url.Contains('?') ? '&' : '?')}tick={DateTime.UtcNow.Ticks}";

    private static HttpRequestMessage Form(string url, string text) =>
        new(HttpMethod.Post, url) { Content = new StringContent(text, Encoding.UTF8, "application/x-www-form-urlencoded") };

    private static async Task<byte[]> ReadPicture(HttpContent content)
    {
        await content.LoadIntoBufferAsync(MostPictureBytes).WaitAsync(Patience).ConfigureAwait(false);
        return await content.ReadAsByteArrayAsync().ConfigureAwait(false);
    }

    private static void Get<T>(string url, Func<HttpContent, Task<T>> read, Action<T>? onSuccess, Action<string>? onFail) =>
        Run(new HttpRequestMessage(HttpMethod.Get, AddTimestamp(url)), read, onSuccess, onFail);

    private static async void Run<T>(HttpRequestMessage request, Func<HttpContent, Task<T>> read, Action<T>? onSuccess, Action<string>? onFail)
    {
        try
        {
            using (request)
            {
                using var answer = await s_client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead).ConfigureAwait(false);
                answer.EnsureSuccessStatusCode();
                var result = await read(answer.Content).ConfigureAwait(false);
                Scene.Post(() => onSuccess?.Invoke(result));
            }
        }
        catch (Exception error)
        {
            Report(request, error);
            Scene.Post(() => onFail?.Invoke(error.Message));
        }
    }

    // Behind the "?" stand passwords and device ids.
    private static void Report(HttpRequestMessage request, Exception error) =>
        Log.Error($"ReadFile DownLoadFile ERROR path:{request.RequestUri?.GetLeftPart(UriPartial.Path)} msg:{error.Message}");
}
