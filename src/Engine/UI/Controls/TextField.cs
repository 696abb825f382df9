using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;

namespace Velmorra.Engine.UI;

/// <summary>A line of text that the player writes.</summary>
public sealed class TextField : Panel, IPointerTaker
{
    static readonly TextStyle style = Look.Body with { Align = TextAlign.Left, Wrap = false };

    /// <summary>Between the caret and the hint.</summary>
    const float CaretRoom = 6;

    readonly Label label, hint;
    readonly Caret caret;
    readonly Image mark = new(Look.CellLight.WithAlpha(0.45f)) { Anchors = Anchors.Left, Pivot = new(0, 0.5f), Active = false };
    readonly float side;
    string text = "";
    int cursor;
    bool isEdited, isMarked;

    public TextField(float width, float height = 64, string placeholder = "") : base(Look.Groove, width, height)
    {
        side = height * 0.28f;
        caret = new(height * 0.55f);
        Children.Add(new Rect
        {
            Name = "Window",
            Anchors = Anchors.Fill,
            Margins = new(side, 4),
            Components = { new ClipArea() },
            Children =
            {
                mark,
                (hint = new(style with { Fill = Look.Brown.WithAlpha(0.45f) }, placeholder) { Anchors = Anchors.Left, Pivot = new(0, 0.5f), X = CaretRoom }),
                (label = new(style) { Anchors = Anchors.Left, Pivot = new(0, 0.5f) }),
                caret,
            },
        });
    }

    /// <summary>The one that hears the keyboard.</summary>
    public static TextField? Focused { get; internal set; }

    /// <summary>After each real change, by the player or by code.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>The player has written something and is done: Enter, or a touch elsewhere. Not for a field that was left as it was.</summary>
    public Action<string>? Ended { get; set; }

    /// <summary>The same for any text, but not after Escape, nor when the field goes out of sight: that means nothing.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>Enter was pressed; comes after <see cref="Ended"/>.</summary>
    public Action? Entered { get; set; }

    /// <summary>Gets the text so far and the next letter, and returns what to put in its place; '\0' drops it.</summary>
    public Func<string, char, char>? Filter { get; set; }
    public int MaxLength { get; set; } = int.MaxValue;

    /// <summary>Takes digits only, with a minus sign before them.</summary>
    public bool IntegerOnly { get; set; }

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            cursor = Math.Min(cursor, text.Length);
            Show();
            Changed.Raise(this, text);
        }
    }

    public bool IsFocused => Focused == this;

    /// <summary>A number is marked: the next digit begins another.</summary>
    public void Focus()
    {
        if (IsFocused) return;
        Focused?.Submit();
        Focused = this;
        isEdited = false;
        isMarked = IntegerOnly && text != "";
        cursor = text.Length;
        Show();
    }

    public void EndEdit()
    {
        if (!IsFocused) return;
        Focused = null;
        isMarked = false;
        Show();
        if (isEdited) Ended.Raise(this, text);
    }

    void Submit()
    {
        EndEdit();
        Submitted.Raise(this, text);
    }

    public bool Takes(PointerKind kind) => kind == PointerKind.Click;

    public void OnPointer(in PointerEvent e)
    {
        if (IsFocused) isMarked = false;
        Focus();
        float x = label.FromScreen(e.Position).X;
        cursor = 0;
        while (cursor < text.Length && Offset(cursor) + Offset(After(cursor)) < 2 * x) cursor = After(cursor);
        Show();
    }

    internal static void PointerWentDown(Rect? hit)
    {
        if (Focused != null && hit?.GetUp<TextField>() != Focused) Focused.Submit();
    }

    internal void Type(in InputEvent e)
    {
        if (e.Kind == InputKind.Text) foreach (var letter in e.Text.EnumerateRunes()) Insert(letter.ToString());
        if (e.Kind != InputKind.KeyDown) return;
        Keys.Take(e.Key);
        switch (e.Key)
        {
            case Key.Escape: EndEdit(); return;
            case Key.Enter:
                Submit();
                Entered.Raise(this);
                return;
            case Key.Backspace or Key.Delete when isMarked: Write("", 0); return;
            case Key.Backspace when cursor > 0: Remove(Before(cursor)); return;
            case Key.Delete when cursor < text.Length: Remove(cursor); return;
            case Key.Left: cursor = Before(cursor); break;
            case Key.Right: cursor = After(cursor); break;
            case Key.Home: cursor = 0; break;
            case Key.End: cursor = text.Length; break;
            default: return;
        }
        isMarked = false;
        Show();
    }

    protected override void OnRunningChanged()
    {
        if (!IsRunning) EndEdit();
    }

    /// <param name="letter">An emoji has two parts.</param>
    void Insert(string letter)
    {
        var (before, at) = isMarked ? ("0", 1) : (text, cursor);
        if (before.Length + letter.Length > MaxLength || char.IsControl(letter[0])) return;
        if (Filter != null) letter = string.Concat(letter.Select(c => Filter(before, c)).Where(static c => c != '\0'));
        if (letter == "") return;
        var (typed, next) = IntegerOnly ? IntegerEntry.Insert(before, at, letter[0]) : (before.Insert(at, letter), at + letter.Length);
        Write(typed, next);
    }

    void Remove(int index) => Write(text.Remove(index, After(index) - index), index);

    /// <summary>The next place between two letters. What is seen as one may be many characters.</summary>
    int After(int index) => index + StringInfo.GetNextTextElementLength(text, index);

    int Before(int index)
    {
        int before = 0;
        while (index > 0 && After(before) < index) before = After(before);
        return before;
    }

    /// <summary>Whoever hears of the change may put another text in its place.</summary>
    void Write(string typed, int next)
    {
        isMarked = false;
        isEdited |= typed != text;
        cursor = next;
        Text = typed;
        Show();
    }

    /// <summary>Keeps the cursor in sight.</summary>
    void Show()
    {
        label.Text = text;
        hint.Visible = text == "";
        caret.Active = IsFocused;
        mark.Active = isMarked;
        mark.Size = new(Offset(text.Length) + 2, Height * 0.6f);
        float at = IsFocused ? Offset(cursor) : 0, room = Width - 2 * side - 8;
        float shift = Math.Min(0, room - at);
        label.AnchoredPosition = new(shift, 0);
        caret.AnchoredPosition = new(at + shift + 1, 0);
    }

    float Offset(int index) => index == 0 ? 0 : TextPainter.Measure(text[..index], style).X;
}
