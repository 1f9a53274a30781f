namespace Client.Framework;

/// <summary>Asks for an asset of a bundle, alone or with its parts; the answer is posted under the given id.</summary>
public sealed class HunkAssetRes(bool tmpSingle, ushort msgid, string tmpBundle, string tmpRes, ushort tmpBackId) : MsgBase(msgid)
{
    public string bundleName = tmpBundle;
    public string resName = tmpRes;
    public ushort backMsgId = tmpBackId;
    public bool isSingle = tmpSingle;
}

/// <summary>Asks for several bundles to be opened.</summary>
public sealed class HunkAssetReses(ushort msgid, string[] tmpBundle, ushort tmpSingleProgressId, ushort backSingleCompleteId, ushort backAllCompleteId) : MsgBase(msgid)
{
    public string[] bundleName = tmpBundle;
    public ushort backSingleProgressId = tmpSingleProgressId;
    public ushort backSingleCompleteId = backSingleCompleteId;
    public ushort backAllCompleteId = backAllCompleteId;
}

/// <summary>The assets that were asked for.</summary>
public sealed class HunkAssetResBack : MsgBase
{
    public object?[]? value;

    public void Changer(ushort msgid, object?[] tmpValue)
    {
        msgId = msgid;
        value = tmpValue;
    }
}

public sealed class HunkAssetResProgressBack : MsgBase
{
    public string bundleName = "";
    public float progress;
}
