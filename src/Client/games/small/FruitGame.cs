/*
 * Loads a sprite atlas on the first run and, in the load callback, adds 23 images to each object
 * in TurnObj. GameStart and TurnAction do nothing here.
 */
using Client.Boot;
using Engine;

namespace Client.Games.Small;

/// <summary>Fills the reels of a fruit machine with pictures. Scripts turn the reels.</summary>
public sealed class FruitGame : Component
{
    private const int PicturesPerReel = 23;

    public SceneObject[] TurnObj = [];

    public SpriteAtlas? ResAtlas { get; private set; }

    protected override void OnFirstRun() => InitRes();

    protected override void OnFrame()
    {
    }

    private void InitRes() => ResourceFactory.LoadRes(false, "fish_spriteatlas", "fish_sp1.spriteatlas", value =>
    {
        ResAtlas = value.FirstOrDefault() as SpriteAtlas;
        // All images of a reel share one picture: reel 0 uses fish1_1. Without an atlas they have
        // none.
        for (var reel = 0; reel < TurnObj.Length; reel++)
            for (var n = 0; n < PicturesPerReel; n++) new SceneObject("Image", TurnObj[reel]).AddComponent<Image>().Sprite = ResAtlas?.Get($"fish{reel + 1}_1");
    });

    public void GameStart()
    {
    }

    public void TurnAction()
    {
    }
}
