using System.Numerics;
using Engine;

namespace Client.Ui;

/// <summary>A number that is drawn with pictures of its digits, and can count down.</summary>
public sealed class ImageFont : Component
{
    private readonly List<Image> m_goFontList = [];
    private Action? m_callBackFunc;
    private bool _left;
    private float _margin = 5;
    private float _scale = 1;

    /// <summary>Pictures of the digits 0 to 9.</summary>
    public Sprite[] m_lSpriteList { get; set; } = [];

    public string m_sStr { get; set; } = "";

    /// <param name="_alignment">0 centres the number at the object; other values put it to the right.</param>
    public void setString(string _str, int _alignment = 0, float _margin = 5)
    {
        m_sStr = _str;
        (_left, this._margin) = (_alignment != 0, _margin);
        Draw();
    }

    public void setNumMargin(float Inmargin)
    {
        _margin = Inmargin;
        Draw();
    }

    public void setAlignmentState(int _alignment)
    {
        _left = _alignment != 0;
        Draw();
    }

    /// <summary>Sets the scale of the digits, from the next number on.</summary>
    public void SetFontSize(float _fontSize) => _scale = _fontSize;

    /// <summary>Sets the action that runs when the countdown reaches 0.</summary>
    public void RegisterCallBack(Action _callBackFunc) => m_callBackFunc = _callBackFunc;

    public void StartDownTime() => CallEvery(0, 1, UpdateNumber);

    public void StopDownTime() => CancelCalls(UpdateNumber);

    public void Show() => SetActive(true);

    public void Hide() => SetActive(false);

    protected override void OnCreated()
    {
        if (m_sStr != "") Draw();
    }

    private void UpdateNumber()
    {
        if (int.TryParse(m_sStr, out var number) && number > 0)
        {
            setString((number - 1).ToString());
            return;
        }
        StopDownTime();
        m_callBackFunc?.Invoke();
    }

    private void Draw()
    {
        var digits = m_sStr.Where(char.IsAsciiDigit).Select(c => c - '0').Where(d => d < m_lSpriteList.Length).ToArray();
        while (m_goFontList.Count < digits.Length) m_goFontList.Add(new SceneObject("digit", Object).AddComponent<Image>());
        for (var i = 0; i < m_goFontList.Count; i++)
        {
            var image = m_goFontList[i];
            image.SetActive(i < digits.Length);
            if (i >= digits.Length) continue;
            image.Sprite = m_lSpriteList[digits[i]];
            image.SetNativeSize();
            image.Object.LocalScale = new Vector3(_scale);
            var step = (image.Sprite.Size.X * _scale) + _margin;
            image.Object.LocalPosition = new Vector3(step * (i - (_left ? 0 : digits.Length / 2f)), 0, 0);
        }
    }
}
