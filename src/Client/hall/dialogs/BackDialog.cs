using Engine;

namespace Client.Hall;

/// <summary>Asks for confirmation before the game quits.</summary>
public sealed class BackDialog() : HallPanel("Image_BackBackGround")
{
    public void OnClickQueDingButton() => Host.Current.Quit();
}
