using Client.Games.GameWhacMole;
using Client.Games.LongHu;
using Client.Games.Small;
using Client.Tables;
using Flat = Client.Fishing.GameFishRedPackage;
using Deep = Client.Fishing.Fish3D;

namespace Client.Boot;

/// <summary>The view of a game: its template, its main component, and the parts that other classes use.</summary>
/// <param name="Dialogs">Path of the object that is moved to the layer of the dialogs.</param>
internal sealed record GameView(string Bundle, string Template, Type? Component, string Camera, string? Dialogs = null, Type? DialogsComponent = null)
{
    private static readonly GameView Fish2DView =
        new("fish_redpackage_prefab", "Fish", typeof(Flat.Fish), "FishMainCamera_n", "Empty_Fish/Empty_PopDialogManager", typeof(Flat.PopDialogManager));
    private static readonly GameView Fish3DView =
        new("fish_prefab", "Fish", typeof(Deep.Fish), "FishMainCamera_n", "Empty_Fish/Empty_PopDialogManager", typeof(Deep.PopDialogManager));

    /// <summary>The view for a kind of game; null if there is none.</summary>
    public static GameView? Of(GameServerKindID kind) => kind switch
    {
        GameServerKindID.Fish or GameServerKindID.FishRedPackage or GameServerKindID.FishBoom or GameServerKindID.FishCash or GameServerKindID.FishCrit =>
            AppConst.FishType == FishType.Fish_3D ? Fish3DView : Fish2DView,
        GameServerKindID.LongHu => new("longhucombat_prefab", "LongHuCombat", typeof(LongHuCombat), "LongHuCombatMainCamera_n", "Empty_PopDialogManager"),
        GameServerKindID.WhacMole => new("whac_mole", "WhacMoleFour", typeof(WhacMoleFour), "MoleMainCamera_n", "Empty_PopDialogManager"),
        GameServerKindID.SmallGame0 => new("smallgame0_prefab", "SmallGame0", typeof(GameSton), "SmallMainCamera_n"),
        GameServerKindID.SmallGame1 => new("smallgame1", "SmallGame1", typeof(GameBrave), "SmallMainCamera_n"),
        GameServerKindID.SmallGame2 => new("smallgame2_prefab", "SmallGame2", null, "SmallMainCamera_n"),
        GameServerKindID.SmallGame3 => new("smallgame3_prefab", "SmallGame3", null, "SmallMainCamera_n"),
        _ => null,
    };
}
