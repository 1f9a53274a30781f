namespace Engine;

/// <summary>Changes the colour and cover of what is drawn.</summary>
public static class DrawableTweens
{
    public static ValueTween<float> TweenFade(this Drawable drawable, float to, double seconds) =>
        new(Values.Float, drawable, () => drawable.Color.A / 255f, v => drawable.Color = drawable.Color.WithAlpha(v), to, seconds);

    public static ValueTween<Color> TweenColor(this Drawable drawable, Color to, double seconds) =>
        new(Values.Color, drawable, () => drawable.Color, v => drawable.Color = v, to, seconds);

    public static ValueTween<float> TweenFade(this CanvasGroup group, float to, double seconds) =>
        new(Values.Float, group, () => group.Alpha, v => group.Alpha = v, to, seconds);

    /// <summary>How much of it is seen, where its kind is one that fills.</summary>
    public static ValueTween<float> TweenFill(this Image image, float to, double seconds) =>
        new(Values.Float, image, () => image.FillAmount, v => image.FillAmount = v, to, seconds);
}
