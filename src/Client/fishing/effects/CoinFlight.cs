using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>One coin: out of the fish in an arc of its own, a hop where it lands, and then behind the others into the purse.</summary>
public sealed class CoinFlight : Component
{
    public const string Pool = "GlodItem";

    /// <summary>After so long the coins of a catch have landed, and count.</summary>
    public const double Seconds = 2.1;

    private const float Growth = 0.22f;
    private const float Arc = 0.62f;
    private const float Hop = 0.3f;

    /// <summary>They leave one after the other, like beads on a string.</summary>
    private const float Rest = 1.14f;
    private const float Beads = 0.32f;
    private const float Flight = 0.6f;
    private const float EndSize = 0.55f;

    /// <summary>No coin lies nearer to the edge of the screen.</summary>
    private const float Margin = 50;

    private Vector3 _fish;
    private Vector3 _ground;
    private Vector3 _purse;
    private float _size;
    private float _high;
    private float _low;
    private float _leaves;
    private float _time;
    private (float Loudness, float Pitch) _clink;

    /// <summary>Sets out.</summary>
    /// <param name="place">Its place among the coins of the catch, 0 to 1.</param>
    /// <param name="clink">What is heard when it drops into the purse.</param>
    public void Begin(Vector3 fish, Vector2 offset, Vector3 purse, float size, float place, (float Loudness, float Pitch) clink)
    {
        _clink = clink;
        var random = Host.Current.Random;
        var least = new Vector2(Margin);
        var ground = Vector2.Clamp(new Vector2(fish.X, fish.Y) + offset, least, Define.Screen - least);
        (_fish, _ground, _purse, _size) = (fish, new Vector3(ground, 0), purse, size);
        (_high, _low) = (70 + (110 * random.NextSingle()), 14 + (26 * random.NextSingle()));
        _leaves = Rest + (Beads * place);
        _time = -0.12f * random.NextSingle();
        Show();
    }

    protected override void OnFrame()
    {
        _time += Time.Delta;
        if (_time < _leaves + Flight)
        {
            Show();
            return;
        }
        if (_clink.Loudness > 0) SoundManager.PlayAt(_purse.X, "fish_sound1/clink", _clink.Loudness, _clink.Pitch);
        ObjectPool.GetSingleton().RecoverObj(Pool, Object);
    }

    private void Show()
    {
        var size = _size * (float)Ease.OutBack.At(_time / Growth);
        Vector3 at;
        if (_time < Arc)
        {
            var part = Math.Max(0, _time / Arc);
            at = Vector3.Lerp(_fish, _ground, (float)Ease.OutSine.At(part)) + Above(_high, part);
        }
        else if (_time < _leaves)
        {
            at = _ground + Above(_low, Math.Min(1, (_time - Arc) / Hop));
        }
        else
        {
            var part = (_time - _leaves) / Flight;
            at = new Vector3(float.Lerp(_ground.X, _purse.X, (float)Ease.InSine.At(part)), float.Lerp(_ground.Y, _purse.Y, (float)Ease.InCubic.At(part)), 0);
            size *= float.Lerp(1, EndSize, part);
        }
        Object.LocalPosition = at;
        Object.LocalScale = new Vector3(size);
    }

    private static Vector3 Above(float height, float part) => new(0, 4 * height * part * (1 - part), 0);
}
