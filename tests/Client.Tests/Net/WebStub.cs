using System.Net;
using Server;

namespace ClientTests.Net;

/// <summary>A local web server whose replies are chosen by the test.</summary>
public sealed class WebStub : IDisposable
{
    private readonly HttpListener _web;

    /// <param name="answer">Returns the reply to a request and its body.</param>
    public WebStub(Func<HttpListenerRequest, string, byte[]> answer)
    {
        (_web, var port) = WebService.Listen(0);
        Address = $"http://127.0.0.1:{port}";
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
