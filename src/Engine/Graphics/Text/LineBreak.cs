namespace Velmorra.Engine.Graphics;

/// <summary>Where a line of text may end.</summary>
static class LineBreak
{
    const string Openers = "「『（［【〈《“", Followers = "、。，．・：；！？」』）］】〉》”ー〜…‥々をぁぃぅぇぉっゃゅょァィゥェォッャュョ";

    /// <summary>Japanese particles: short words after which a phrase may end.</summary>
    const string Particles = "はがをにへとものでて";

    /// <summary>Characters after which a new word always begins.</summary>
    const string Pauses = " 　、。！？…：・/";

    /// <summary>
    /// Whether a line may end between two characters: after a space, after a slash in a path, and beside the characters of
    /// Japanese and Chinese, which have no spaces. No line begins with a closing mark or a small letter, or ends with an
    /// opening mark. Words in katakana stay whole, and so does a number with the word that it counts.
    /// </summary>
    public static bool IsBetween(char before, char after) =>
        after != ' ' && (before == ' ' || before is '/' or '\\' && char.IsAsciiLetter(after)
            || IsDense(before) && after < '\uac00' || before < '\uac00' && IsDense(after))
        && !(IsKatakana(before) && IsKatakana(after)) && !(char.IsAsciiDigit(before) && IsDense(after))
        && !Followers.Contains(after, StringComparison.Ordinal) && !Openers.Contains(before, StringComparison.Ordinal);

    /// <summary>
    /// Whether a line break between two characters would probably cut a Japanese word. Hiragana belong
    /// to the word before them, unless that word ends with a particle.
    /// </summary>
    public static bool IsInWord(char before, char after)
    {
        if (!IsHiragana(after)) return before == 'お' && IsKanji(after);
        return IsHiragana(before) ? !Particles.Contains(before, StringComparison.Ordinal) || GoesOn(before).Contains(after, StringComparison.Ordinal)
            : !Pauses.Contains(before, StringComparison.Ordinal);
    }

    /// <summary>
    /// The characters that don't begin a new word after a particle. The particle is then probably part
    /// of a word, as in もう and となり, or another particle follows.
    /// </summary>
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

    /// <summary>
    /// Whether a new phrase begins between two characters, which is the best place to break a Japanese
    /// line. Hiragana belong to the word before them, and a polite お to the word after it.
    /// </summary>
    public static bool IsBetweenPhrases(char before, char after) =>
        before is ' ' or '、' or '。' || before != 'お' && !IsHiragana(after) && !(IsKanji(before) && IsKanji(after));

    static bool IsHiragana(char letter) => letter is >= '\u3041' and <= '\u309f';

    static bool IsKanji(char letter) => letter is >= '\u4e00' and <= '\u9fff';

    static bool IsKatakana(char letter) => letter is >= '\u30a1' and <= '\u30fa' or 'ー';

    static bool IsDense(char letter) => letter is >= '\u3000' and < '\uac00' or >= '\uff01' and <= '\uff60';
}
