namespace Engine;

/// <summary>Tweens for the colour, opacity and visible part of drawn components.</summary>
public static class DrawableTweens
{
    public static ValueTween<float> TweenFade(this Drawable drawable, float to, double seconds) =>
        new(Values.Float, drawable, () => drawable.Color.A / 255f, v => drawable.Color = drawable.Color.WithAlpha(v), to, seconds);

    public static ValueTween<Color> TweenColor(this Drawable drawable, Color to, double seconds) =>
        new(Values.Color, drawable, () => drawable.Color, v => drawable.Color = v, to, seconds);

    public static ValueTween<float> TweenFade(this CanvasGroup group, float to, double seconds) =>
        new(Values.Float, group, () => group.Alpha, v => group.Alpha = v, to, seconds);

    /// <summary>Changes the visible part of an image whose mode is Horizontal, Vertical or Radial.</summary>
    public static ValueTween<float> TweenFill(this Image image, float to, double seconds) =>
        new(Values.Float, image, () => image.FillAmount, v => image.FillAmount = v, to, seconds);
}
