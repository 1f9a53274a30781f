/*
 * Moves a percentage and a bar frame by frame while resources load, then sends the message that
 * enters the game. Show stores the server before it starts the count, because LoadComplete sends
 * that value at the end. The count has no time limit of its own.
 */
using System.Collections;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Boot;

/// <summary>
/// A loading screen for templates. Its percentage rises to 95 by itself and waits there for <see cref="SetCompleteLoadRes"/>;
/// then the game is entered.
/// </summary>
public sealed class Load : UIBase
{
    private const float m_fWarnPrecent = 95;
    private const float m_fTotalTime = 3;

    private Image? Image_LoadPrecent;
    private Text? Text_LoadPrecent;
    private GameServerKindID m_eServer;
    private float m_fCurPrecent;
    private bool m_bCompleteLoad;

    public void Show(GameServerKindID server)
    {
        SetActive(true);
        m_eServer = server;
        StartLoadRes();
    }

    public void StartLoadRes()
    {
        StartRoutine(Count());
        Functions.LoadReses(ModuleType.GameFish, 16001, 16002, 16003);
    }

    public void SetCompleteLoadRes() => m_bCompleteLoad = true;

    public void LoadComplete() => ViewMessages.EnterGame.Send(m_eServer);

    protected override void OnCreated()
    {
        Image_LoadPrecent = Object.Find("Image_LoadPrecent")?.GetComponent<Image>();
        Text_LoadPrecent = Object.Find("Text_LoadPrecent")?.GetComponent<Text>();
    }

    private IEnumerator Count()
    {
        // The flag is read before each step, so early completion enters the game without waiting
        // for 95.
        while (!m_bCompleteLoad)
        {
            if (m_fCurPrecent < m_fWarnPrecent)
            {
                // Adds 100 / 3 percent a second, so 95 is reached after 2.85 seconds; the minimum
                // stops a long frame from passing it.
                m_fCurPrecent = Math.Min(m_fWarnPrecent, m_fCurPrecent + (100 / m_fTotalTime * (float)Time.Delta));
                Text_LoadPrecent?.Value = $"{(int)m_fCurPrecent}%";
                Image_LoadPrecent?.FillAmount = m_fCurPrecent / 100;
            }
            yield return null;
        }
        LoadComplete();
    }
}
