using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>A line of text that the player writes.</summary>
public sealed partial class TextField : Panel, IPointerTaker
{
    static readonly TextStyle style = Look.Body with { Align = TextAlign.Left, Wrap = false }, folded = style with { Wrap = true };

    /// <summary>The distance between the caret and the hint in an empty field.</summary>
    const float CaretRoom = 6;

    readonly Label label, hint;
    readonly Caret caret;
    readonly Image mark = new(Look.CellLight.WithAlpha(0.45f)) { Anchors = Anchors.Left, Pivot = new(0, 0.5f), Active = false };
    readonly float side;
    string text = "", composed = "";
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

    /// <summary>The field that gets what is typed; null for none.</summary>
    public static TextField? Focused { get; internal set; }

    /// <summary>Called after each real change, by the player or by code.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>
    /// Called when the player has changed the text and stops writing: by Enter, Escape or a touch elsewhere, or
    /// as the field disappears.
    /// </summary>
    public Action<string>? Ended { get; set; }

    /// <summary>Called when the player confirms the text, changed or not, by Enter or a touch elsewhere.</summary>
    public Action<string>? Submitted { get; set; }

    /// <summary>Called when Enter was pressed, after <see cref="Ended"/> and <see cref="Submitted"/>.</summary>
    public Action? Entered { get; set; }

    /// <summary>Gets the text so far and the next letter, and returns what to put in its place; '\0' drops it.</summary>
    public Func<string, char, char>? Filter { get; set; }
    public int MaxLength { get; set; } = int.MaxValue;

    /// <summary>Takes only digits, and a minus sign before them if the player wants one.</summary>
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

    /// <summary>Where the next letter goes, on the screen. The system shows its suggestions for typing there.</summary>
    public Vector2 CaretPlace => caret.ToScreen(Vector2.Zero);

    /// <summary>
    /// Gives the keyboard to this field. If the field holds a number, the number is selected, so
    /// that the next digit replaces it.
    /// </summary>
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
        // The input method forgets what it was composing once nobody types.
        TakeComposed();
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
        if (Focused == null) return;
        if (hit?.GetUp<TextField>() != Focused) Focused.Submit();
        // What is composed stays where it is. The click then puts the cursor elsewhere, and the input method begins anew there.
        else if (Focused.composed != "") Focused.EndEdit();
    }

    protected override void OnRunningChanged()
    {
        if (!IsRunning) EndEdit();
    }

    /// <summary>
    /// Updates what the field shows, and keeps the cursor in view. While nobody is typing, a text that is too long breaks
    /// into lines and shrinks to fit.
    /// </summary>
    void Show()
    {
        label.Text = text.Insert(cursor, composed);
        float room = Width - 2 * side - 8;
        bool isFolded = !IsFocused && room > 0 && Offset(text.Length) > room;
        label.Style = isFolded ? folded : style;
        label.Size = isFolded ? new(room, Height - 14) : default;
        hint.Visible = label.Text == "";
        caret.Active = IsFocused;
        mark.Active = isMarked;
        mark.Size = new(Offset(text.Length) + 2, Height * 0.6f);
        float at = IsFocused ? Offset(cursor) + TextPainter.Measure(composed, style).X : 0;
        float shift = Math.Min(0, room - at);
        label.AnchoredPosition = new(shift, 0);
        caret.AnchoredPosition = new(at + shift + 1, 0);
    }

    float Offset(int index) => index == 0 ? 0 : TextPainter.Measure(text[..index], style).X;
}
