namespace Client.Framework.TellurFrame;

// Messages that request assets from bundles, and their answers.

/// <summary>Requests an asset of a bundle, alone or with its parts. The answer is sent under the given message number.</summary>
public sealed record HunkAssetRes(bool isSingle, ushort msgId, string bundleName, string resName, ushort backMsgId) : MsgBase(msgId)
{
    public bool isSingle { get; set; } = isSingle;
    public string bundleName { get; set; } = bundleName;
    public string resName { get; set; } = resName;
    public ushort backMsgId { get; set; } = backMsgId;

    /// <summary>Fills the message again, for scripts that reuse it.</summary>
    public void SetHunkAssetMsg(bool tmpSingle, ushort msgid, string tmpBundle, string tmpRes, ushort tmpBackId) =>
        (isSingle, msgId, bundleName, resName, backMsgId) = (tmpSingle, msgid, tmpBundle, tmpRes, tmpBackId);
}

/// <summary>Requests that several bundles are opened.</summary>
public sealed record HunkAssetReses(ushort msgId, string[] bundleName, ushort backSingleProgressId, ushort backSingleCompleteId, ushort backAllCompleteId)
    : MsgBase(msgId)
{
    public string[] bundleName { get; set; } = bundleName;
    public ushort backSingleProgressId { get; set; } = backSingleProgressId;
    public ushort backSingleCompleteId { get; set; } = backSingleCompleteId;
    public ushort backAllCompleteId { get; set; } = backAllCompleteId;

    /// <summary>Fills the message again, for scripts that reuse it.</summary>
    public void SetHunkAssetMsg(ushort msgid, string[] tmpBundle, ushort progressId, ushort singleId, ushort allId) =>
        (msgId, bundleName, backSingleProgressId, backSingleCompleteId, backAllCompleteId) = (msgid, tmpBundle, progressId, singleId, allId);
}

/// <summary>The answer to a request for assets.</summary>
public sealed record HunkAssetResBack : MsgBase
{
    public object?[]? value;

    public void Changer(ushort msgid, object?[] tmpValue)
    {
        msgId = msgid;
        value = tmpValue;
    }
}

public sealed record HunkAssetResProgressBack : MsgBase
{
    public string bundleName = "";
    public float progress;
}
