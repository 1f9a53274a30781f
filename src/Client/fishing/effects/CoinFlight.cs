using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>One coin of a catch. It flies out of the fish, bounces once, and then flies into the player's purse.</summary>
public sealed class CoinFlight : Component
{
    public const string Pool = "GlodItem";

    /// <summary>Seconds until the coins of a catch have arrived and are counted.</summary>
    public const double Seconds = 2.1;

    private const float Growth = 0.22f;
    private const float Arc = 0.62f;
    private const float Hop = 0.3f;

    /// <summary>Seconds until the first coin flies off; the last one follows <see cref="DepartureSpread"/> later.</summary>
    private const float FirstDeparture = 1.14f;
    private const float DepartureSpread = 0.32f;
    private const float Flight = 0.6f;
    private const float EndSize = 0.55f;

    /// <summary>Pixels between the edge of the screen and the nearest place where a coin lands.</summary>
    private const float Margin = 50;

    private Vector3 _fish;
    private Vector3 _ground;
    private Vector3 _purse;
    private float _size;
    private float _flightHeight;
    private float _hopHeight;
    private float _departure;
    private float _time;
    private (float Loudness, float Pitch) _clink;

    /// <param name="place">Position in the order of the catch's coins, 0 to 1.</param>
    /// <param name="clink">Loudness and pitch of the sound on arrival.</param>
    public void Begin(Vector3 fish, Vector2 offset, Vector3 purse, float size, float place, (float Loudness, float Pitch) clink)
    {
        _clink = clink;
        var random = Host.Current.Random;
        var least = new Vector2(Margin);
        var ground = Vector2.Clamp(new Vector2(fish.X, fish.Y) + offset, least, Define.Screen - least);
        (_fish, _ground, _purse, _size) = (fish, new Vector3(ground, 0), purse, size);
        (_flightHeight, _hopHeight) = (70 + (110 * random.NextSingle()), 14 + (26 * random.NextSingle()));
        _departure = FirstDeparture + (DepartureSpread * place);
        _time = -0.12f * random.NextSingle();
        Show();
    }

    protected override void OnFrame()
    {
        _time += Time.Delta;
        if (_time < _departure + Flight)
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
            at = Vector3.Lerp(_fish, _ground, (float)Ease.OutSine.At(part)) + Above(_flightHeight, part);
        }
        else if (_time < _departure)
        {
            at = _ground + Above(_hopHeight, Math.Min(1, (_time - Arc) / Hop));
        }
        else
        {
            var part = (_time - _departure) / Flight;
            at = new Vector3(float.Lerp(_ground.X, _purse.X, (float)Ease.InSine.At(part)), float.Lerp(_ground.Y, _purse.Y, (float)Ease.InCubic.At(part)), 0);
            size *= float.Lerp(1, EndSize, part);
        }
        Object.LocalPosition = at;
        Object.LocalScale = new Vector3(size);
    }

    private static Vector3 Above(float height, float part) => new(0, 4 * height * part * (1 - part), 0);
}
