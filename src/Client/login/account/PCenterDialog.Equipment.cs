using System.Text;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Login;

// Special cannons and wings of the player: remaining time, bonuses and preview.
public sealed partial class PCenterDialog
{
    private const float Percent = 100;

    private static readonly string[] wingTypeInfo =
    [
        "所有鱼捕获概率加成{0}%", "普通鱼捕获概率加成{0}%", "赏金鱼捕获概率加成{0}%",
        "功能鱼捕获概率加成{0}%", "奖券鱼捕获概率加成{0}%", "超级鱼捕获概率加成{0}%",
    ];

    /// <summary>Special cannons of the player, by the bit that stands for each. The next field has the wings.</summary>
    private readonly OrderedDictionary<long, tagCannonInfoForUser> dic_CannonsSpecial = [];
    private readonly OrderedDictionary<long, tagWingInfoForUser> dic_Wings = [];

    /// <summary>Bit of the cannon or wing that is shown; 0 until one was.</summary>
    private long _chosen;

    /// <summary>Previews that were already created, by the id of the cannon or wing.</summary>
    private readonly Dictionary<int, SceneObject> cache = [];

    internal static string TimeLeft(bool forever, uint seconds) =>
        forever ? "永久" : seconds < 60 ? "<1分钟" : $"{seconds / 86400}天{seconds / 3600 % 24}时{seconds / 60 % 60}分";

    internal static string Describe(tagWingInfoForUser wing) => Describe(wing.wAddProValue, wing.wAddExp, wing.wAddCatchScore,
        (wing.wFireCount, wing.wAddProForFire, wing.wMaxFireAdd), (wing.wCatchCount, wing.wAddProForCatch, wing.wMaxCatchAdd));

    /// <summary>Describes the bonuses of a wing, one on each line. Values are in hundredths of a percent.</summary>
    /// <param name="fire">Number of shots after which the chance of a catch grows, by how much, and up to which bonus. The next is for catches.</param>
    internal static string Describe(ushort[] chances, int experience, int points, (int Every, int Adds, int Most) fire, (int Every, int Adds, int Most) caught)
    {
        var text = new StringBuilder();
        for (var k = 0; k < wingTypeInfo.Length; k++) Add(chances[k], string.Format(wingTypeInfo[k], chances[k] / Percent));
        Add(experience, $"经验加成{experience / Percent}%");
        Add(points, $"捕鱼积分加成{points / Percent}%");
        Add(fire.Every, $"每发射{fire.Every}发子弹捕鱼概率+{fire.Adds / Percent}%（最高+{fire.Most / Percent}%）");
        Add(caught.Every, $"每捕获{caught.Every}条鱼捕鱼概率+{caught.Adds / Percent}%（最高+{caught.Most / Percent}%）");
        return text.ToString();

        void Add(int value, string line)
        {
            if (value != 0) text.Append(line).Append('\n');
        }
    }

    /// <summary>Notes the player's cannons. A newer server may have some that this client doesn't know.</summary>
    private void ReceiveCannons(CMD_GP_CannonParameter cannons)
    {
        foreach (var cannon in cannons.CannonInfoForUser)
            if ((cannon.i64CannonData & cannons.i64CannonData) != 0 && Define.SpecialGunValue.ContainsKey(cannon.i64CannonData))
                dic_CannonsSpecial[cannon.i64CannonData] = cannon;
        if (_tab == 1) UpdateItemsData(1);
    }

    private void ReceiveWings(CMD_GP_WingParameter wings)
    {
        foreach (var wing in wings.WingInfoForUser)
            if ((wing.i64WingData & wings.i64WingData) != 0 && Define.WingValue.ContainsKey(wing.i64WingData)) dic_Wings[wing.i64WingData] = wing;
        if (_tab == 2) UpdateItemsData(2);
    }

    private void UpdateItemsData(int index)
    {
        var content = GetHolon(index == 1 ? "PCenter_ConnonContent" : "PCenter_WingContent")!;
        Util.ClearChild(content);
        if (index == 1)
            Fill(dic_CannonsSpecial, "还未拥有特殊炮", Define.SpecialGunValue, c => (c.szCannonName, TimeLeft(c.cbForever == 1, c.dwVaildSecond)), OnPreViewCannon);
        else Fill(dic_Wings, "还未拥有翅膀", Define.WingValue, w => (w.szWingName, TimeLeft(w.cbValidForever == 1, w.dwVaildSecond)), OnPreViewWing);

        void Fill<T>(OrderedDictionary<long, T> owned, string none, IReadOnlyDictionary<long, int> ids, Func<T, (string Name, string Time)> tell,
            Action<T> preview)
        {
            if (owned.Count == 0) GlobalTip.Instance?.ShowFlyTips(none);
            foreach (var (bit, thing) in owned)
            {
                var (name, time) = tell(thing);
                AddItem("PCenter_Equipment_Item", content, name, BagItem.PictureOf(ids[bit]), time, () => Choose(bit));
            }
            if (owned.Count > 0) Choose(owned.ContainsKey(_chosen) ? _chosen : owned.GetAt(0).Key);

            void Choose(long bit)
            {
                _chosen = bit;
                preview(owned[bit]);
            }
        }
    }

    private void OnPreViewCannon(tagCannonInfoForUser info)
    {
        var id = Define.SpecialGunValue[info.i64CannonData];
        Write("PCenter_Text_ConnonName", info.szCannonName);
        Write("PCenter_Text_ConnonAddFire",
            $"{ConnonConfig.Of(id).description}\n{Define.CannonBonus(info.cbValueType, info.nCannonValue)}\n{(info.cbAddFire == 0 ? "" : $"火力加成{info.cbAddFire}%")}");
        Select("PCenter_ConnonRoot", id, ConnonDemo.GetDemo);
    }

    private void OnPreViewWing(tagWingInfoForUser info)
    {
        Write("PCenter_Text_WingName", info.szWingName);
        Write("PCenter_Text_WingAddType", Describe(info));
        Select("PCenter_WingRoot", Define.WingValue[info.i64WingData], ConnonDemo.GetWingDemo);
    }

    private void Select(string root, int fireId, Func<int, SceneObject, SceneObject> build)
    {
        var place = GetHolon(root)!;
        foreach (var other in place.Children) other.Active = false;
        if (cache.TryGetValue(fireId, out var known)) known.Active = true;
        else cache[fireId] = build(fireId, place);
    }
}
