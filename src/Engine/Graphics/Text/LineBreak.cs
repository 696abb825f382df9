namespace Velmorra.Engine.Graphics;

/// <summary>Where a line of text may end.</summary>
static class LineBreak
{
    const string Openers = "「『（［【〈《“", Followers = "、。，．・：；！？」』）］】〉》”ー〜…‥々をぁぃぅぇぉっゃゅょァィゥェォッャュョ";

    /// <summary>Small words at which a phrase may end.</summary>
    const string Particles = "はがをにへとものでて";

    /// <summary>After these a word begins, whatever its letters are.</summary>
    const string Pauses = " 　、。！？…：・/";

    /// <summary>
    /// After a space, between the folders of a path, and beside the letters of scripts that write without spaces; Korean writes with them.
    /// Closing marks and small letters never begin a line, opening ones never end it. Katakana write foreign words, which stay whole, as
    /// does a number with what it counts.
    /// </summary>
    public static bool IsBetween(char before, char after) =>
        after != ' ' && (before == ' ' || before is '/' or '\\' && char.IsAsciiLetter(after) || IsDense(before) && after < '\uac00' || before < '\uac00' && IsDense(after))
        && !(IsKatakana(before) && IsKatakana(after)) && !(char.IsAsciiDigit(before) && IsDense(after)) && !Followers.Contains(after, StringComparison.Ordinal) && !Openers.Contains(before, StringComparison.Ordinal);

    /// <summary>
    /// Between hiragana there is often the middle of a verb, and what follows another letter is its particle or its ending: a line breaks
    /// after such, not before.
    /// </summary>
    public static bool IsInWord(char before, char after)
    {
        if (!IsHiragana(after)) return before == 'お' && IsKanji(after);
        return IsHiragana(before) ? !Particles.Contains(before, StringComparison.Ordinal) || GoesOn(before).Contains(after, StringComparison.Ordinal)
            : !Pauses.Contains(before, StringComparison.Ordinal);
    }

    /// <summary>With these letters behind it a particle is rather part of a word, as in もう and となり, or has another one with it.</summary>
    static string GoesOn(char particle) => particle switch
    {
        'は' => "いしじずちねはよん",
        'が' => "うえけすとらりるれん",
        'に' => "はもぎち",
        'へ' => "はもとのこり",
        'と' => "はもうおかきぎくげこじせだちつでなにねのめよりれろん",
        'も' => "のとうしちよられ",
        'の' => "はもがをにでとへぞだねよん",
        'で' => "はもたすきしでとにねのる",
        'て' => "はもたすきでてなねのまよる",
        _ => "",
    };

    /// <summary>Of the breaks in Japanese those before a word; what follows it in hiragana belongs to it, and so does an お of politeness before it.</summary>
    public static bool IsBetweenPhrases(char before, char after) =>
        before is ' ' or '、' or '。' || before != 'お' && !IsHiragana(after) && !(IsKanji(before) && IsKanji(after));

    static bool IsHiragana(char letter) => letter is >= '\u3041' and <= '\u309f';

    static bool IsKanji(char letter) => letter is >= '\u4e00' and <= '\u9fff';

    static bool IsKatakana(char letter) => letter is >= '\u30a1' and <= '\u30fa' or 'ー';

    static bool IsDense(char letter) => letter is >= '\u3000' and < '\uac00' or >= '\uff01' and <= '\uff60';
}
