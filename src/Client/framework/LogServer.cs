using System.Text;
using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;

namespace Client.Boot;

/// <summary>Sends the log to the customer service.</summary>
public static class LogServer
{
    private static string LogOneLine => AppConst.ServerUrl + "/ws/MobileInterface.ashx?action=uploaderrlog&sort=logon";

    public static void UploadOneLine(string str) => HttpWeb.PostText(LogOneLine, Form($"{AppConst.IDFA} {str}"));

    /// <summary>Sends all log files and a description of the device. The answer is shown to the player.</summary>
    public static void UploadFile(string reason)
    {
        var files = LogToFile.Files;
        if (files.Length == 0) return;
        var log = new StringBuilder();
        foreach (var line in new[] { reason, Util.md5(AppConst.IDFA), AppConst.IMEI, AppConst.IDFA, AppConst.OAID, AppConst.ChannelName }) log.AppendLine(line);
        try
        {
            foreach (var file in files) log.AppendLine(File.ReadAllText(file));
        }
        catch (IOException error)
        {
            Log.Error(error, "a log file can't be read and is left out");
        }
        HttpWeb.PostText(LogOneLine, Form(log.ToString()), Tell, Tell);

        static void Tell(string answer) => GlobalTip.Instance?.ShowErrorTip(answer);
    }

    /// <summary>Encodes the text as a form. It is escaped twice because the service decodes it twice.</summary>
    private static string Form(string text) => "log=" + Uri.EscapeDataString(Uri.EscapeDataString(text));
}
