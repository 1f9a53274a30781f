/*
 * Checks an InputField from the outside: keys, text and pointer steps go in through Hands, and the
 * tests look at its value, its focus, its texts and its events. The constructor places the field
 * at the lower left of the screen with a button above it that Enter clicks, and writes the events
 * of both into one list, so that their order can be compared. The base class resets the scene and
 * creates a new Host around each test, which also gives each a clipboard of its own.
 */
using Engine;

namespace EngineTests.Controls;

public sealed class InputFieldTests : ControlTests
{
    private readonly InputField _field;
    private readonly List<string> _events = [];

    public InputFieldTests()
    {
        _field = Control<InputField>("field", 0, 0, 300, 40);
        _field.Changed += text => _events.Add(text);
        _field.EndEdit += text => _events.Add($"end {text}");
        _field.Submits = Control<Button>("button", 0, 50, 300, 40);
        _field.Submits.Clicked += () => _events.Add("enter");
    }

    /// <summary>
    /// Empties the list as well, so the next call returns only what has happened since this one.
    /// </summary>
    private string TakeEvents()
    {
        var text = string.Join(", ", _events);
        _events.Clear();
        return text;
    }

    /// <summary>Quoted words are typed, the others are keys. "|" marks the caret's position.</summary>
    [Theory]
    [InlineData("'小海' Left '大'", "小大|海")]
    [InlineData("'a🐟b' Left Backspace", "a|b")]
    [InlineData("'a🐟b' Home Right Delete", "a|b")]
    [InlineData("'a🐟b' Home Right Right '!'", "a🐟!|b")]
    [InlineData("'小海豚' Shift+Left Shift+Left 'x'", "小x|")]
    [InlineData("'小海豚' Shift+Home Right Left", "小海|豚")]
    [InlineData("'小海豚' Home Shift+Right '小'", "小|海豚")]
    [InlineData("'小海豚' Control+A Delete Delete Backspace", "|")]
    [InlineData("'小海' Shift+Left Control+C End Control+V Control+V", "小海海海|")]
    [InlineData("'小海' Shift+Left Control+X Home Control+V", "海|小")]
    public void TextIsEdited(string steps, string expected)
    {
        // The focus puts the caret at the end of the text. Steps are split at spaces, so a quoted
        // word can't contain one.
        _field.TakeFocus();
        foreach (var step in steps.Split(' '))
        {
            if (step[0] == '\'') Hands.Type(step.Trim('\''));
            else Hands.Keys(step);
        }
        // The mark is typed like any letter and would replace a selection. In the case with
        // Shift+Home, Right therefore first drops the selection at its right end, and Left then
        // steps back by one, which gives "小海|豚".
        Hands.Type("|");
        Assert.Equal(expected, _field.Value);
    }

    [Fact]
    public void TheCaretMovesFromLineToLine()
    {
        _field.Kind = InputKind.Lines;
        _field.Value = "一二\n三四\n五六";
        _field.TakeFocus();
        // From the end of the third line the caret goes up to the end of the first, down to the
        // end of the second and one letter to the left.
        Hands.Keys("Up Up Down Left");
        Hands.Type("|");
        Assert.Equal("一二\n三|四\n五六", _field.Value);
    }

    [Fact]
    public void EnterBeginsANewLineWhereThereIsRoomForSeveral()
    {
        _field.Kind = InputKind.Lines;
        // The line break counts too: two letters, a break and two letters make five, so the second
        // Enter adds nothing.
        _field.Limit = 5;
        _field.TakeFocus();
        Hands.Type("一二");
        Hands.Keys("Enter");
        Hands.Type("三四");
        Hands.Keys("Enter");
        Assert.Equal("一二\n三四", _field.Value);
        // This also takes the Changed events out of the list, which leaves only the end of editing
        // for the check after Escape.
        Assert.DoesNotContain("enter", TakeEvents());
        // The text was scrolled to the second line, and shows its beginning again.
        var text = _field.Object.FindBelow("Text_n")!;
        Assert.True(text.AnchoredPosition.Y > 0);
        Hands.Keys("Escape");
        Assert.Equal("end 一二\n三四", TakeEvents());
        Assert.Equal(0, text.AnchoredPosition.Y);
    }

    [Theory]
    [InlineData(InputKind.Plain, 0, "a\tb\n", "ab")]
    [InlineData(InputKind.Lines, 0, "a\tb\r\nc", "ab\nc")]
    [InlineData(InputKind.Plain, 3, "大小海豚", "大小海")]
    [InlineData(InputKind.Plain, 3, "大小🐟", "大小")]
    [InlineData(InputKind.Number, 10, "-1,200.5元", "12005")]
    public void CharactersThatAreNotAllowedOrTooManyAreLeftOut(InputKind kind, int limit, string typed, string expected)
    {
        _field.Kind = kind;
        _field.Limit = limit;
        _field.TakeFocus();
        // Typing and pasting have to give the same result. With a limit of 3, the fish is left out
        // whole after two letters, because it takes two chars and half of it would be no valid
        // text.
        Hands.Type(typed);
        Assert.Equal(expected, _field.Value);
        _field.Value = "";
        Host.Current.Clipboard = typed;
        Hands.Keys("Control+V");
        Assert.Equal(expected, _field.Value);
    }

    [Fact]
    public void TheHintGivesWayToWhatIsTyped()
    {
        _field.Hint = "你的名字";
        _field.TakeFocus();
        Assert.Equal("你的名字", Shown());
        Hands.Type("小海");
        Assert.Equal("小海", Shown());
        Hands.Keys("Backspace Backspace");
        Assert.Equal("你的名字", Shown());

        // Joins all texts that aren't empty, so a hint that stayed visible beside the typed text
        // would show up in the result.
        string Shown() => string.Join(" ", _field.Object.GetAllBelow<Text>().Select(static text => text.Value).Where(static text => text != ""));
    }

    [Fact]
    public void ALongTextMovesWithTheCaret()
    {
        _field.TakeFocus();
        // Sixty letters are far wider than the field's 300, so the text has to move left to keep
        // the caret in view.
        Hands.Type(new string('鱼', 60));
        var text = _field.Object.GetAllBelow<Text>().First(static text => text.Value != "");
        var atEnd = text.Object.AnchoredPosition.X;
        Hands.Keys("Home");
        Assert.True(atEnd < -300, $"the end of the text stands at {atEnd}");
        Assert.Equal(0, text.Object.AnchoredPosition.X);
    }

    [Fact]
    public void AReplacedSelectionMakesRoom()
    {
        _field.Limit = 3;
        _field.Value = "一二三四";
        Assert.Equal("一二三", _field.Value);
        _field.TakeFocus();
        // The full text has one letter selected. That letter goes before the limit is applied, so
        // there is room for 五 but not for 六.
        Hands.Keys("Shift+Left");
        Hands.Type("五六");
        Assert.Equal("一二五", _field.Value);
    }

    [Fact]
    public void EditingEndsWithEnterOrWithTheFocus()
    {
        Hands.Play("tap 50 20");
        Hands.Type("海");
        Hands.Keys("Enter");
        // Enter has ended the editing, so this letter reaches no field and causes no Changed
        // event.
        Hands.Type("x");
        Assert.Equal("海, end 海, enter", TakeEvents());
        // The second tap outside finds no focus to take away, so the end is reported once.
        Hands.Play("tap 50 20, tap 900 600, tap 900 600");
        Assert.Equal("end 海", TakeEvents());

        Hands.Play("tap 50 20");
        // A field that is destroyed while it has the focus reports no end, not even when the
        // player presses elsewhere afterwards.
        _field.Object.Destroy();
        Hands.Play("tap 900 600");
        Assert.Equal("", TakeEvents());
    }

    [Fact]
    public void AHiddenFieldLosesTheFocusWithoutAnEvent()
    {
        _field.TakeFocus();
        // Hiding takes the focus away for good: showing the field again doesn't bring it back, and
        // the typed letter is lost.
        _field.SetActive(false);
        _field.SetActive(true);
        Hands.Type("x");
        Assert.False(_field.HasFocus);
        Assert.Equal("", TakeEvents());
    }

    [Fact]
    public void ThePointerSelects()
    {
        _field.Value = "一二三四五六";
        // The press lands before the first letter and the move ends beyond the last, so all six
        // are selected. The tap that follows drops the selection and leaves the caret in front, or
        // 零 would replace the whole text.
        Hands.Play("press 16 20, move 300 20, release");
        Assert.Equal("一二三四五六", _field.Selected);
        Hands.Play("tap 16 20");
        Hands.Type("零");
        Assert.Equal("零一二三四五六", _field.Value);
    }

    /// <summary>A long text shows its beginning until the field is chosen, and its end when the player can type there.</summary>
    [Fact]
    public void APressIntoALongTextFindsTheLetterThatWasSeen()
    {
        _field.Value = new string('海', 60);
        // Taking the focus scrolls the text to its end. The press must be matched with the text as
        // it stood before that, or the caret would land near the last letters instead of at 0.
        Hands.Play("tap 16 20");
        Hands.Type("|");
        Assert.Equal(0, _field.Value.IndexOf('|'));

        // Without a press there is no place to find, so this time the caret goes to the end and
        // the text moves to the left.
        Focus.Select(null);
        _field.TakeFocus();
        Hands.Play("wait 0.1");
        Assert.True(_field.Object.FindBelow("Text_n")!.AnchoredPosition.X < 0);
    }

    [Fact]
    public void APasswordIsNeitherShownNorCopied()
    {
        Host.Current.Clipboard = "before";
        _field.Kind = InputKind.Password;
        _field.Value = "secret";
        _field.TakeFocus();
        // Cutting must leave the value alone too: if it only skipped the clipboard, the password
        // would be deleted without a copy.
        Hands.Keys("Control+A Control+C Control+X");
        Assert.Equal(("before", "secret"), (Host.Current.Clipboard, _field.Value));
        Assert.DoesNotContain(_field.Object.GetAllBelow<Text>(), text => text.Value.Contains('s'));
        // The texts follow the new kind at once, without a frame in between.
        _field.Kind = InputKind.Plain;
        Assert.Contains(_field.Object.GetAllBelow<Text>(), text => text.Value == "secret");
    }

    /// <summary>After a long frame, several letters and keys arrive at once.</summary>
    [Theory]
    [InlineData("user Tab pass", "user", "pass")]
    [InlineData("ab Backspace c", "ac", "")]
    [InlineData("ab Control+A Control+C End Control+V c", "ababc", "")]
    [InlineData("a Tab Backspace b Shift+Tab Backspace Home c", "c", "b")]
    public void LettersAndKeysCountInTheirOrder(string strokes, string first, string second)
    {
        var form = Box("form", 0, 0, 300, 300);
        _field.Object.SetParent(form);
        var next = Control<InputField>("next", 0, 100, 300, 40, form);
        _field.TakeFocus();
        var input = Host.Current.Input;
        foreach (var stroke in strokes.Split(' '))
        {
            var parts = stroke.Split('+');
            // The names of keys are compared with their case, so "A" in "Control+A" is a key and
            // "a" is a letter to type. A stroke made of digits would be taken for a key as well,
            // since the parser accepts numbers.
            if (Enum.TryParse<Key>(parts[^1], out var key)) input.Press(key, parts.Contains("Shift"), parts.Contains("Control"));
            else foreach (var letter in stroke.EnumerateRunes()) input.Type(letter);
        }
        // All strokes are waiting before the first frame. BeginFrame passes them on bit by bit, so
        // that letters after a Tab reach the next field; ten frames are enough for the longest
        // case.
        for (var n = 0; n < 10; n++)
        {
            input.BeginFrame();
            Scene.Frame(0.1);
            input.Shift = input.Control = false;
        }
        Assert.Equal((first, second), (_field.Value, next.Value));
    }

    [Fact]
    public void EscapeLeavesTheFieldBeforeItClosesTheDialog()
    {
        var closed = 0;
        var close = Control<Button>("close", 250, 250, 40, 40);
        close.AddComponent<Shortcut>();
        close.Clicked += () => closed++;
        _field.TakeFocus();
        // One press must do one thing: the field uses up the first Escape, and only the second
        // reaches the button's shortcut.
        Hands.Keys("Escape");
        Assert.Equal((false, 0), (_field.HasFocus, closed));
        Hands.Keys("Escape");
        Assert.Equal(1, closed);
    }

    [Fact]
    public void TabGoesThroughTheFieldsOfTheForm()
    {
        var form = Box("form", 0, 0, 300, 300);
        _field.Object.SetParent(form);
        var second = Control<InputField>("second", 0, 100, 300, 40, form);
        var third = Control<InputField>("third", 0, 200, 300, 40, form);
        // This field is outside the form, so Tab must go from the third back to the first without
        // stopping here.
        Control<InputField>("elsewhere", 0, 400, 300, 40);
        _field.TakeFocus();
        Hands.Keys("Tab");
        Assert.True(second.HasFocus);
        Hands.Keys("Tab");
        Assert.True(third.HasFocus);
        Hands.Keys("Tab");
        Assert.True(_field.HasFocus);
        Hands.Keys("Shift+Tab");
        Assert.True(third.HasFocus);
    }

    [Fact]
    public void TabBeginsInTheDialogThatCoversOtherFields()
    {
        var dialog = Box("dialog", 0, 0, 300, 300);
        dialog.AddComponent<TouchArea>();
        var first = Control<InputField>("first", 0, 100, 300, 40, dialog);
        Control<InputField>("second", 0, 200, 300, 40, dialog);
        // The focus is on a button outside the dialog, and _field lies under the dialog's area.
        // Tab must skip the covered field and take the first one in the dialog.
        Focus.Select(Control<Button>("opens the dialog", 0, 400, 40, 40).Object);
        Hands.Keys("Tab");
        Assert.True(first.HasFocus);
    }

    /// <summary>The last field of a form stays open for another text, such as a second search.</summary>
    [Fact]
    public void EnterGoesOnToTheNextField()
    {
        var form = Box("form", 0, 0, 300, 300);
        _field.Object.SetParent(form);
        // With a button to click, Enter would submit instead of going on.
        _field.Submits = null;
        var last = Control<InputField>("last", 0, 100, 300, 40, form);
        List<string> entered = [];
        last.EndEdit += entered.Add;
        _field.TakeFocus();
        Hands.Keys("Enter");
        Assert.True(last.HasFocus);
        last.Insert("海");
        Hands.Keys("Enter");
        // The focus has stayed in the last field with its text, so the second entry is 海鸥 and not
        // 鸥 alone.
        last.Insert("鸥");
        Hands.Keys("Enter");
        Assert.Equal(["海", "海鸥"], entered);
    }

    [Fact]
    public void ACopyOfALivingFieldShowsItsOwnText()
    {
        _field.Value = "原来";
        var copy = _field.Object.Clone().GetComponent<InputField>()!;
        copy.Value = "新的";
        // The clone already contains the two texts that the field had made. If the copy made new
        // ones beside them, the list would be longer.
        Assert.Equal(["", "新的"], copy.Object.GetAllBelow<Text>().Select(text => text.Value));
        Assert.Equal("原来", _field.Value);
    }
}
