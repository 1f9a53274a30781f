namespace Client.Ui;

/// <summary>Formats amounts in 万 (ten thousand) and 亿 (a hundred million).</summary>
public static class CustomNum
{
    private const decimal Wan = 10_000, Yi = 100_000_000;

    /// <summary>Formats an amount with all its digits: 12.3456万.</summary>
    public static string StringNumber2(decimal InValue)
    {
        var (value, unit) = Split(InValue);
        return value + unit;
    }

    /// <summary>Formats an amount with some decimals: 12.34万. Further digits are cut, not rounded; a negative number of decimals keeps all.</summary>
    public static string StringNumber2(decimal InValue, int decimals, bool zeroFill)
    {
        if (decimals < 0) return StringNumber2(InValue);
        var (value, unit) = Split(InValue);
        var factor = (decimal)Math.Pow(10, decimals);
        value = decimal.Floor(value * factor) / factor;
        return (zeroFill ? value.ToString($"F{decimals}") : value.ToString()) + unit;
    }

    /// <summary>Formats an amount with the rest behind the unit: 12万3456.</summary>
    public static string StringNumber3(decimal InValue) =>
        InValue < Wan ? InValue.ToString() : StringNumber(InValue) + decimal.Floor(InValue % Wan).ToString("0000").TrimEnd('0');

    /// <summary>Formats an amount without the rest: 12万.</summary>
    public static string StringNumber(decimal InValue) => InValue < Wan ? InValue.ToString() : $"{decimal.Floor(InValue / Wan)}万";

    private static (decimal Value, string Unit) Split(decimal value) => value switch
    {
        >= Yi => (value / Yi, "亿"),
        >= Wan => (value / Wan, "万"),
        _ => (value, ""),
    };
}
