using System.Numerics;
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Hall;

/// <summary>
/// A dialog of the hall. It grows with a little overshoot, blurs what lies behind it as long as it lives, and closes once.
/// </summary>
/// <param name="panel">The object of its template that grows and shrinks.</param>
public abstract class HallPanel(string panel) : HallBase
{
    private bool _closing;

    public CallBackHallSound? CallBackHallSound { get; set; }

    /// <summary>What it blurs, set before it is shown; nothing for a dialog over another one.</summary>
    public GameCamera? Blurs { get; set; }

    protected virtual double SecondsToClose => 0.2;

    protected SceneObject? Panel => GetHolon(panel);

    protected override SceneObject RetryPlace => Panel ?? Object;

    /// <summary>It was opened at a table, and what follows from it is shown there too.</summary>
    protected bool InRoom => Blurs == GameCamera.FishCamera;

    public virtual void Show()
    {
        SetActive(true);
        if (Blurs is { } camera) Functions.CameraBlur(camera, true);
        if (Panel is not { } grows) return;
        grows.LocalScale = Vector3.Zero;
        grows.TweenScale(1, 0.2).Ease(Ease.OutBack);
    }

    /// <summary>Closes it with its sound. False when it is closing already: what is pressed while it shrinks counts no more.</summary>
    public bool OnClickExit()
    {
        if (_closing) return false;
        _closing = true;
        CallBackHallSound?.Invoke(HallSoundType.Close);
        try
        {
            OnClosing();
        }
        catch (Exception error)
        {
            // A dialog that stays would cover the hall for good.
            Log.Error(error, $"{Name} closes all the same");
        }
        if (Panel is { } shrinks) shrinks.TweenScale(0, SecondsToClose).Ease(Ease.InBack).OnComplete(Object.Destroy);
        else Object.Destroy();
        return true;
    }

    /// <summary>Puts a picture into the child "Image_Icon", or hides that where there is none.</summary>
    protected static void SetIcon(SceneObject cell, Sprite? icon)
    {
        if (cell.Find("Image_Icon")?.GetComponent<Image>() is not { } image) return;
        image.Sprite = icon;
        image.SetActive(icon != null);
    }

    protected void Click() => CallBackHallSound?.Invoke(HallSoundType.Click);

    /// <summary>Leads to where it is paid. The delivery names the kind and the goods again.</summary>
    protected void Buy(float price, int goods, Sale kind, string? orderType = null)
    {
        Click();
        Payment.Show(price, goods, kind, orderType);
    }

    protected void Write(string name, string value) => GetUIComponent<Text>(name)?.Value = value;

    /// <summary>Into a part of a row or page, by its path or its name.</summary>
    protected static void Write(SceneObject row, string part, string value) => (row.Find(part) ?? row.FindBelow(part))?.GetComponent<Text>()?.Value = value;

    protected void SetPicture(string name, Sprite? picture) => GetUIComponent<Image>(name)?.Sprite = picture;

    /// <summary>The one thing that a button does from now on.</summary>
    protected void Bind(string name, Action action) => Bind(GetHolon(name), action);

    protected static void Bind(SceneObject? place, Action action)
    {
        if (place?.GetComponent<Button>() is not { } button) return;
        button.ClearClicked();
        button.Clicked += action;
    }

    protected void ShowPart(string name, bool on) => GetHolon(name)?.Open(on);

    /// <summary>A part that lies over the rest and opens with one button and closes with another.</summary>
    protected void BindPart(string open, string part, string close)
    {
        Bind(open, () => OpenPart(part, true));
        Bind(close, () => OpenPart(part, false));
    }

    protected void OpenPart(string part, bool on)
    {
        CallBackHallSound?.Invoke(on ? HallSoundType.Click : HallSoundType.Close);
        ShowPart(part, on);
    }

    /// <summary>Another dialog takes the place of this one.</summary>
    /// <param name="roomReply">Under which a table opens it.</param>
    protected void Leave(HallButtonClick panel, string template, ushort roomReply)
    {
        Click();
        Object.Destroy();
        if (InRoom) SendMsg(new HunkAssetRes(true, 19001, "hall_prefab", template + ".prefab", roomReply));
        else HallMessages.Open.Send((int)panel);
    }

    /// <summary>New rows in place of the old ones, from the top.</summary>
    protected void FillRows<T>(string list, string template, IEnumerable<T> entries, Action<SceneObject, T> fill)
    {
        if (GetHolon(list) is not { } content) return;
        for (var i = content.Children.Count - 1; i >= 0; i--) content.Children[i].DestroyNow();
        content.Parent?.GetComponent<ScrollView>()?.Position = new(0, 1);
        var row = Bundles.Template($"hall_prefab/{template}.prefab");
        foreach (var entry in entries) fill(row.Clone(content), entry);
    }

    /// <summary>What a dialog does once when it is closed.</summary>
    protected virtual void OnClosing()
    {
    }

    protected override void OnCreated() => AddBehaviour();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Blurs is { } camera) Functions.CameraBlur(camera, false);
    }
}
