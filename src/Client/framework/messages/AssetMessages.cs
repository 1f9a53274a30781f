/*
 * Fixes the numbers for bundle traffic: Close sends its string as a MsgString, while CloseAll
 * sends a bare MsgBase.
 */
namespace Client.Framework;

/// <summary>Messages that load, open and close bundles.</summary>
public static class AssetMessages
{
    public static readonly Message<HunkAssetRes> Load = new(19001);
    public static readonly Message<HunkAssetReses> Open = new(19002);
    public static readonly Message<string> Close = new(19007);
    public static readonly Message CloseAll = new(19009);
}
