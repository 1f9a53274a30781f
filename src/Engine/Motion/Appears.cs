using System.Numerics;

namespace Engine;

/// <summary>Lets its object grow to its size with a slight overshoot whenever it is shown. Neighbours appear one after the other.</summary>
public sealed class Appears : Component
{
    private const double Seconds = 0.28;
    private const double Step = 0.05;
    private const int MostSteps = 8;

    private readonly Stir _stir = new();
    private double _start;

    /// <summary>The object's number among its neighbours, from 0. Higher numbers appear later.</summary>
    public int Index { get; set; }

    /// <summary>Scale at the start, relative to the full size.</summary>
    public float Small { get; set; } = 0.8f;

    /// <summary>Distance in pixels below the final position at the start.</summary>
    public float Below { get; set; }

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
        var there = part >= 1 ? 1 : (float)Ease.OutBack.At(Math.Max(part, 0));
        _stir.Scale = part < 0 ? Vector2.Zero : new Vector2(float.Lerp(Small, 1, there));
        _stir.Move = new Vector2(0, Below * (there - 1));
        Object.Stirred();
    }
}
