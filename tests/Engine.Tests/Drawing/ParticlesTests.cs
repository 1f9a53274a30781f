/*
 * Steps the scene by hand and counts the living particles of an effect. Create sets burst, rate
 * and life before the object joins the scene, so that the effect starts with these values, and
 * Play advances in frames of 0.02 seconds.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Drawing;

public sealed class ParticlesTests : IDisposable
{
    public ParticlesTests() => Scene.Reset();

    public void Dispose() => Scene.Reset();

    [Fact]
    public void ParticlesAppearAndDieOutAfterAStop()
    {
        var particles = Create(burst: 5);
        Play(2);
        // After two seconds the burst is gone. Ten particles a second that live for one second
        // leave about ten.
        Assert.Equal(10, particles.Count, 1.0);
        particles.Stop();
        Play(0.5);
        Assert.InRange(particles.Count, 1, 6);
        Play(1);
        Assert.Equal(0, particles.Count);
    }

    [Fact]
    public void TheEffectRestartsWhenItsObjectIsShownAgain()
    {
        var particles = Create(burst: 5);
        particles.Stop();
        Play(2);
        particles.SetActive(false);
        particles.SetActive(true);
        // No frame has passed since the object was shown, so the five come from the burst alone.
        Assert.Equal((true, 5), (particles.IsPlaying, particles.Count));
    }

    private static Particles Create(int burst)
    {
        var obj = SceneObject.CreateHeld("Bubbles");
        var particles = obj.AddComponent<Particles>();
        particles.Burst = burst;
        particles.Rate = 10;
        particles.Life = Vector2.One;
        obj.SetParent(new SceneObject("Root"), keepWorld: false);
        return particles;
    }

    private static void Play(double seconds)
    {
        for (var i = 0; i < seconds * 50; i++) Scene.Frame(0.02);
    }
}
