namespace Client.Boot;

/// <summary>A view that is hidden rather than destroyed when the player leaves it: the hall and the room pickers.</summary>
public interface IView
{
    void Show();

    void Hide();

    void PlayBackgroundMusic();
}
