/*
 * Drives the sound manager through messages and checks the clip and volume of its players after a
 * set number of frames. The constructor makes a fresh host with its own settings, then the message
 * centre, then the manager that listens to it. Clips are built in memory, and time passes only
 * through Frames. A fade changes the volume by 0.02 in a frame of 0.02 seconds, which the frame
 * counts in the tests rely on.
 */
using Client.Framework;
using Engine;

namespace ClientTests.Framework;

public sealed class SoundManagerTests : IDisposable
{
    /// <summary>
    /// The host is shared by all tests in the process, so the one found here is put back in
    /// Dispose.
    /// </summary>
    private readonly Host _before = Host.Current;
    private readonly AudioClip _sea = Clip("sea"), _boss = Clip("boss"), _hall = Clip("hall");
    private readonly SoundManager _sound;

    public SoundManagerTests()
    {
        Scene.Reset();
        Log.ToConsole = false;
        Host.Current = new Host();
        var boot = new SceneObject("boot");
        boot.AddComponent<MsgCenter>().AddManagers();
        _sound = boot.AddComponent<SoundManager>();
    }

    /// <summary>
    /// The manager's object holds more than one player; the music plays on the last.
    /// </summary>
    private AudioPlayer Music => _sound.Object.GetComponents<AudioPlayer>().Last();

    public void Dispose()
    {
        Scene.Reset();
        Host.Current = _before;
    }

    private static AudioClip Clip(string name)
    {
        // Numbers are written with the high byte first: 0x1f, 0x40 is 8000, and 4000 is split into
        // 0x0f and 0xa0. The rest is zeros.
        byte[] file = [.. "qoaf\0\0"u8, 0x1f, 0x40, 1, 0, 4000 >> 8, 4000 & 0xff, .. new byte[4000]];
        return new AudioClip(name, file);
    }

    private static void Send(ushort id, object? value = null)
    {
        // Only a float travels as a MsgFloat. Anything else, null included, is wrapped as the
        // single value of an asset reply.
        if (value is float number)
        {
            MsgCenter.Send(new MsgFloat(id, number));
            return;
        }
        var back = new HunkAssetResBack();
        back.Changer(id, [value]);
        MsgCenter.Send(back);
    }

    private static void Frames(int count)
    {
        for (; count > 0; count--) Scene.Frame(0.02);
    }

    [Fact]
    public void TheLastTrackThatWaitsFadesInWhenTheOldOneHasFadedOut()
    {
        // The manager exists already, so the volume reached below shows that it takes up a setting
        // stored later.
        Host.Current.Settings.Set("Volume", 0.4f);
        Send(21006);
        Send(21000, _sea);
        Frames(21);
        Assert.Equal((_sea, 0.4f), (Music.Clip, Music.Volume));

        Send(21000, _boss);
        // This replaces the boss track, which is still waiting for the sea track to fade out.
        Send(21000, _hall);
        // Ten frames take 0.2 off the 0.4. The next twelve finish the fade and change the clip,
        // and 25 are enough to rise to 0.4 again.
        Frames(10);
        Assert.Equal((_sea, 0.2f), (Music.Clip, MathF.Round(Music.Volume, 3)));
        Frames(12);
        Assert.Equal(_hall, Music.Clip);
        Frames(25);
        Assert.Equal(0.4f, Music.Volume);
    }

    [Fact]
    public void ATrackThatWaitsWhileThePlayerChangesTheVolumeRisesToIt()
    {
        Send(21000, _sea);
        Frames(60);
        Send(21000, _boss);
        Frames(3);
        // The change comes in the middle of the fade-out, so the new volume must apply to the
        // track that follows.
        _sound.ChangeMusicVolume(0.5f);
        Frames(100);
        Assert.Equal((_boss, 0.5f), (Music.Clip, Music.Volume));
    }

    [Fact]
    public void ATrackThatIsAskedForAgainWhileItFadesOutGoesOn()
    {
        Send(21000, _hall);
        Frames(10);
        Send(21000, _boss);
        Frames(3);
        // After three frames the hall track is still fading out; asking for it again must drop the
        // waiting boss track.
        Send(21000, _hall);
        Frames(100);
        Assert.Equal((_hall, 1f), (Music.Clip, Music.Volume));
    }

    [Fact]
    public void VolumesAreStoredAndTheSwitchFades()
    {
        Send(21000, _sea);
        Frames(10);
        Send(21007, 0.3f);
        Send(21008, 0.7f);
        Frames(5);
        Assert.Equal(0.3f, Music.Volume);
        Assert.Equal((0.3f, 0.7f), (Host.Current.Settings.GetFloat("Volume"), Host.Current.Settings.GetFloat("EffectVolume")));

        // Switching off fades from 0.3: five frames lead to 0.2, ten more to silence, and one more
        // to the stop.
        Send(21002);
        Frames(5);
        Assert.Equal(0.2f, Music.Volume, 0.001);
        Frames(11);
        Assert.False(Music.IsPlaying);
    }

    [Fact]
    public void EffectsThatAreSwitchedOffEndAtOnce()
    {
        Send(21003, _sea);
        Assert.True(_sound.GetAudioSoure().IsPlaying);
        Send(21005);
        Assert.False(_sound.GetAudioSoure().IsPlaying);
        // While effects are off, a request must not start one either.
        Send(21003, _sea);
        Assert.False(_sound.GetAudioSoure().IsPlaying);
    }

    [Fact]
    public void AButtonClicksUnlessItsActionsSound()
    {
        var store = new SceneObject("store").AddComponent<Store>();
        // Requests for sounds arrive under this id, so the store stands in the place of the asset
        // loader.
        store.RegisterSelf(store, 19001);
        var button = new SceneObject("button").AddComponent<Button>();
        button.Click();
        // An action that plays a sound of its own replaces the click, so the second press asks for
        // one sound and not two. The third press is silent and asks for none.
        button.Clicked += () => SoundManager.Play("hall_sound1/sfx_close");
        button.Click();
        button.Silent = true;
        button.ClearClicked();
        button.Click();
        Assert.Equal(["sfx_click.mp3", "sfx_close.mp3"], store.Asked);
    }

    /// <summary>Delivers every requested sound at once.</summary>
    private sealed class Store : ListenerBase
    {
        [NotCopied]
        public List<string> Asked { get; } = [];

        public override void ProcessEvent(MsgBase tmpMsg)
        {
            var request = (HunkAssetRes)tmpMsg;
            Asked.Add(request.resName);
            Send(request.backMsgId, Clip(request.resName));
        }
    }
}
