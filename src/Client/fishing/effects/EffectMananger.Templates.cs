/*
 * Fills the pools and the picture dictionary that the effect methods draw on. OnFirstRun calls
 * RequestTemplates, which asks for the atlas and registers each row of Templates with the object
 * pool. The pool name in a row is the key that Take and Return use later, so it has to match the
 * strings in those calls exactly. The atlas goes to OnEffectAtlas, which fills m_EffectSprite;
 * until then GetEffectSPrite returns null.
 */
using Client.Boot;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Templates and pictures of the effects.
public partial class EffectMananger
{
    private const string Effects = "fish_effect";
    private const string Room = "fish_redpackage_prefab";

    /// <summary>Templates of the effects, with the names of their pools.</summary>
    private static readonly (string Bundle, string Template, string Pool)[] Templates =
    [
        (Effects, "fx-Medium fish-die", "JbEffect"),
        (Effects, "fx-Large fish-die", "YanHuaEffect"),
        (Effects, "Effect_FishDead22_65", "FishDeadEffect22_65"),
        (Effects, "Effect_FishDead22_70", "FishDeadEffect22_70"),
        (Effects, "Effect_BossBossFishDead22_70", "BossBossFishDeadEffect22_70"),
        (Effects, "Effect_FishDead69", "FishDeadEffect69"),
        (Effects, "Effect_FishDead40", "FishDeadEffect40"),
        (Effects, "Effect_FishDead47", "FishDeadEffect47"),
        (Effects, "Effect_Thunder", "FishThunder"),
        (Effects, "Fort_Upgrade", "FortUpgrade"),
        (Effects, "Fort_Click", "FortClick"),
        (Effects, "Effect_FishDead59_65", "FishDeadEffect59_65"),
        (Effects, "Effect_Fish_yulei_Lock", "Effect_Yulei_Lock"),
        (Effects, "Effect_seat_yulei", "Effect_Yulei_Seat"),
        (Effects, "Effect_BossBossFishDead", "BossBossFishDeadEffect"),
        (Effects, "Empty_SeaBossTurntable", "SeaBossTurntableEffect"),
        (Effects, "bingdongsiwang", "BDEffect"),
        (Effects, "fx-zhaohuan", "ZHEffect"),
        (Effects, "Effect_VipEnter", "EffectVipEnter"),
        (Effects, "Effect_VipFullEnter", "EffectVipFullEnter"),
        (Room, "Property_Item", "Property_Item"),
        (Room, "Flower_Item", "Flower_Item"),
        (Room, "MagicItem", "MagicItem"),
        (Room, "Yulei_Item", "YuLei_Item"),
        (Effects, "Effect_CallFish", "Effect_CallFish"),
        (Effects, "Effect_PopItem", "Effect_PopItem"),
        (Room, "FishBaseMulti", "FishPZBaseMulti"),
        (Effects, "fx-baoji-B", "fx-baoji-B.prefab"),
        (Effects, "fx-baoji-s", "fx-baoji-s.prefab"),
        (Effects, "fx-putongsiwang", "fx-putongsiwang.prefab"),
    ];

    private void RequestTemplates()
    {
        ResourceFactory.LoadRes(false, Effects, "effect_atlas.spriteatlas", OnEffectAtlas);
        foreach (var (bundle, template, pool) in Templates) ObjectPool.GetSingleton().Load(bundle, template, pool);
    }

    private void OnEffectAtlas(object?[] value)
    {
        // A result that doesn't begin with an atlas leaves m_EffectSprite as it was, and no gold
        // images are requested.
        if (value is not [SpriteAtlas atlas, ..]) return;
        // Frame names count from 1, so the first entry sends cg_icon1 to cg_icon6 under number 1.
        // OfType drops nulls, so a missing frame makes the list shorter instead of leaving a gap.
        foreach (var (room, frames, count) in new[] { (1, "cg_icon", 6), (3, "ms_icon", 6), (2, "boss_icon", 9) })
            GoldManager.Instance?.RequestGoldImages(room, [.. Enumerable.Range(1, count).Select(n => atlas.Get(frames + n)).OfType<Sprite>()]);
        // Assigning by key lets a repeated name replace the earlier picture, where Add would
        // throw.
        foreach (var sprite in atlas.Sprites) m_EffectSprite[sprite.Name] = sprite;
    }
}
