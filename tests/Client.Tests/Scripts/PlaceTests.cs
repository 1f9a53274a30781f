/*
 * Guards the methods that scripts replace by name, so that renaming one, letting it be inlined or
 * dropping its last call is noticed. Places lists them, ScriptMembers looks each one up, and Calls
 * collects method tokens from the compiled code of the client's assembly. A place passes only if
 * all three agree. A second test checks that actions for buttons added by scripts resolve to a
 * single method.
 */
using System.Reflection;
using Client.Boot.Scripts;

namespace ClientTests.Scripts;

/// <summary>Empty methods that the client calls so that scripts can replace them.</summary>
public sealed class PlaceTests
{
    /// <summary>
    /// Each line is a class followed by its methods, split at spaces, so a parameter list such as
    /// (Int64,Double) must contain none. A class may have several lines, but a blank line would
    /// make words[1..] throw.
    /// </summary>
    private const string Places = """
        Client.Boot.Intro LoadGuangdianFunc()
        Client.Ui.GlobalTip LuaHotFixTip(tagMessageEcho)
        Client.Login.Login UpdataFunctionsA() UpdataFunctionsB() DNSLoginUrl() RefreshCurAccount() GenerateCode()
        Client.Login.PhoneCodeDialog GenerateCode()
        Client.Hall.Main UpdataFunctionsA() UpdataFunctionsB() SceneScale() OnGuildSee() OffGuildSee() DealClick(Boolean) OnClickSMLW(SceneObject)
        Client.Hall.UserServiceReplies ReceivedMysteriousGift(Byte[])
        Client.Hall.LuckyTorDialog RefreshBeiLv()
        Client.Hall.LuckTreasureDialog OnClickBuy()
        Client.Hall.RecommendDialog UpdateLuckyTurningHappyDialog()
        Client.Fishing.GameFishRedPackage.FishRoom AddCallBackRoomSound()
        Client.Fishing.GameFishRedPackage.SeatManager SetTotalProgressPrecent(Int64,Double) UserBulletEror()
        Client.Fishing.GameFishRedPackage.SeatItem SetWanNengStatue(Boolean)
        Client.Fishing.GameFishRedPackage.ButtonManager ShowNetWork() InitNetworkUI() RedpacketRainShow() EndCallSeaFishBoss()
        Client.Fishing.GameFishRedPackage.ButtonManager RefreshMySearchInfo(Int32,Int64) RefreshStartAwardCount(Int32)
        Client.Fishing.GameFishRedPackage.CallSeaFishBossDialog ReceiveCallFishError()
        Client.Fishing.Fish3D.Fish UpdateFunctionsForward() UpdateFunctionsInBack()
        Client.Games.GameWhacMole.CaveManager ShowShop()
        Client.Games.GameWhacMole.WhacMoleFour SetBoxCountByIndex(Int32,Int32)
        Client.Games.GameWhacMole.ButtonManager RefreshBoxCount(Boolean)
        Client.Framework.ScriptGameBase AddScript()
        """;

    /// <summary>The compiler must not inline these methods: a script's replacement would never be called.</summary>
    [Fact]
    public void TheClientCallsEveryMethodThatScriptsCanFill()
    {
        const BindingFlags All = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;
        // Abstract and external methods have no body and count as empty code. Lambdas and
        // iterators are covered too, because their code lies in nested types, which GetTypes
        // includes. Calls tests every byte offset instead of decoding instructions: 28 05 00 00 06
        // yields the token 0x06000005, and the set may also hold numbers that are no calls.
        var called = typeof(ScriptAccess).Assembly.GetTypes()
            .SelectMany(static type => type.GetMethods(All).Concat<MethodBase>(type.GetConstructors(All)))
            .SelectMany(static method => Calls(method.GetMethodBody()?.GetILAsByteArray() ?? [])).ToHashSet();
        // Selects a place if its name doesn't match exactly one method, if the method lacks
        // NoInlining, or if its token isn't among the called ones. Tokens are unique only within a
        // module, so the classes must belong to the scanned assembly.
        var lost = from line in Places.Split('\n')
                   let words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                   from place in words[1..]
                   where ScriptMembers.Own(ScriptMembers.FindClass(words[0], []), place) is not [var method]
                       || !method.MethodImplementationFlags.HasFlag(MethodImplAttributes.NoInlining) || !called.Contains(method.MetadataToken)
                   select $"{words[0]}.{place}";
        Assert.True(!lost.Any(), string.Join('\n', lost));
    }

    /// <summary>The client has no buttons for these methods, but scripts add some.</summary>
    [Theory]
    [InlineData("OnClickOther")]
    [InlineData("OnClickPlaySmallGame1")]
    public void ScriptsFindActionsForTheirOwnButtons(string action) => Assert.Single(ScriptMembers.Own(typeof(Client.Hall.Main), action));

    /// <summary>Tokens of the methods that the instructions call, callvirt, ldftn and ldvirtftn refer to.</summary>
    private static IEnumerable<int> Calls(byte[] code) =>
        from i in Enumerable.Range(1, Math.Max(0, code.Length - 4))
        where code[i - 1] is 0x28 or 0x6F || (i > 1 && code[i - 2] == 0xFE && code[i - 1] is 0x06 or 0x07)
        select BitConverter.ToInt32(code, i);
}
