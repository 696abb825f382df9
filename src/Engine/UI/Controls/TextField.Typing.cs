using System.Globalization;
using Velmorra.Engine.Input;

namespace Velmorra.Engine.UI;

/// <summary>What each key does to the text.</summary>
public sealed partial class TextField
{
    internal void Type(in InputEvent e)
    {
        if (e.Kind == InputKind.Text) Insert(e.Text);
        if (e.Kind == InputKind.Composing) Compose(e.Text);
        if (e.Kind == InputKind.FocusLost) TakeComposed();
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
            case Key.Paste: Insert(Clipboard.Text); return;
            case Key.Copy or Key.Cut when isMarked:
                Clipboard.Text = text;
                if (e.Key == Key.Cut) Write("", 0);
                return;
            case Key.SelectAll:
                isMarked = text != "";
                Show();
                return;
            case Key.Home: cursor = 0; break;
            case Key.End: cursor = text.Length; break;
            default: return;
        }
        isMarked = false;
        Show();
    }

    /// <summary>Makes what is still composed a part of the text.</summary>
    void TakeComposed()
    {
        string letters = composed;
        composed = "";
        Insert(letters);
        Show();
    }

    /// <summary>
    /// Shows what the input method is composing at the cursor, in place of a marked text. A marked number stays until a digit is typed.
    /// </summary>
    void Compose(string letters)
    {
        if (isMarked && !IntegerOnly && letters != "") Write("", 0);
        composed = letters;
        Show();
    }

    void Insert(string letters)
    {
        foreach (var letter in letters.EnumerateRunes()) InsertOne(letter.ToString());
    }

    /// <param name="letter">One character. It may take up two <c>char</c>s, as most emojis do.</param>
    void InsertOne(string letter)
    {
        var (before, at) = !isMarked ? (text, cursor) : IntegerOnly ? ("0", 1) : ("", 0);
        if (before.Length + letter.Length > MaxLength || char.IsControl(letter[0]) || IntegerOnly && !IntegerEntry.Takes(letter[0])) return;
        if (Filter != null) letter = string.Concat(letter.Select(c => Filter(before, c)).Where(static c => c != '\0'));
        if (letter == "") return;
        var (typed, next) = IntegerOnly ? IntegerEntry.Insert(before, at, letter[0]) : (before.Insert(at, letter), at + letter.Length);
        Write(typed, next);
    }

    void Remove(int index) => Write(text.Remove(index, After(index) - index), index);

    /// <summary>The next index at which a letter ends. What the player sees as one letter may be many characters.</summary>
    int After(int index) => index + StringInfo.GetNextTextElementLength(text, index);

    int Before(int index)
    {
        int before = 0;
        while (index > 0 && After(before) < index) before = After(before);
        return before;
    }

    /// <summary>
    /// Sets the text to what the player has typed. A listener of <see cref="Changed"/> may put another text in its place.
    /// </summary>
    void Write(string typed, int next)
    {
        isMarked = false;
        isEdited |= typed != text;
        cursor = next;
        Text = typed;
        Show();
    }
}
