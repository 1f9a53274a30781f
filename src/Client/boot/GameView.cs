using Client.Tables;

namespace Client.Boot;

/// <summary>What a game is made of: its template, the component that plays it, and the parts of it that others need.</summary>
/// <param name="Component">Named as in templates: with the last part of its namespace where two have one name.</param>
/// <param name="Dialogs">The object that moves to the dialogs' layer.</param>
internal sealed record GameView(string Bundle, string Template, string? Component, string Camera, string? Dialogs = null, string? DialogsComponent = null)
{
    private static readonly GameView Fish2DView = new("fish_redpackage_prefab", "Fish", "GameFishRedPackage.Fish", "FishMainCamera_n", "Empty_Fish/Empty_PopDialogManager", "GameFishRedPackage.PopDialogManager");
    private static readonly GameView Fish3DView = new("fish_prefab", "Fish", "Fish3D.Fish", "FishMainCamera_n", "Empty_Fish/Empty_PopDialogManager", "Fish3D.PopDialogManager");

    /// <summary>Nothing for a kind that has no game.</summary>
    public static GameView? Of(GameServerKindID kind) => kind switch
    {
        GameServerKindID.Fish or GameServerKindID.FishRedPackage or GameServerKindID.FishBoom or GameServerKindID.FishCash or GameServerKindID.FishCrit =>
            AppConst.FishType == FishType.Fish_3D ? Fish3DView : Fish2DView,
        GameServerKindID.LongHu => new("longhucombat_prefab", "LongHuCombat", "LongHuCombat", "LongHuCombatMainCamera_n", "Empty_PopDialogManager"),
        GameServerKindID.WhacMole => new("whac_mole", "WhacMoleFour", "WhacMoleFour", "MoleMainCamera_n", "Empty_PopDialogManager"),
        GameServerKindID.SmallGame0 => new("smallgame0_prefab", "SmallGame0", "GameSton", "SmallMainCamera_n"),
        GameServerKindID.SmallGame1 => new("smallgame1", "SmallGame1", "GameBrave", "SmallMainCamera_n"),
        GameServerKindID.SmallGame2 => new("smallgame2_prefab", "SmallGame2", null, "SmallMainCamera_n"),
        GameServerKindID.SmallGame3 => new("smallgame3_prefab", "SmallGame3", null, "SmallMainCamera_n"),
        _ => null,
    };
}
