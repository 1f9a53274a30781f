using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// What effects are made of.
public partial class EffectMananger
{
    private const string Effects = "fish_effect";
    private const string Room = "fish_redpackage_prefab";

    /// <summary>Answered by a message, with the names of their pools.</summary>
    private static readonly (ushort Reply, string Template, string Pool)[] AnsweredTemplates =
    [
        (32314, "fx-Medium fish-die", "JbEffect"),
        (32315, "fx-Large fish-die", "YanHuaEffect"),
        (32323, "Effect_FishDead22_65", "FishDeadEffect22_65"),
        (32324, "Effect_FishDead22_70", "FishDeadEffect22_70"),
        (32335, "Effect_BossBossFishDead22_70", "BossBossFishDeadEffect22_70"),
        (32325, "Effect_FishDead69", "FishDeadEffect69"),
        (32326, "Effect_FishDead40", "FishDeadEffect40"),
        (32327, "Effect_FishDead47", "FishDeadEffect47"),
        (32329, "Effect_Thunder", "FishThunder"),
        (32332, "Fort_Upgrade", "FortUpgrade"),
        (32333, "Fort_Click", "FortClick"),
        (32328, "Effect_FishDead59_65", "FishDeadEffect59_65"),
        (32330, "Effect_Fish_yulei_Lock", "Effect_Yulei_Lock"),
        (32331, "Effect_seat_yulei", "Effect_Yulei_Seat"),
        (32334, "Effect_BossBossFishDead", "BossBossFishDeadEffect"),
        (32336, "Empty_SeaBossTurntable", "SeaBossTurntableEffect"),
        (32316, "bingdongsiwang", "BDEffect"),
        (32317, "fx-zhaohuan", "ZHEffect"),
    ];

    private static readonly (string Bundle, string Template, string Pool)[] Loaded =
    [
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

    private void AddTemplates()
    {
        foreach (var (reply, _, pool) in AnsweredTemplates) On<HunkAssetResBack>(reply, m => Keep(pool, m.value));
    }

    private void RequestTemplates()
    {
        foreach (var (reply, template, _) in AnsweredTemplates) SendMsg(new HunkAssetRes(true, 19001, Effects, template + ".prefab", reply));
        ResourceFactory.LoadRes(false, Effects, "effect_atlas.spriteatlas", OnEffectAtlas);
        foreach (var (bundle, template, pool) in Loaded) ResourceFactory.LoadRes(true, bundle, template + ".prefab", value => Keep(pool, value));
    }

    private static void Keep(string pool, object?[]? value)
    {
        if (value is [SceneObject template, ..]) ObjectPool.GetSingleton().SaveObjMode(pool, template);
    }

    private void OnEffectAtlas(object?[] value)
    {
        if (value is not [SpriteAtlas atlas, ..]) return;
        foreach (var (room, frames, count) in new[] { (1, "cg_icon", 6), (3, "ms_icon", 6), (2, "boss_icon", 9) })
            GoldManager.Instance?.RequestGoldImages(room, [.. Enumerable.Range(1, count).Select(n => atlas.Get(frames + n)).OfType<Sprite>()]);
        foreach (var sprite in atlas.Sprites) m_EffectSprite[sprite.Name] = sprite;
    }
}
