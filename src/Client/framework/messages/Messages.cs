using System.Numerics;
using Client.Tables;

namespace Client.Framework;

// The typed messages. Which id carries which of them is agreed between its sender and its receivers.

public sealed class MsgBool(ushort msgID, bool active) : Msg<bool>(msgID, active)
{
    public bool active
    {
        get => value;
        set => this.value = value;
    }
}

public sealed class MsgDoubleBool(ushort msgID, bool active, bool active_other) : MsgBase(msgID)
{
    public bool active = active;
    public bool active_other = active_other;
}

public sealed class MsgByte(ushort msgID, byte value) : Msg<byte>(msgID, value);

public sealed class MsgByteArray(ushort msgID, byte[] value) : Msg<byte[]>(msgID, value);

public sealed class MsgUShort(ushort msgID, ushort value) : Msg<ushort>(msgID, value);

public sealed class MsgUShortBool(ushort msgID, ushort value, bool flag) : MsgBase(msgID)
{
    public ushort value = value;
    public bool flag = flag;
}

public sealed class MsgUShortByteArray(ushort msgID, ushort subID, byte[] bytes) : MsgBase(msgID)
{
    public ushort subID = subID;
    public byte[] bytes = bytes;
}

public sealed class MsgInt(ushort msgID, int value) : Msg<int>(msgID, value);

public sealed class MsgUInt(ushort msgID, uint value) : Msg<uint>(msgID, value);

public sealed class MsgInt64(ushort msgID, long value) : Msg<long>(msgID, value);

public sealed class MsgInt64Int(ushort msgID, long value, int intValue) : MsgBase(msgID)
{
    public long value = value;
    public int intValue = intValue;
}

public sealed class MsgInt64String(ushort msgID, long value, string strValue) : MsgBase(msgID)
{
    public long value = value;
    public string strValue = strValue;
}

public sealed class MsgTowInt64(ushort msgID, long m_nSeatId, long m_nCoinNum) : MsgBase(msgID)
{
    public long m_nSeatId = m_nSeatId;
    public long m_nCoinNum = m_nCoinNum;
}

public sealed class MsgFloat(ushort msgID, float value) : Msg<float>(msgID, value);

public sealed class MsgString(ushort msgID, string item) : Msg<string>(msgID, item)
{
    public string item
    {
        get => value;
        set => this.value = value;
    }
}

public sealed class MsgStringByte(ushort msgID, string item, byte by) : MsgBase(msgID)
{
    public string item = item;
    public byte by = by;
}

public sealed class MsgStringUInt(ushort msgID, string _string, uint _uint) : MsgBase(msgID)
{
    public string _string = _string;
    public uint _uint = _uint;
}

public sealed class MsgTwoString(ushort msgID, string item, string item2) : MsgBase(msgID)
{
    public string item = item;
    public string item2 = item2;
}

public sealed class MsgThreeString(ushort msgID, string item, string item2, string item3) : MsgBase(msgID)
{
    public string item = item;
    public string item2 = item2;
    public string item3 = item3;
}

public sealed class MsgDwordArray(ushort msgID, uint[] value) : Msg<uint[]>(msgID, value);

public sealed class MsgLongArray(ushort msgID, long[] m_nLongArray) : Msg<long[]>(msgID, m_nLongArray)
{
    public long[] m_nLongArray
    {
        get => value;
        set => this.value = value;
    }
}

public sealed class MsgFloatArray(ushort msgID, float[] m_nFloatArray) : Msg<float[]>(msgID, m_nFloatArray)
{
    public float[] m_nFloatArray
    {
        get => value;
        set => this.value = value;
    }
}

public sealed class MsgDoubleArray(ushort msgID, double[] m_nDoubleArray) : Msg<double[]>(msgID, m_nDoubleArray)
{
    public double[] m_nDoubleArray
    {
        get => value;
        set => this.value = value;
    }
}

public sealed class MsgTwoIntArray(ushort msgID, int[] m_nIntArray, int[] m_nDIntArray) : MsgBase(msgID)
{
    public int[] m_nIntArray = m_nIntArray;
    public int[] m_nDIntArray = m_nDIntArray;
}

public sealed class MsgIntArrayInt(ushort msgID, int value, int[] m_nIntGoodIdArray, long[] m_nIntGoodCountArray) : MsgBase(msgID)
{
    public int value = value;
    public int[] m_nIntGoodIdArray = m_nIntGoodIdArray;
    public long[] m_nIntGoodCountArray = m_nIntGoodCountArray;
}

public sealed class MsgVector3(ushort msgID, Vector3 vector3) : Msg<Vector3>(msgID, vector3)
{
    public Vector3 vector3
    {
        get => value;
        set => this.value = value;
    }
}

public sealed class MsgGameType(ushort msgID, GameServerKindID gameType) : Msg<GameServerKindID>(msgID, gameType)
{
    public GameServerKindID gameType
    {
        get => value;
        set => this.value = value;
    }
}

public sealed class MsgFishLock(ushort msgID, int fishId, int chairId, bool locked) : MsgBase(msgID)
{
    public int fishId = fishId;
    public int chairId = chairId;
    public bool locked = locked;
}

public sealed class MsgTouchData(ushort msgID, Vector2 touchPoint, int lockFish) : MsgBase(msgID)
{
    public Vector2 touchPoint = touchPoint;
    public int lockFish = lockFish;
}

/// <summary>A shot on its way; travels as the value of another message.</summary>
public sealed class MsgBulletData : MsgBase
{
    public float angle;
    public int connonId;
    public int bulletmultiple;
    public int gamemultiple;
    public int lockFish;
    public float x;
    public float y;
    public long i64GunType;
}

public sealed class MsgCatchFishData(ushort msgID, short m_chair_id, int m_fish_id, int m_bullet_kind, int m_bullet_id, int m_bullet_mulriple, long i64GunType, int nGameMulriple, ushort wFishCount, int[] fishs_Id) : MsgBase(msgID)
{
    public short m_chair_id = m_chair_id;
    public int m_fish_id = m_fish_id;
    public int m_bullet_kind = m_bullet_kind;
    public int m_bullet_id = m_bullet_id;
    public int m_bullet_mulriple = m_bullet_mulriple;
    public long i64GunType = i64GunType;
    public int nGameMulriple = nGameMulriple;
    public ushort wFishCount = wFishCount;
    public int[] fishs_Id = fishs_Id;
}

public sealed class MsgSweepFishData(ushort msgID, short m_chair_id, int m_fish_id, int[] catch_fish_id, int catch_fish_count) : MsgBase(msgID)
{
    public short m_chair_id = m_chair_id;
    public int m_fish_id = m_fish_id;
    public int catch_fish_count = catch_fish_count;
    public int[] catch_fish_id = catch_fish_id;
}

public sealed class MsgDeadFishData(ushort msgID, float m_fPtX, float m_fPtY, int m_nChairId, long m_nScore, int m_nBoomTag, int m_nBoomNum, int m_fishKind, bool m_bCrit, bool m_callBack, long m_addScore, ushort m_mult) : MsgBase(msgID)
{
    public float m_fPtX = m_fPtX;
    public float m_fPtY = m_fPtY;
    public int m_fishKind = m_fishKind;
    public long m_nScore = m_nScore;
    public int m_nBoomTag = m_nBoomTag;
    public int m_nBoomNum = m_nBoomNum;
    public int m_nChairId = m_nChairId;
    public bool m_bCrit = m_bCrit;
    public bool m_callBack = m_callBack;
    public long m_addScore = m_addScore;
    public ushort m_mult = m_mult;
}

public sealed class MsgDeadFishDataDiamond(ushort msgID, float m_fPtX, float m_fPtY, int m_nChairId, int m_nScore, int m_fishKind) : MsgBase(msgID)
{
    public float m_fPtX = m_fPtX;
    public float m_fPtY = m_fPtY;
    public int m_fishKind = m_fishKind;
    public int m_nScore = m_nScore;
    public int m_nChairId = m_nChairId;
}

public sealed class MsgEffectData(ushort msgID, int m_effectId, float m_pointX, float m_pointY, int m_chairId, long m_score, int m_fishKind, int m_boomId, int m_boomNum, int fishid, float m_pointZ) : MsgBase(msgID)
{
    public int m_effectId = m_effectId;
    public float m_pointX = m_pointX;
    public float m_pointY = m_pointY;
    public int m_chairId = m_chairId;
    public int m_fishKind = m_fishKind;
    public long m_score = m_score;
    public int m_boomId = m_boomId;
    public int m_boomNum = m_boomNum;
    public int fishid = fishid;
    public float m_pointZ = m_pointZ;
}

public sealed class MsgEffectData2(ushort msgID, int m_effectId, Vector3 m_pos, int m_chairId, int m_fishKind, int m_score, float m_scale, float m_Rotation) : MsgBase(msgID)
{
    public int m_effectId = m_effectId;
    public Vector3 m_pos = m_pos;
    public int m_chairId = m_chairId;
    public int m_fishKind = m_fishKind;
    public int m_score = m_score;
    public float m_scale = m_scale;
    public float m_Rotation = m_Rotation;
}

public sealed class MsgPopItemData(ushort msgID, int m_chairId, string spriteName, int number) : MsgBase(msgID)
{
    public int m_chairId = m_chairId;
    public string spriteName = spriteName;
    public int number = number;
}

public sealed class MsgPropertyData(ushort msgID, Vector3 Pos, int m_chairId, int GoodId, int number, Action? CallFish) : MsgBase(msgID)
{
    public Vector3 Pos = Pos;
    public int m_chairId = m_chairId;
    public int GoodId = GoodId;
    public int number = number;
    public Action? CallFish = CallFish;
}

public sealed class MsgPropertyDataEx(ushort msgID, Vector3 Pos, int m_chairId, int stonType, int stonColor, int number, Action? CallFish) : MsgBase(msgID)
{
    public Vector3 Pos = Pos;
    public int m_chairId = m_chairId;
    public int stonType = stonType;
    public int stonColor = stonColor;
    public int number = number;
    public Action? CallFish = CallFish;
}

public sealed class MsgPropertyDataExCallSeaBoss(ushort msgID, bool active, int fishKind, Action? CallFish) : MsgBase(msgID)
{
    public bool active = active;
    public int fishKind = fishKind;
    public Action? CallFish = CallFish;
}

public sealed class MsgPropertyDataExSeaBossDead(ushort msgID, int[] iAwardValue, double[] dMulValue, int iAwardIndex, int iMulIndex, int iAllScore, Action? CallBack) : MsgBase(msgID)
{
    public int[] iAwardValue = iAwardValue;
    public double[] dMulValue = dMulValue;
    public int iAwardIndex = iAwardIndex;
    public int iMulIndex = iMulIndex;
    public int iAllScore = iAllScore;
    public Action? CallBack = CallBack;
}

public sealed class MsgMoleDeadData(ushort msgID, int m_nChairId, int m_HoleID, int m_MoleId, long m_i64AttackScore, long m_UserScore, bool m_bNotify) : MsgBase(msgID)
{
    public int m_nChairId = m_nChairId;
    public int m_HoleID = m_HoleID;
    public int m_MoleId = m_MoleId;
    public long m_i64AttackScore = m_i64AttackScore;
    public long m_UserScore = m_UserScore;
    public bool m_bNotify = m_bNotify;
}

public sealed class MsgDiceMoleEffect(ushort msgID, int m_nChairId, bool m_bNotify, long m_i64AttackScore, long m_UserScore, byte[] m_Data) : MsgBase(msgID)
{
    public int m_nChairId = m_nChairId;
    public long m_i64AttackScore = m_i64AttackScore;
    public long m_UserScore = m_UserScore;
    public bool m_bNotify = m_bNotify;
    public byte[] m_Data = m_Data;
}

public sealed class MsgRegister(ushort msgID, string m_account, string m_password, string m_passwordAgain, string m_szIp) : MsgBase(msgID)
{
    public string m_account = m_account;
    public string m_password = m_password;
    public string m_passwordAgain = m_passwordAgain;
    public string m_szIp = m_szIp;
}

public sealed class MsgWXLogin(ushort msgID, byte m_cbGender, string m_szUserUin, string m_szWechatUnionid, string m_szNickName, string m_szUserIcon, string m_szCompellation, string m_szIp) : MsgBase(msgID)
{
    public byte m_cbGender = m_cbGender;
    public string m_szUserUin = m_szUserUin;
    public string m_szNickName = m_szNickName;
    public string m_szUserIcon = m_szUserIcon;
    public string m_szCompellation = m_szCompellation;
    public string m_szIp = m_szIp;
    public string m_szWechatUnionid = m_szWechatUnionid;
}

public sealed class MsgPhoneLogin(ushort msgID, string m_phone, string m_password, string m_szIp) : MsgBase(msgID)
{
    public string m_phone = m_phone;
    public string m_password = m_password;
    public string m_szIp = m_szIp;
}

public sealed class MsgRecordLogin(ushort msgID, string m_phone, byte[] m_password, string m_szIp) : MsgBase(msgID)
{
    public string m_phone = m_phone;
    public byte[] m_password = m_password;
    public string m_szIp = m_szIp;
}

public sealed class MsgResetPas(ushort msgID, string m_phone, string m_password, string m_code) : MsgBase(msgID)
{
    public string m_phone = m_phone;
    public string m_password = m_password;
    public string m_code = m_code;
}
