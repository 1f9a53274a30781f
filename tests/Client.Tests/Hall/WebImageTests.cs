/*
 * Checks how player pictures are fetched, kept and shown, against a small local web server. Ask
 * requests a picture and waits for the callback, which must bring a sprite even when the download
 * fails. The tests compare sprites by reference, because the same object proves that a kept
 * picture or the default one was used.
 */
using Client.Hall;
using ClientTests.Net;
using Engine;
using SkiaSharp;

namespace ClientTests.Hall;

public sealed class WebImageTests : NetTests
{
    private readonly WebImageDataMgr _images = new();
    /// <summary>
    /// Only the path decides the answer, so an address with a query gets the same picture but
    /// counts as a different one. The long answer begins with a proper picture, so only its three
    /// million extra bytes can spoil it.
    /// </summary>
    private readonly WebStub _web = new((request, _) => request.Url!.AbsolutePath switch
    {
        "/head" => Picture(60, 60),
        "/wide" => Picture(5000, 1),
        "/long" => [.. Picture(60, 60), .. new byte[3_000_000]],
        _ => "no picture"u8.ToArray(),
    });

    public override void Dispose()
    {
        _web.Dispose();
        base.Dispose();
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
        var head = Ask(_web.Address + "/head");
        Assert.Equal(60, head.Size.X);
        // With the server gone, the second answer can only come from what was kept. Dispose stops
        // the server once more, so WebStub has to bear being disposed twice.
        _web.Dispose();
        Assert.Same(head, Ask(_web.Address + "/head"));
    }

    [Fact]
    public void AHeadThatComesLateIsNotPutOverSomebodyElses()
    {
        var present = Ask(_web.Address + "/head");
        var place = new SceneObject("place").AddComponent<Image>();
        // The late picture is requested first, and the known one is then put in its place. Ask
        // waits until the late one has arrived, and by then it must not have replaced the other.
        _images.ShowHead(place, _web.Address + "/head?late");
        _images.ShowHead(place, _web.Address + "/head");
        Ask(_web.Address + "/head?late");
        Assert.Same(present, place.OverrideSprite);
    }

    [Theory]
    [InlineData("file:///etc/hostname")]
    [InlineData("head.png")]
    [InlineData("{0}text")]
    [InlineData("{0}wide")]
    [InlineData("{0}long")]
    [InlineData("http://127.0.0.1:1/")]
    public void WhatIsNoProperPictureShowsTheDefaultHead(string url) =>
        Assert.Same(Bundles.Sprite("common_image2/defaultHeadImg"), Ask(url.Replace("{0}", _web.Address + "/")));
}
