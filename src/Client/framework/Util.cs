using System.Net;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Client.Boot;
using Client.Net;
using Engine;

namespace Client.Framework;

/// <summary>Small jobs that every part of the client has: the clock, digests, addresses, bytes and flags.</summary>
public static partial class Util
{
    private const double AddressPatience = 3;

    private static readonly TimeSpan Zone = TimeSpan.FromHours(8);

    /// <summary>The way to the servers.</summary>
    public static Reachability Reachability => ClientSettings.Current.IsLocal ? Reachability.Lan : Host.Current.Reachability;

    public static bool NetAvailable => Reachability != Reachability.None;

    public static bool IsWifi => Reachability == Reachability.Lan;

    // ---- time

    public static long GetUnixTime() => Host.Current.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The servers' wall clock, which all dates shown to players follow.</summary>
    public static DateTime FormUnixTime(long time) => DateTime.SpecifyKind(DateTime.UnixEpoch.AddSeconds(time) + Zone, DateTimeKind.Unspecified);

    public static DateTime UTC8Now() => DateTime.SpecifyKind(Host.Current.Clock.GetUtcNow().DateTime + Zone, DateTimeKind.Unspecified);

    // ---- digests, as 32 lower-case digits

    public static string md5(string source) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(source)));

    /// <exception cref="IOException">The file cannot be read.</exception>
    public static string md5file(string file)
    {
        try
        {
            using var stream = File.OpenRead(file);
            return Convert.ToHexStringLower(MD5.HashData(stream));
        }
        catch (Exception error)
        {
            throw new IOException("md5file() fail, error:" + error.Message, error);
        }
    }

    // ---- look-ups at the web service; they answer on the main thread

    /// <summary>
    /// Calls back in any case. Only the first one waits for an answer, and not for long: without one it gets the loopback
    /// address. All others get what is known by then.
    /// </summary>
    public static void GetExternalIP(Action<string> callback)
    {
        if (AppConst.AddressIp != "")
        {
            callback(AppConst.AddressIp);
            return;
        }
        var url = AppConst.ATAuthUrl + "/ws/MobileInterface.ashx?action=getuserip";
        Log.Info(url);
        HttpWeb.DownloadText(url, ip =>
        {
            AppConst.AddressIp = ip;
            LogToFile.Log($"手机上TellurWebRequest未知错误: ip:{ip}");
            Answer();
        }, _ => Answer());
        Tween.After(AddressPatience, Answer, realTime: true, owner: null);

        void Answer()
        {
            if (AppConst.AddressIp == "") AppConst.AddressIp = IPAddress.Loopback.ToString();
            var waiting = callback;
            callback = static _ => { };
            waiting(AppConst.AddressIp);
        }
    }

    /// <summary>Fills in the contacts that the customer service panel shows.</summary>
    public static void GetServerQQ() => HttpWeb.DownloadText(AppConst.ServerUrl + "/ws/MobileInterface.ashx?action=getservice", reply =>
    {
        try
        {
            using var json = JsonDocument.Parse(reply);
            var contact = json.RootElement.GetProperty("kefu").ToString();
            AppConst.WXGZH = json.RootElement.GetProperty("WePublic").ToString();
            AppConst.ServerQQ = contact;
            Log.Info($"客服qq：{AppConst.ServerQQ}，公众号：{AppConst.WXGZH}");
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or KeyNotFoundException)
        {
            Log.Error(error, "the customer service's contacts cannot be read");
        }
    });

    public static string GetLocalIP() => Dns.GetHostEntry(Dns.GetHostName()).AddressList[0].ToString();

    // ---- bytes and flags

    /// <summary>What follows a packet's header, as text.</summary>
    public static string BytesToString(byte[] bs) => Encoding.UTF8.GetString(bs.AsSpan(10));

    public static byte[] Byte(int o)
    {
        var bytes = new byte[4];
        System.Buffers.Binary.BinaryPrimitives.WriteInt32LittleEndian(bytes, o);
        return bytes;
    }

    public static void BlockCopy(byte[] from, int nFromIndex, byte[] to, int nToIndex, int copyLength) =>
        Buffer.BlockCopy(from, nFromIndex, to, nToIndex, copyLength);

    public static bool LogicAnd(long num, int num2) => (num & num2) != 0;

    public static long LogicAND(long num, int num2) => num & num2;

    public static long LogicXOR(long num, int num2) => num ^ num2;

    // ---- the rest

    public static T RandomArray<T>(T[] array) => array[Host.Current.Random.Next(array.Length)];

    public static string GetFileText(string path) => File.ReadAllText(path);

    /// <summary>Of the screen, as far as the game is laid out on it.</summary>
    public static System.Numerics.Vector2 GetResolution() => Window.Design;

    /// <summary>Frees what a closed view has left. Most of it happens on another thread, so that the next view doesn't stall.</summary>
    public static void ClearMemory() => GC.Collect(2, GCCollectionMode.Optimized, blocking: false);

    /// <summary>Who listens to an event of an object, by the event's name; null when nobody does.</summary>
    public static Delegate[]? GetObjectEventList(object p_Object, string p_EventName) =>
        (p_Object.GetType().GetField(p_EventName, BindingFlags.Instance | BindingFlags.NonPublic)?.GetValue(p_Object) as Delegate)?.GetInvocationList();
}
