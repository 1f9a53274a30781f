using Engine;

namespace Client.Hall;

/// <summary>Asks before the game ends.</summary>
public sealed class BackDialog() : HallPanel("Image_BackBackGround")
{
    public void OnClickQueDingButton() => Host.Current.Quit();
}
