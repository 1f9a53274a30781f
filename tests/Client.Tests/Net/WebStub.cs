using System.Net;
using System.Net.Sockets;

namespace ClientTests.Net;

/// <summary>A web service that answers as a test wants.</summary>
public sealed class WebStub : IDisposable
{
    private readonly HttpListener _web = new();

    /// <param name="answer">Takes a request and its body.</param>
    public WebStub(Func<HttpListenerRequest, string, byte[]> answer)
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}";
        }
        _web.Prefixes.Add(Address + "/");
        _web.Start();
        _ = Serve(answer);
    }

    public string Address { get; }

    public void Dispose() => _web.Close();

    private async Task Serve(Func<HttpListenerRequest, string, byte[]> answer)
    {
        while (_web.IsListening)
        {
            var asked = await _web.GetContextAsync().ConfigureAwait(false);
            using var body = new StreamReader(asked.Request.InputStream);
            asked.Response.Close(answer(asked.Request, await body.ReadToEndAsync().ConfigureAwait(false)), willBlock: true);
        }
    }
}
