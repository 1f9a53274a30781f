/*
 * Plays a stepped game and collects the names of the clips that AudioClip.Heard reports, to show
 * that each deed in a list brings at least one clip which the other deeds of that list don't. The
 * theory prepares the account by server commands, walks to a room and passes each line of deeds to
 * Listen, which empties the shared set, plays the line and returns what was heard. The deeds share
 * one game, so each starts from the state that the one before it left.
 */
using Client.Hall;
using Engine;

namespace ClientTests.Room;

/// <summary>Each deed has a sound of its own: if one were silent or played that of another, no sound would belong to it alone.</summary>
public sealed class DeedSoundTests : IDisposable
{
    private readonly SteppedGame _game = new(habits: Server.Habits.Quiet);
    /// <summary>
    /// A set, so a clip that sounds several times during a deed counts once.
    /// </summary>
    private readonly HashSet<string> _heard = [];

    public DeedSoundTests() => AudioClip.Heard += Hear;

    public void Dispose()
    {
        // The event is static: a handler left on it would keep this object alive and go on
        // collecting during later tests.
        AudioClip.Heard -= Hear;
        _game.Dispose();
    }

    private void Hear(AudioClip clip, float side) => _heard.Add(clip.Name);

    [Theory]
    [InlineData("click Button_HallClassic, wait FishRoom_Btn_2, pause 1, click FishRoom_Btn_2, wait Empty_SeatManager 20, gone loading_canvas, pause 2", """
        tap 500 300
        click Button_110
        click Button_CallPiranha
        server fish 66, pause 3, server catch 66, pause 15
        server fish 69, pause 3, server catch 69, pause 8
        server fish 40, pause 3, server catch 40, pause 3
        server level, pause 2
        server tide 0, pause 2
        post 15210, pause 2
        server draw, pause 0.5, click Button_GetRedbag, pause 0.5, click PopRedBag_Go, pause 5
        """)]
    [InlineData("click Button_HallFish3DNormal, wait FishRoom_Btn_7, pause 1, click FishRoom_Btn_7, wait Empty_SeatManager 20, gone loading_canvas, pause 2", """
        tap 500 300
        click Button_110
        server fish 31, pause 4, server catch 31, pause 7
        server fish 69, pause 4, server catch 69, pause 8
        server fish 93, pause 4, server catch 93, pause 8
        server fish 86, pause 4, server catch 86, pause 8
        server fish 66, pause 4, server catch 66, pause 15
        post 15210, pause 2
        click Button_Boom, pause 0.4, click Button_100, pause 0.4, tap 560 260, pause 2
        """)]
    [InlineData("click Button_HallWhacMoleFour, wait Empty_CaveManager 20, pause 2.5", """
        click Button_Menu
        server mole 9, pause 0.8, click Empty_CaveType1/Cave5/HamsterItem, pause 2
        server mole 10, pause 0.8, click Empty_CaveType1/Cave5/HamsterItem, pause 2
        server mole 11, pause 0.8, click Empty_CaveType1/Cave5/HamsterItem, pause 4
        server mole 12, pause 0.8, click Empty_CaveType1/Cave5/HamsterItem, pause 2
        server mole 13, pause 0.8, click Empty_CaveType1/Cave5/HamsterItem, pause 2
        """)]
    [InlineData("click Button_HallLongHu, wait Text_Timer 20, wait Timer_State_100 20, pause 1, click Button_Stake500", """
        click Button_Position_Long, pause 0.5
        wait Timer_State_101 20, pause 0.5
        pause 4
        pause 8
        """)]
    public void EachDeedHasItsOwnSound(string way, string deeds)
    {
        _game.LogOn();
        var me = HallDataMgr.Instance.m_accountData.m_dwUserID;
        _game.Server.Execute($"vip {me} 4");
        _game.Server.Execute($"give {me} 1 30000000 2 9000 3 500");
        _game.Play("pause 2", "clear Empty_Dialog");
        _game.Play(way.Split(", "));
        // The text of the line is the key, so two equal lines in one list would throw. Listen runs
        // in the order of the lines.
        var sounds = deeds.Split('\n').ToDictionary(static deed => deed, Listen);
        // Fish and other things are heard meanwhile, but not each time.
        foreach (var deed in sounds.Keys.ToArray())
            if (!HasOwn(deed)) sounds[deed] = Listen(deed);
        // A deed without a clip of its own has been played a second time by now. Its new set can
        // also take away the only own clip of another deed, so all are checked again.
        Assert.All(sounds.Keys, deed => Assert.True(HasOwn(deed), string.Join(" ", sounds[deed])));

        // With {a, b} for this deed and {a} and {c} for the others, b remains and the answer is
        // true. A silent deed leaves nothing and fails.
        bool HasOwn(string deed) => sounds[deed].Except(sounds.Where(other => other.Key != deed).SelectMany(static other => other.Value)).Any();
    }

    private string[] Listen(string deed)
    {
        _game.Play("clear Empty_PopDialogManager", "pause 2");
        // Emptied only after the dialogs are cleared and the pause is over, so that sounds from
        // the deed before aren't counted for this one.
        _heard.Clear();
        _game.Play([.. deed.Split(", "), "pause 0.2"]);
        // Copied, because the next call empties the set.
        return [.. _heard];
    }
}
