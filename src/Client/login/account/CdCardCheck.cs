using System.Text.RegularExpressions;

namespace Client.Login;

/// <summary>Checks a Chinese identity card number of 15 or 18 characters, and reads region, birthday and gender from it.</summary>
public sealed partial class CdCardCheck
{
    private const string CheckCharacters = "0123456789x";

    /// <summary>Names of the regions, by the first two digits.</summary>
    private static readonly Dictionary<int, string> aCity = new()
    {
        [11] = "北京", [12] = "天津 ", [13] = "河北", [14] = "山西", [15] = "内蒙古",
        [21] = "辽宁", [22] = "吉林", [23] = "黑龙江",
        [31] = "上海", [32] = "江苏", [33] = "浙江", [34] = "安微", [35] = "福建", [36] = "江西", [37] = "山东",
        [41] = "河南", [42] = "湖北", [43] = "湖南", [44] = "广东", [45] = "广西", [46] = "海南",
        [50] = "重庆", [51] = "四川", [52] = "贵州", [53] = "云南", [54] = "西藏",
        [61] = "陕西", [62] = "甘肃", [63] = "青海", [64] = "宁夏", [65] = "新疆",
        [71] = "台湾", [81] = "香港", [82] = "澳门", [91] = "国外",
    };

    /// <summary>Number to check. After the check of an old number, it contains the century but no check character.</summary>
    public string CID { get; set; } = "";

    /// <summary>Reason why the last check failed, or the data that was read from the number.</summary>
    public string ErrMsg { get; set; } = "";

    public bool Check(string CardID)
    {
        CID = CardID;
        return Check();
    }

    public bool Check() => CID.Length switch
    {
        15 => Check15(),
        18 => Check18(CID),
        _ => Fail("身份证位数不正确"),
    };

    public bool Check18(string cid)
    {
        if (!Form().IsMatch(cid)) return Fail("身份证输入错误");
        if (!aCity.TryGetValue(int.Parse(cid[..2]), out var city)) return Fail("非法地区");
        if (!DateOnly.TryParseExact(cid[6..14], "yyyyMMdd", out var birth)) return Fail("非法生日");

        var sum = 0;
        foreach (var c in cid) sum = ((sum * 2) + CheckCharacters.IndexOf(c)) % 11;
        if (sum != 1) return Fail("非法证号");

        ErrMsg = $"{city},{birth:yyyy-MM-dd},{(cid[16] % 2 == 1 ? "男" : "女")}";
        return true;
    }

    /// <summary>Checks an old number, which has no check character and no century.</summary>
    public bool Check15()
    {
        CID = $"{CID[..6]}19{CID[6..]}";
        foreach (var c in CheckCharacters)
        {
            if (!Check18(CID + c)) continue;
            ErrMsg += $" your Card ID:{CID}{c}";
            return true;
        }
        return false;
    }

    [GeneratedRegex(@"^[0-9]{17}[0-9x]\z")]
    private static partial Regex Form();

    private bool Fail(string reason)
    {
        ErrMsg = reason;
        return false;
    }
}
