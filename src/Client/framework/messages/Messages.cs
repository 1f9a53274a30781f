/*
 * Defines the concrete messages that carry values between senders and listeners. Those built on
 * Msg<T> hold one value and can be read through Message<T>.Read; Message<T>.Of creates many of
 * them, choosing by the value's type. Those built directly on MsgBase hold fields of their own,
 * and a sender constructs them itself. As these are records, two messages are equal only if their
 * types and members match, and arrays in them compare by reference, not by content.
 */
using System.Numerics;
using Client.Tables;

namespace Client.Framework;

// Message types. Sender and receivers of a message number must use the same type.

public sealed record MsgBool(ushort msgId, bool active) : Msg<bool>(msgId, active)
{
    /// <summary>
    /// A second name for the value of Msg&lt;bool&gt;, not a second store. Because the property is
    /// declared here, the record makes none of its own for the parameter, so active and value can't
    /// drift apart, whichever is set.
    /// </summary>
    public bool active { get => value; set => this.value = value; }
}

/// <summary>
/// Rests on MsgBase, so Message&lt;bool&gt;.Read finds no Msg&lt;bool&gt; in it and logs an error
/// instead of calling the handler.
/// </summary>
public sealed record MsgDoubleBool(ushort msgId, bool active, bool active_other) : MsgBase(msgId);
public sealed record MsgByte(ushort msgId, byte value) : Msg<byte>(msgId, value);
public sealed record MsgByteArray(ushort msgId, byte[] value) : Msg<byte[]>(msgId, value);
public sealed record MsgUShort(ushort msgId, ushort value) : Msg<ushort>(msgId, value);
/// <summary>
/// Message&lt;ushort, bool&gt;.Send doesn't make this type but a Msg&lt;ushort, bool&gt;. A
/// listener for one doesn't recognise the other.
/// </summary>
public sealed record MsgUShortBool(ushort msgId, ushort value, bool flag) : MsgBase(msgId);
public sealed record MsgUShortByteArray(ushort msgId, ushort subID, byte[] bytes) : MsgBase(msgId);
public sealed record MsgInt(ushort msgId, int value) : Msg<int>(msgId, value);
public sealed record MsgUInt(ushort msgId, uint value) : Msg<uint>(msgId, value);
public sealed record MsgInt64(ushort msgId, long value) : Msg<long>(msgId, value);
public sealed record MsgInt64Int(ushort msgId, long value, int intValue) : MsgBase(msgId);
public sealed record MsgInt64String(ushort msgId, long value, string strValue) : MsgBase(msgId);
public sealed record MsgTowInt64(ushort msgId, long m_nSeatId, long m_nCoinNum) : MsgBase(msgId);
public sealed record MsgFloat(ushort msgId, float value) : Msg<float>(msgId, value);
public sealed record MsgString(ushort msgId, string item) : Msg<string>(msgId, item)
{
    public string item { get => value; set => this.value = value; }
}

public sealed record MsgStringByte(ushort msgId, string item, byte by) : MsgBase(msgId);
public sealed record MsgStringUInt(ushort msgId, string _string, uint _uint) : MsgBase(msgId);
public sealed record MsgTwoString(ushort msgId, string item, string item2) : MsgBase(msgId);
public sealed record MsgThreeString(ushort msgId, string item, string item2, string item3) : MsgBase(msgId);
/// <summary>
/// Message&lt;uint[]&gt;.Read accepts this type, but Message&lt;uint[]&gt;.Of creates a plain
/// Msg&lt;uint[]&gt;, so a receiver should test for the base type.
/// </summary>
public sealed record MsgDwordArray(ushort msgId, uint[] value) : Msg<uint[]>(msgId, value);
public sealed record MsgLongArray(ushort msgId, long[] m_nLongArray) : Msg<long[]>(msgId, m_nLongArray)
{
    public long[] m_nLongArray { get => value; set => this.value = value; }
}

public sealed record MsgFloatArray(ushort msgId, float[] m_nFloatArray) : Msg<float[]>(msgId, m_nFloatArray)
{
    public float[] m_nFloatArray { get => value; set => this.value = value; }
}

public sealed record MsgDoubleArray(ushort msgId, double[] m_nDoubleArray) : Msg<double[]>(msgId, m_nDoubleArray)
{
    public double[] m_nDoubleArray { get => value; set => this.value = value; }
}

public sealed record MsgTwoIntArray(ushort msgId, int[] m_nIntArray, int[] m_nDIntArray) : MsgBase(msgId);
public sealed record MsgIntArrayInt(ushort msgId, int value, int[] m_nIntGoodIdArray, long[] m_nIntGoodCountArray) : MsgBase(msgId);
public sealed record MsgVector3(ushort msgId, Vector3 vector3) : Msg<Vector3>(msgId, vector3)
{
    /// <summary>
    /// Vector3 is a struct, so this returns a copy. To move the point by one, assign a whole
    /// vector: msg.vector3 = msg.vector3 + Vector3.UnitX.
    /// </summary>
    public Vector3 vector3 { get => value; set => this.value = value; }
}

public sealed record MsgGameType(ushort msgId, GameServerKindID gameType) : Msg<GameServerKindID>(msgId, gameType)
{
    public GameServerKindID gameType { get => value; set => this.value = value; }
}

public sealed record MsgFishLock(ushort msgId, int fishId, int chairId, bool locked) : MsgBase(msgId);
public sealed record MsgTouchData(ushort msgId, Vector2 touchPoint, int lockFish) : MsgBase(msgId);

/// <summary>Data of a fired bullet. It is sent as the value of another message.</summary>
public sealed record MsgBulletData : MsgBase
{
    /// <summary>
    /// The record has no constructor that takes a number. As it is itself a message,
    /// Message&lt;T&gt;.Of would send it bare, so a sender wraps it: new
    /// Msg&lt;MsgBulletData&gt;(number, data). Read looks for such a carrier first and hands over
    /// the data inside. Fields that aren't set stay 0, so the sender has to fill in what the
    /// receiver reads.
    /// </summary>
    public float angle;
    public int connonId;
    public int bulletmultiple;
    public int gamemultiple;
    public int lockFish;
    public float x;
    public float y;
    public long i64GunType;
}

/// <summary>
/// wFishCount is given by the sender and not taken from fishs_Id, so whoever changes one has to
/// check the other.
/// </summary>
public sealed record MsgCatchFishData(ushort msgId, short m_chair_id, int m_fish_id, int m_bullet_kind, int m_bullet_id, int m_bullet_mulriple, long i64GunType,
    int nGameMulriple, ushort wFishCount, int[] fishs_Id) : MsgBase(msgId);
public sealed record MsgSweepFishData(ushort msgId, short m_chair_id, int m_fish_id, int[] catch_fish_id, int catch_fish_count) : MsgBase(msgId);
public sealed record MsgDeadFishData(ushort msgId, float m_fPtX, float m_fPtY, int m_nChairId, long m_nScore, int m_nBoomTag, int m_nBoomNum, int m_fishKind,
    bool m_bCrit, bool m_callBack, long m_addScore, ushort m_mult) : MsgBase(msgId);
public sealed record MsgDeadFishDataDiamond(ushort msgId, float m_fPtX, float m_fPtY, int m_nChairId, int m_nScore, int m_fishKind) : MsgBase(msgId);
public sealed record MsgEffectData(ushort msgId, int m_effectId, float m_pointX, float m_pointY, int m_chairId, long m_score, int m_fishKind, int m_boomId,
    int m_boomNum, int fishid, float m_pointZ) : MsgBase(msgId);
public sealed record MsgEffectData2(ushort msgId, int m_effectId, Vector3 m_pos, int m_chairId, int m_fishKind, int m_score, float m_scale, float m_Rotation)
    : MsgBase(msgId);
public sealed record MsgPopItemData(ushort msgId, int m_chairId, string spriteName, int number) : MsgBase(msgId);
/// <summary>
/// CallFish may be null, which a receiver has to test before it calls.
/// </summary>
public sealed record MsgPropertyData(ushort msgId, Vector3 Pos, int m_chairId, int GoodId, int number, Action? CallFish) : MsgBase(msgId);
public sealed record MsgPropertyDataEx(ushort msgId, Vector3 Pos, int m_chairId, int stonType, int stonColor, int number, Action? CallFish) : MsgBase(msgId);
public sealed record MsgPropertyDataExCallSeaBoss(ushort msgId, bool active, int fishKind, Action? CallFish) : MsgBase(msgId);
public sealed record MsgPropertyDataExSeaBossDead(ushort msgId, int[] iAwardValue, double[] dMulValue, int iAwardIndex, int iMulIndex, int iAllScore,
    Action? CallBack) : MsgBase(msgId);
/// <summary>
/// DropCoins in MoleMessages sends this object as it is, so msgId must be 36033 when it is built
/// for that.
/// </summary>
public sealed record MsgMoleDeadData(ushort msgId, int m_nChairId, int m_HoleID, int m_MoleId, long m_i64AttackScore, long m_UserScore, bool m_bNotify)
    : MsgBase(msgId);
public sealed record MsgDiceMoleEffect(ushort msgId, int m_nChairId, bool m_bNotify, long m_i64AttackScore, long m_UserScore, byte[] m_Data) : MsgBase(msgId);
public sealed record MsgRegister(ushort msgId, string m_account, string m_password, string m_passwordAgain, string m_szIp) : MsgBase(msgId);
public sealed record MsgWXLogin(ushort msgId, byte m_cbGender, string m_szUserUin, string m_szWechatUnionid, string m_szNickName, string m_szUserIcon,
    string m_szCompellation, string m_szIp) : MsgBase(msgId);
public sealed record MsgPhoneLogin(ushort msgId, string m_phone, string m_password, string m_szIp) : MsgBase(msgId);
/// <summary>
/// The password is bytes here and a string in MsgPhoneLogin, so it can't be passed from one to the
/// other without a conversion.
/// </summary>
public sealed record MsgRecordLogin(ushort msgId, string m_phone, byte[] m_password, string m_szIp) : MsgBase(msgId);
public sealed record MsgResetPas(ushort msgId, string m_phone, string m_password, string m_code) : MsgBase(msgId);
