using System.Net;
using System.Net.Sockets;
using Client.Hall;
using ClientTests.Net;
using Engine;
using SkiaSharp;

namespace ClientTests.Hall;

public sealed class WebImageTests : NetTests
{
    private readonly WebImageDataMgr _images = new();
    private readonly HttpListener _web = new();
    private readonly string _address;

    public WebImageTests()
    {
        using (var free = new TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            _address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        }
        _web.Prefixes.Add(_address);
        _web.Start();
        _ = Serve();
    }

    public override void Dispose()
    {
        _web.Close();
        base.Dispose();
    }

    private async Task Serve()
    {
        while (_web.IsListening)
        {
            var asked = await _web.GetContextAsync();
            var answer = asked.Request.Url!.AbsolutePath switch
            {
                "/head" => Picture(60, 60),
                "/wide" => Picture(5000, 1),
                "/long" => [.. Picture(60, 60), .. new byte[3_000_000]],
                _ => "no picture"u8.ToArray(),
            };
            await asked.Response.OutputStream.WriteAsync(answer);
            asked.Response.Close();
        }
    }

    private static byte[] Picture(int width, int height)
    {
        using var bitmap = new SKBitmap(width, height);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    private Sprite Ask(string url)
    {
        Sprite? head = null;
        _images.RequestHeadSp(url, sprite => head = sprite);
        Until(() => head != null);
        return head!;
    }

    [Fact]
    public void AHeadIsFetchedOnce()
    {
        var head = Ask(_address + "head");
        Assert.Equal(60, head.Size.X);
        _web.Close();
        Assert.Same(head, Ask(_address + "head"));
    }

    [Theory]
    [InlineData("file:///etc/hostname")]
    [InlineData("head.png")]
    [InlineData("{0}text")]
    [InlineData("{0}wide")]
    [InlineData("{0}long")]
    [InlineData("http://127.0.0.1:1/")]
    public void WhatIsNoProperPictureShowsTheDefaultHead(string url) =>
        Assert.Same(Bundles.Sprite("common_image2/defaultHeadImg"), Ask(url.Replace("{0}", _address)));
}
