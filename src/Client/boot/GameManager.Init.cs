/*
 * Prepares the client once GameManager has registered its handlers: it starts the log, asks for
 * the sound volumes, reads the sales channel and only then adds Intro to the first screen.
 */
using Client.Framework;

namespace Client.Boot;

public sealed partial class GameManager
{
    /// <summary>Written by an installer: the sales channel through which the player got the game.</summary>
    private static string ChannelFile => Path.Combine(AppContext.BaseDirectory, "Plugins", "Android", "libs", "Main", "channel.txt");

    private void Init()
    {
        Engine.Log.ToConsole = false;
        LogToFile.Log("启动App");
        LogToFile.Log(Device.Description);
        LogToFile.Log(Device.Strength);
        LogToFile.Clean();
        SoundMessages.ReadVolumes.Send();
        ReadApkChannel();
        Find("Empty_Intro")!.AddComponent<Intro>();
        LogToFile.Log("初始化完成");
    }

    private static void ReadApkChannel()
    {
        try
        {
            // Without the file, or if it can't be read, Channel keeps its value, by default 1001,
            // which ChannelName turns into "Android1001".
            if (File.Exists(ChannelFile)) AppConst.Channel = AppConst.ParseChannel(File.ReadAllText(ChannelFile));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Engine.Log.Error(error, "the channel file can't be read");
        }
        LogToFile.Log($"渠道 : {AppConst.ChannelName}");
    }
}
