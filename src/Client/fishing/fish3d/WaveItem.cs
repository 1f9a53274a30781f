using Engine;

namespace Client.Fishing.Fish3D;

/// <summary>Shows pictures one after the other. Templates and scripts set the pictures and the interval.</summary>
public sealed class WaveItem : Component
{
    private const float Start = 800;

    private int m_nWaveSpriteNum;
    private Image? m_imgWaveItem;

    public List<Sprite> m_listSprites { get; } = [];

    public void BeginGenerate(float fDelay, float fFixedTime) => CallEvery(fDelay, fFixedTime, ChangeSpriteWave);

    public void EndGenerate() => CancelCalls(ChangeSpriteWave);

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;

    /// <summary>Shows the next picture. The last one stays for two steps before the first returns.</summary>
    public void ChangeSpriteWave()
    {
        m_nWaveSpriteNum = m_nWaveSpriteNum + 1 < m_listSprites.Count ? m_nWaveSpriteNum + 1 : -1;
        if (m_nWaveSpriteNum >= 0) m_imgWaveItem?.Sprite = m_listSprites[m_nWaveSpriteNum];
    }

    protected override void OnFirstRun()
    {
        m_imgWaveItem = GetComponent<Image>();
        Object.LocalPosition = new(Start, 0, 0);
    }
}
