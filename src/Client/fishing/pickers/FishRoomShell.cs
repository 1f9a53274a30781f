using Client.Boot;
using Client.Framework;
using Client.Hall;

namespace Client.Fishing.Pickers;

/// <summary>Base of the views in which players choose a fishing level, with a loading page on the way to the table.</summary>
public abstract class FishRoomShell : FishRoomBase, IView
{
    /// <summary>Component type of the page with the levels.</summary>
    protected abstract Type Page { get; }

    public virtual void Show()
    {
        SetActive(true);
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.FishRoom;
    }

    public void Hide() => SetActive(false);

    public void PlayBackgroundMusic() => SoundManager.PlayMusic("hall_sound1/hall");

    protected override void OnCreated()
    {
        AddBehaviour();
        var page = Find("Empty_FishRoomMain")!;
        page.AddComponent(Page);
        var bar = Find("Empty_FishRoomLoad")!.AddComponent<RoomLoad>();
        bar.Page = page;
        bar.Hide();
    }
}
