namespace Client.Boot;

/// <summary>A view that stays when the player goes elsewhere: the hall and the room pickers.</summary>
public interface IView
{
    void Show();

    void Hide();

    void PlayBackgroundMusic();
}
