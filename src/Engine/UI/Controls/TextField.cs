using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;

namespace Velmorra.Engine.UI;

/// <summary>A line of text that the player writes.</summary>
public sealed class TextField : Panel, IPointerTaker
{
    static readonly TextStyle style = Look.Body with { Align = TextAlign.Left, Wrap = false };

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
                (hint = new(style with { Fill = Look.Brown.WithAlpha(0.45f) }, placeholder) { Anchors = Anchors.Left, Pivot = new(0, 0.5f) }),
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
        Focused?.EndEdit();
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

    public bool Takes(PointerKind kind) => kind == PointerKind.Click;

    public void OnPointer(in PointerEvent e)
    {
        if (IsFocused) isMarked = false;
        Focus();
        float x = label.FromScreen(e.Position).X;
        cursor = 0;
        while (cursor < text.Length && Offset(cursor) + Offset(cursor + 1) < 2 * x) cursor++;
        Show();
    }

    internal static void PointerWentDown(Rect? hit)
    {
        if (Focused != null && hit?.GetUp<TextField>() != Focused) Focused.EndEdit();
    }

    internal void Type(in InputEvent e)
    {
        if (e.Kind == InputKind.Text) foreach (char c in e.Text) Insert(c);
        if (e.Kind != InputKind.KeyDown) return;
        Keys.Take(e.Key);
        switch (e.Key)
        {
            case Key.Escape: EndEdit(); return;
            case Key.Enter:
                EndEdit();
                Entered.Raise(this);
                return;
            case Key.Backspace or Key.Delete when isMarked: Write("", 0); return;
            case Key.Backspace when cursor > 0: Remove(cursor - 1); return;
            case Key.Delete when cursor < text.Length: Remove(cursor); return;
            case Key.Left: cursor = Math.Max(0, cursor - 1); break;
            case Key.Right: cursor = Math.Min(text.Length, cursor + 1); break;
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

    void Insert(char c)
    {
        var (before, at) = isMarked ? ("0", 1) : (text, cursor);
        if (before.Length >= MaxLength || char.IsControl(c)) return;
        if (Filter != null) c = Filter(before, c);
        if (c == '\0') return;
        var (typed, next) = IntegerOnly ? IntegerEntry.Insert(before, at, c) : (before.Insert(at, c.ToString()), at + 1);
        Write(typed, next);
    }

    void Remove(int index) => Write(text.Remove(index, 1), index);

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
