using System.Numerics;

namespace Engine;

/// <summary>Whenever its object is shown, it grows to its size with a little overshoot, one after the other where several stand together.</summary>
public sealed class Appears : Component
{
    public const double Seconds = 0.28;
    public const float From = 0.8f;

    private const double Step = 0.05;
    private const int MostSteps = 8;

    private readonly Stir _stir = new();
    private double _start;

    /// <summary>Its place among its neighbours, from 0.</summary>
    public int Index { get; set; }

    protected override void OnEnabled()
    {
        _start = Time.Now + (Step * Math.Min(Index, MostSteps));
        Object.Add(_stir);
        Show();
    }

    protected override void OnDisabled() => Object.Remove(_stir);

    protected override void OnFrame()
    {
        if (_stir.Scale != Vector2.One) Show();
    }

    private void Show()
    {
        var part = (Time.Now - _start) / Seconds;
        _stir.Scale = part < 0 ? Vector2.Zero : part >= 1 ? Vector2.One : new Vector2(float.Lerp(From, 1, (float)Ease.OutBack.At(part)));
        Object.Stirred();
    }
}
