using System.Net;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Client.Boot;
using Client.Net;
using Engine;

namespace Client.Framework;

/// <summary>Small helpers for the whole client: time, hashes, addresses, bytes and flags.</summary>
public static partial class Util
{
    private const double AddressPatience = 3;

    private static readonly TimeSpan Zone = TimeSpan.FromHours(8);

    /// <summary>The kind of network connection to the servers.</summary>
    public static Reachability Reachability => ClientSettings.Current.IsLocal ? Reachability.Lan : Host.Current.Reachability;

    public static bool NetAvailable => Reachability != Reachability.None;

    public static bool IsWifi => Reachability == Reachability.Lan;

    // ---- Time

    public static long GetUnixTime() => Host.Current.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The date and time of a Unix time in the servers' time zone, which all dates shown to players use.</summary>
    public static DateTime FormUnixTime(long time) => DateTime.SpecifyKind(DateTime.UnixEpoch.AddSeconds(time) + Zone, DateTimeKind.Unspecified);

    public static DateTime UTC8Now() => DateTime.SpecifyKind(Host.Current.Clock.GetUtcNow().DateTime + Zone, DateTimeKind.Unspecified);

    // ---- Hashes, as 32 lower-case hexadecimal digits

    public static string md5(string source) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(source)));

    /// <exception cref="IOException">The file can't be read.</exception>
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

    // ---- Requests to the web service, answered on the main thread

    /// <summary>
    /// Finds the player's public IP address, and always calls back. The first call waits for the web service, for three seconds at most;
    /// then the address is 127.0.0.1. Later calls get the known address at once, and the next one what the service answers now.
    /// </summary>
    public static void GetExternalIP(Action<string> callback)
    {
        var url = AppConst.ATAuthUrl + "/ws/MobileInterface.ashx?action=getuserip";
        Log.Info(url);
        HttpWeb.DownloadText(url, ip =>
        {
            AppConst.AddressIp = ip;
            LogToFile.Log($"手机上TellurWebRequest未知错误: ip:{ip}");
            Answer();
        }, _ => Answer());
        if (AppConst.AddressIp != "") Answer();
        else Tween.After(AddressPatience, Answer, realTime: true, owner: null);

        void Answer()
        {
            if (AppConst.AddressIp == "") AppConst.AddressIp = IPAddress.Loopback.ToString();
            var waiting = callback;
            callback = static _ => { };
            waiting(AppConst.AddressIp);
        }
    }

    /// <summary>Loads the contacts that the customer service panel shows.</summary>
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

    // ---- Bytes and flags

    /// <summary>Decodes a packet's content as text, skipping the 10 bytes of its header.</summary>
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

    // ---- Others

    public static T RandomArray<T>(T[] array) => array[Host.Current.Random.Next(array.Length)];

    public static string GetFileText(string path) => File.ReadAllText(path);

    /// <summary>Size of the area in which the game is laid out, in its own units.</summary>
    public static System.Numerics.Vector2 GetResolution() => Window.Design;

    /// <summary>Frees the memory of closed views. Most of the work happens on another thread, so that the next view doesn't stall.</summary>
    public static void ClearMemory() => GC.Collect(2, GCCollectionMode.Optimized, blocking: false);

    /// <summary>The listeners of an object's event, by the event's name; null if there are none.</summary>
    public static Delegate[]? GetObjectEventList(object p_Object, string p_EventName) =>
        (p_Object.GetType().GetField(p_EventName, BindingFlags.Instance | BindingFlags.NonPublic)?.GetValue(p_Object) as Delegate)?.GetInvocationList();
}
