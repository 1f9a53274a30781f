/*
 * Plays a list of deeds in each of four rooms and checks that each deed yields a sound, and in
 * general also a picture, that no other deed of its list yields. Two static events fill two sets:
 * names of clips as they are heard, and names of pictures found in the scene. Watch resets the
 * sets around one deed and returns what it added; the theory keeps these results by deed and
 * compares each with the rest. The handlers must be removed in Dispose, since static events would
 * otherwise go on calling a finished test.
 */
using Client.Hall;
using Engine;

namespace ClientTests.Room;

/// <summary>Each deed has a sound and a picture of its own: if it showed or played those of another, none would belong to it alone.</summary>
public sealed class OwnShowTests : IDisposable
{
    /// <summary>Their show consists of models, chips or coins, or of a net if the shot hits.</summary>
    private static readonly string[] OnlyHeard = ["tap", "server fish 31", "server fish 66", "server mole 13", "Button_Position_Long", "pause 8"];

    private readonly SteppedGame _game = new(habits: Server.Habits.Quiet);
    private readonly HashSet<string> _heard = [], _seen = [];

    public OwnShowTests()
    {
        AudioClip.Heard += Hear;
        Window.BeforeFrame += See;
    }

    public void Dispose()
    {
        AudioClip.Heard -= Hear;
        Window.BeforeFrame -= See;
        _game.Dispose();
    }

    private void Hear(AudioClip clip, float side) => _heard.Add(clip.Name);

    /// <summary>Notes the pictures of everything but the fish.</summary>
    private void See()
    {
        // Only every eighth frame is sampled, so a picture that comes and goes between two samples
        // is missed.
        if (Time.Frame % 8 != 0) return;
        // An override sprite counts before the image's own, and drawables other than images and
        // skeletons are skipped. Digits at the end are cut off: coin_1 and coin_12 both become
        // coin_, so numbered pictures of one series count as one.
        foreach (var drawable in Scene.RootObjects.SelectMany(static root => root.GetAllBelow<Drawable>()))
            if (drawable switch
            {
                Image image => (image.OverrideSprite ?? image.Sprite)?.Name,
                Skeleton figure => figure.Data?.Name,
                _ => null,
            } is { } picture) _seen.Add(picture.TrimEnd([.. "0123456789"]));
    }

    /// <summary>
    /// The first text is the way into the room, split at commas. The second holds one deed per
    /// line, and the whole line is its key, so two equal lines in a row would make ToDictionary
    /// throw.
    /// </summary>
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
    public void EachDeedHasItsOwnShow(string way, string deeds)
    {
        _game.LogOn();
        var me = HallDataMgr.Instance.m_accountData.m_dwUserID;
        _game.Server.Execute($"vip {me} 4");
        _game.Server.Execute($"give {me} 1 30000000 2 9000 3 500");
        _game.Play("pause 2", "clear Empty_Dialog");
        _game.Play(way.Split(", "));
        // The deeds run in this order in one game, so each starts from the state that the earlier
        // ones left behind.
        var shows = deeds.Split('\n').ToDictionary(static deed => deed, Watch);
        // Fish and other things are heard and seen meanwhile, but not each time.
        foreach (var deed in shows.Keys.ToArray())
            if (!HasOwn(deed)) shows[deed] = Watch(deed);
        // All deeds are checked again, because a second watch changes what the others are compared
        // with: a sound that was unique before may now occur twice.
        Assert.All(shows.Keys, deed => Assert.True(HasOwn(deed), string.Join(" ", shows[deed].Sounds.Concat(shows[deed].Pictures))));

        bool HasOwn(string deed)
        {
            var others = shows.Where(other => other.Key != deed).Select(static other => other.Value).ToArray();
            // Sounds {a, b} against {b, c} of the others leave a, which is enough. Entries of
            // OnlyHeard match anywhere in the deed's text, so "tap" covers "tap 500 300", and such
            // deeds need no picture of their own.
            return shows[deed].Sounds.Except(others.SelectMany(static other => other.Sounds)).Any()
                && (Array.Exists(OnlyHeard, deed.Contains) || shows[deed].Pictures.Except(others.SelectMany(static other => other.Pictures)).Any());
        }
    }

    private (string[] Sounds, string[] Pictures) Watch(string deed)
    {
        _game.Play("clear Empty_PopDialogManager", "pause 2");
        // What is visible in the 0.3 seconds before the deed is the background, which is
        // subtracted at the end.
        _seen.Clear();
        _game.Pass(0.3);
        var before = _seen.ToArray();
        // Sounds are forgotten only now, so those of the background don't count. The pictures stay
        // in the set, as the subtraction takes them out.
        _heard.Clear();
        // The added pause gives a deed that ends with a click some frames in which its show can
        // begin.
        _game.Play([.. deed.Split(", "), "pause 0.2"]);
        return ([.. _heard], [.. _seen.Except(before)]);
    }
}
