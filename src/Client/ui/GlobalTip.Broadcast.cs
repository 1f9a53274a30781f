using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;
using static Protocol.CMD_CM_SYSTEM;

namespace Client.Ui;

/// <summary>Announcements about other players. The hall shows them in a strip of its own, all other views in this bar.</summary>
public sealed partial class GlobalTip
{
    internal const int MostRecords = 31;

    /// <summary>Speed of the text, in units per second.</summary>
    private const float RollSpeed = 120;

    /// <summary>Name of the object in which a view wants the bar. In views without it, the bar has a default position.</summary>
    private const string Place = "Empty_NewsPlace";

    private readonly WaitingNews<RollText> m_broadcastStr = new();
    private readonly Stack<SceneObject> m_broadcastText = new();
    private SceneObject? m_broadcast;
    private SceneObject? _barTemplate;
    private SceneObject? m_broadcast_Text;
    private SceneObject? m_broadcast_Image;
    private Sequence? _roll;

    /// <summary>The latest announcements, oldest first.</summary>
    public List<string> MsgRecord { get; } = [];

    /// <summary>Prepares the bar, or removes it with all its texts.</summary>
    public void GameBroadcastInit(bool flag)
    {
        if (flag)
        {
            if (_barTemplate == null) Request("Empty_Broadcast.prefab", TipMessages.Broadcast);
            return;
        }
        m_broadcastStr.Clear();
        _roll?.Kill();
        _roll = null;
        m_broadcast?.Destroy();
        m_broadcast = null;
    }

    /// <summary>Shows an announcement of the server, in which players, fish and items are marked.</summary>
    public void ShowRollMsg(string message) => Roll(RollText.Parse(message));

    /// <summary>Shows and stores a report of the chat server about another player.</summary>
    public void ProductGlobalMsg(tagMessageEcho data)
    {
        var text = TextOf(data);
        if (text == "") return;
        if (MsgRecord.Count >= MostRecords) MsgRecord.RemoveAt(0);
        MsgRecord.Add(text);
        HallMessages.BroadcastKept.Send(text);
        Roll(RollText.Plain(text));
        if (data.cbMessageType == 6) HallMessages.ExchangeBroadcast.Send(text);
    }

    /// <summary>A text object for a strip; null while its template is being loaded.</summary>
    public SceneObject? PopBroadcast()
    {
        if (m_broadcastText.Count == 0)
        {
            ResourceFactory.LoadRes(true, "common_prefab", "Common_Broadcast_Item.prefab", value =>
            {
                if (value is [SceneObject template]) PushBroadcast(template.Clone());
            });
        }
        return m_broadcastText.TryPop(out var item) ? item : null;
    }

    public void PushBroadcast(SceneObject item)
    {
        item.Active = false;
        if (Scene.Find("GameManager") is { } home) item.SetParent(home, keepWorld: false);
        m_broadcastText.Push(item);
    }

    private void Roll(RollText text)
    {
        HallMessages.Broadcast.Send(text.Words);
        if (HallDataMgr.Instance.m_loginSetting.m_bStartGame == GameState.Hall) return;
        m_broadcastStr.Add(text);
        if (_barTemplate == null) Request("Empty_Broadcast.prefab", TipMessages.Broadcast);
        else RollMsg();
    }

    private void CreateBroadcast(SceneObject template)
    {
        _barTemplate = template;
        ResourceFactory.LoadRes(true, "common_prefab", "Text_Broadcast_Text.prefab", value => m_broadcast_Text = value[0] as SceneObject);
        ResourceFactory.LoadRes(true, "common_prefab", "Image_Broadcast_Image.prefab", value => m_broadcast_Image = value[0] as SceneObject);
        RollMsg();
    }

    /// <summary>The bar of the visible view.</summary>
    private SceneObject BarHere()
    {
        var place = Scene.Find(Place);
        if (m_broadcast.Lives() && m_broadcast.Parent == (place ?? Object)) return m_broadcast;
        m_broadcast?.Destroy();
        m_broadcast = _barTemplate!.Clone(place ?? Object);
        if (place != null)
        {
            (m_broadcast.AnchorMin, m_broadcast.AnchorMax) = (Vector2.Zero, Vector2.One);
            m_broadcast.AnchoredPosition = m_broadcast.SizeDelta = Vector2.Zero;
            m_broadcast.Layer = place.Layer;
        }
        m_broadcast.Find("Broadcast_bg/BC_Icon2")!.GetComponent<Button>()!.Clicked += OnClickBrocast;
        return m_broadcast;
    }

    private void OnClickBrocast() => Dialogs.Open(HallButtonClick.Broadcast);

    /// <summary>Starts the next text, unless one is visible.</summary>
    private void RollMsg()
    {
        if ((_roll != null && m_broadcast is { IsAlive: true, ActiveInHierarchy: true }) || !m_broadcastStr.TryTake(out var text)) return;
        _roll?.Kill();
        var bar = BarHere();
        bar.Active = true;
        var window = bar.Find("Mask_MsgMask")!;
        var content = window.Find("Image_MsgMask")!;
        Util.ClearChild(content);
        foreach (var piece in text.Pieces)
        {
            if (piece.Item != 0 && BagItem.Icon(piece.Item) is { } icon) m_broadcast_Image!.Clone(content).GetComponent<Image>()!.Sprite = icon;
            else m_broadcast_Text!.Clone(content).GetComponent<Text>()!.Value = piece.Item == 0 ? piece.Words : BagItem.Name(piece.Item);
        }
        Layouts.Finish();
        content.SetAnchoredPositionX(0);
        var way = window.Size.X + content.Size.X;
        _roll = new Sequence().Append(content.TweenAnchoredX(-way, way / RollSpeed)).OnComplete(() =>
        {
            _roll = null;
            RollMsg();
            if (_roll == null) bar.Active = false;
        });
    }
}
