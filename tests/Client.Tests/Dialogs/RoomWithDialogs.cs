/*
 * Sets up a room without the whole game: it packs the bundles, clones the controls and the dialog
 * layer out of the room's prefab, and adds the managers that work on them. `Table` is a field
 * initializer, so the sea exists before the constructor's body runs. Tests then press and read by
 * name, and find the requests in `Asked`. Disposing resets the shared hall data and closes the
 * table.
 */
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using ClientTests.Boot;
using ClientTests.Fish;
using ClientTests.Shooting;
using Engine;

namespace ClientTests.Dialogs;

/// <summary>A table with controls, dialogs and bonus games, and a list of the requests that it sends to the server.</summary>
internal sealed class RoomWithDialogs : IDisposable
{
    /// <summary>
    /// Messages about the player's own seat must carry this number, as the table is created with
    /// it.
    /// </summary>
    public const ushort Chair = 2;

    public readonly ShootingSea Table = new(Chair);

    public RoomWithDialogs(params ushort[] requests)
    {
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Game;
        BundleFolder.PackContent("hall_prefab", "hall_wings", "common_prefab");
        BundleFolder.Pack("fish_minigame", ("empty.txt", ""));
        foreach (var bundle in new[] { "hall_prefab", "fish_minigame" }) Bundles.Get(bundle);

        var view = Bundles.Template("fish_redpackage_prefab/Fish.prefab");
        var controls = view.Find("Empty_Fish/Empty_ButtonManger")!.Clone(SceneObject.CreateCanvas("hud", Layer.RoomControls));
        // The controls are cloned without the room around them, so they get a bare view of their
        // own.
        controls.AddComponent<View>().AddBehaviour();
        new SceneObject("Empty_DataManager").AddComponent<DataManager>();
        Buttons = controls.AddComponent<ButtonManager>();
        new SceneObject("Empty_MiniGameManager", SceneObject.CreateCanvas("games", Layer.RoomDialogs)).AddComponent<MiniGameManager>();
        new SceneObject("Empty_Dialog").AddComponent<HallDialog>();
        Dialogs = view.Find("Empty_Fish/Empty_PopDialogManager")!.Clone(SceneObject.CreateCanvas("dialogs", Layer.Dialogs));
        Dialogs.AddComponent<PopDialogManager>();

        // Listening starts only after the managers are added, but before the first moments are
        // played, so requests from those moments are in the list.
        Asked = Ear.For(requests).Heard;
        Sea.Play(0.1);
    }

    public ButtonManager Buttons { get; }

    public SceneObject Dialogs { get; }

    /// <summary>The requests sent so far, of the kinds that were named to the constructor.</summary>
    public List<MsgBase> Asked { get; }

    public SeatItem Own => Table.Own;

    /// <summary>
    /// A name that isn't found ends the test with an exception, so a missing button can't pass
    /// unnoticed.
    /// </summary>
    public static void Press(SceneObject? within, string button) => within!.FindBelow(button)!.GetComponent<Button>()!.Click();

    public static string Read(SceneObject? within, string text) => within!.FindBelow(text)!.GetComponent<Text>()!.Value;

    public void Dispose()
    {
        // The hall data is a single instance that outlives this room: torpedoes left in the bag
        // would count in the next one.
        HallDataMgr.Instance.m_bag.Clear();
        HallDataMgr.Instance.AwardData.Clear();
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Login;
        Table.Dispose();
    }

    private sealed class View : FishRedPackageBase;
}
