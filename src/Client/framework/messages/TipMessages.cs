namespace Client.Framework;

/// <summary>Templates for messages to the player. Requesting one under its message number prepares that kind of message.</summary>
public static class TipMessages
{
    public static readonly Message<HunkAssetResBack> Box = new(25025);
    public static readonly Message<HunkAssetResBack> WaitingSign = new(25026);
    public static readonly Message<HunkAssetResBack> FloatingTip = new(25027);
    public static readonly Message<HunkAssetResBack> GameTip = new(25028);
    public static readonly Message<HunkAssetResBack> Broadcast = new(25029);
    public static readonly Message<HunkAssetResBack> TestLines = new(25030);
}
