using System.Numerics;

namespace Engine;

/// <summary>The text inside a field, with caret and selection.</summary>
internal sealed class InputText : Text
{
    private static readonly Color SelectionColor = new(90, 170, 255, 130);

    /// <summary>Start and end of the selection. The caret is at the end, which may be before the start.</summary>
    [NotCopied]
    public (int From, int To) Selection { get; set; }

    [NotCopied]
    public bool HasFocus { get; set; }

    /// <summary>Time of the caret's last move. The caret is visible right after a move, then blinks.</summary>
    [NotCopied]
    public double Moved { get; set; }

    public Vector2 Caret => Laid.CaretAt(Selection.To);

    public float LineHeight => Laid.LineHeight;

    public int IndexAt(Vector2 point) => Laid.IndexAt(point);

    protected internal override void Draw(Batch batch, Color tint)
    {
        var laid = Laid;
        if (HasFocus && Selection.From != Selection.To) DrawSelection(batch, laid);
        base.Draw(batch, tint);
        if (!HasFocus) return;
        var caret = Caret;
        Window.PlaceWords(batch.View.ToWindow(Vector2.Transform(caret, Object.World)));
        if ((Time.Real - Moved) % 1.06 > 0.53) return;
        batch.Fill(Object.World, new Vector4(caret.X - 1, caret.Y, 2, laid.LineHeight), tint);
    }

    private void DrawSelection(Batch batch, TextLayout laid)
    {
        var first = Math.Min(Selection.From, Selection.To);
        var last = Math.Max(Selection.From, Selection.To);
        var start = laid.CaretAt(first);
        var end = laid.CaretAt(last);
        var rect = Object.Rect;
        if (start.Y == end.Y)
        {
            Mark(start.X, end.X, start.Y);
            return;
        }
        Mark(start.X, rect.X + rect.Z, start.Y);
        for (var y = start.Y - laid.LineHeight; y > end.Y + (laid.LineHeight / 2); y -= laid.LineHeight) Mark(rect.X, rect.X + rect.Z, y);
        Mark(rect.X, end.X, end.Y);

        void Mark(float left, float right, float bottom) =>
            batch.Fill(Object.World, new Vector4(left, bottom, right - left, laid.LineHeight), SelectionColor);
    }
}
