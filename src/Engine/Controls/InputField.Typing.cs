/*
 * Turns the typed text and pressed keys of a frame into edits, caret moves and focus changes.
 * OnPointer calls Read while the field is selected, and Read passes keys to Command or Edit. Text
 * changes go through Replace to SetValue, which raises Changed; caret moves end in MoveCaret. Keys
 * that could also act elsewhere are removed from the shared input.
 */
using System.Text;

namespace Engine;

/// <summary>Keyboard input of a text field.</summary>
public partial class InputField
{
    /// <summary>Replaces the selection with a text. Characters that aren't allowed, or exceed the limit, are left out.</summary>
    public void Insert(string text)
    {
        // The selection's length counts as free: with a limit of 10, 8 units and 3 of them
        // selected, 5 fit.
        var room = Limit > 0 ? Limit - (_value.Length - (Last - First)) : int.MaxValue;
        var taken = new StringBuilder();
        foreach (var letter in text.EnumerateRunes())
        {
            if (!IsAllowed(letter)) continue;
            if (taken.Length + letter.Utf16SequenceLength > room) break;
            taken.Append(letter);
        }
        Replace(First, Last, taken.ToString());
    }

    /// <summary>
    /// Line breaks pass only in Lines, and a carriage return is dropped even there, so a pasted CR
    /// LF becomes one line break.
    /// </summary>
    private bool IsAllowed(Rune letter) => Kind switch
    {
        InputKind.Number => letter.Value is >= '0' and <= '9',
        InputKind.Lines when letter.Value == '\n' => true,
        _ => !Rune.IsControl(letter),
    };

    private void Replace(int first, int last, string text)
    {
        var caret = first + text.Length;
        var value = string.Concat(_value.AsSpan(0, first), text, _value.AsSpan(last));
        // SetValue returns early on an equal text and would leave the selection standing.
        if (value == _value) MoveCaret(caret, caret);
        else SetValue(value, caret);
    }

    private void Read(InputState input)
    {
        if (input.Typed.Length > 0) Insert(input.Typed.ToString());
        // Focus is checked before each key, because a handler or an earlier key may have taken it
        // away.
        for (var n = 0; HasFocus && n < input.Keys.Count; n++)
        {
            if (input.Control) Command(input.Keys[n]);
            else Edit(input.Keys[n], input.Shift);
        }
    }

    private void Command(Key key)
    {
        switch (key)
        {
            case Key.A: SelectAll(); break;
            case Key.V: Insert(Host.Current.Clipboard); break;
            case Key.C or Key.X when Kind != InputKind.Password && First != Last:
                Host.Current.Clipboard = Selected;
                if (key == Key.X) Replace(First, Last, "");
                break;
        }
    }

    private void Edit(Key key, bool shift)
    {
        switch (key)
        {
            case Key.Backspace: Replace(First == Last ? Before(First) : First, Last, ""); break;
            case Key.Delete: Replace(First, First == Last ? After(Last) : Last, ""); break;
            // Without Shift, an arrow collapses a selection to its edge instead of moving a letter
            // further.
            case Key.Left: MoveTo(First != Last && !shift ? First : Before(_caret), shift); break;
            case Key.Right: MoveTo(First != Last && !shift ? Last : After(_caret), shift); break;
            case Key.Up when Kind == InputKind.Lines: MoveLines(1, shift); break;
            case Key.Down when Kind == InputKind.Lines: MoveLines(-1, shift); break;
            // Up gets here only outside Lines; the guarded case above must stay first.
            case Key.Home or Key.Up: MoveTo(0, shift); break;
            case Key.End or Key.Down: MoveTo(_value.Length, shift); break;
            case Key.Escape:
                // It doesn't also close the dialog, which would lose what was typed.
                Focus.Select(null);
                Host.Current.Input.Keys.Remove(Key.Escape);
                break;
            case Key.Enter when Kind == InputKind.Lines:
                Insert("\n");
                Host.Current.Input.Keys.Remove(Key.Enter);
                break;
            case Key.Enter:
                var form = Form();
                // Enter stops at the last field. The form is read before the focus goes, since
                // EndEdit handlers run then and may change it.
                var next = form[Math.Min(form.IndexOf(this) + 1, form.Count - 1)];
                Focus.Select(null);
                // Otherwise, the same press might also answer a question behind the field.
                Host.Current.Input.Keys.Remove(Key.Enter);
                if (Submits != null) Submits.Click();
                // A question that has opened over the form is answered by the next press.
                else if (Pointer.Reaches(next.Object, PointerKind.Down)) next.TakeFocus();
                break;
            case Key.Tab:
                var fields = Form();
                // Tab wraps around: with 3 fields, Shift+Tab in the first gives (0 + 2) % 3 = 2.
                fields[(fields.IndexOf(this) + (shift ? fields.Count - 1 : 1)) % fields.Count].TakeFocus();
                break;
        }
    }

    private void MoveLines(int up, bool select)
    {
        var caret = _text!.Caret;
        // Caret.Y is the bottom of its line, so the half aims at the middle of the target line.
        // With a height of 24 and a caret at -48, up gives -12 and down -60.
        caret.Y += _text.LineHeight * (up + 0.5f);
        MoveTo(_text.IndexAt(caret), select);
    }

    /// <summary>All fields of the same form. A form is the nearest parent that contains more than one field.</summary>
    private List<InputField> Form()
    {
        for (var form = Object.Parent; form != null; form = form.Parent)
        {
            var fields = form.GetAllBelow<InputField>();
            fields.RemoveAll(static f => !f.IsRunning || !f.Interactable);
            if (fields.Count > 1) return fields;
        }
        // The result is never empty, so callers can index it.
        return [this];
    }

    // ---- surrogate pairs are never split

    private int Before(int index) => Whole(_value, Math.Max(0, index - 1));

    /// <summary>
    /// The length check comes first because IsSurrogatePair throws for an index at the end.
    /// </summary>
    private int After(int index) => index + 1 < _value.Length && char.IsSurrogatePair(_value, index) ? index + 2 : Math.Min(index + 1, _value.Length);

    /// <summary>
    /// Moves an index inside a pair back to its start: 2 becomes 1 in a letter followed by an
    /// emoji.
    /// </summary>
    private static int Whole(string text, int index) =>
        index > 0 && index < text.Length && char.IsSurrogatePair(text, index - 1) ? index - 1 : index;
}
