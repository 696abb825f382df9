using System.Text.RegularExpressions;

namespace Velmorra.Data;

/// <summary>Checks that each line of the story has a known speaker, a text in every language, and pictures that exist.</summary>
sealed partial class LineRules(ResGetSpecAllData tables, IReadOnlySet<string> pictures)
{
    /// <summary>How many letters fit into a speech bubble.</summary>
    const int LongestText = 110;

    /// <summary>The name that a line gives as its background to show the room in which the player is, whichever that is.</summary>
    public const string Room = "Episode1";

    /// <summary>The beginning of a marker that switches a thing in the room on. The thing's number follows.</summary>
    public const string Switch = "on_";

    static readonly string[] markers = ["", "bg", "image", "imaEnd", "init", "prob_0", "phone", "phoneOk", "phoneEnd", "phoneExit", "message", "messageEnd"];

    public (string Field, string What)? FaultOf(SpecDialogData row) => Form(row) ?? Cast(row) ?? Words(row) ?? Picture(row);

    /// <summary>The markers of a line, which are the words in braces, in their order.</summary>
    public string[] MarkersOf(SpecDialogData row) => MarkersIn(Texts(row)[0]);

    static (string, string)? Form(SpecDialogData row) =>
        !Enum.GetNames<DialogCharPos>().Contains(row.pos) ? ("pos", $"{row.pos} is no side")
        : !Enum.GetNames<SpeechType>().Contains(row.sb_type) ? ("sb_type", $"{row.sb_type} is no bubble")
        : !Enum.GetNames<DialogType>().Contains(row.dialog_type) ? ("dialog_type", $"{row.dialog_type} is no kind of line")
        : null;

    static (string, string)? Cast(SpecDialogData row)
    {
        string[] names = (row.show_charcter_name ?? "").Split('_'), moods = (row.cha_anim ?? "").Split('_');
        int speaker = Array.IndexOf(names, row.talker_name);
        return row.dialog_type != nameof(DialogType.Narration) && !Enum.GetNames<CharacterType>().Contains(row.talker_name)
                ? ("talker_name", $"{row.talker_name} is nobody")
            : names.Except([.. Enum.GetNames<CharacterType>(), "None"]).Any() ? ("show_charcter_name", $"{row.show_charcter_name} holds nobody")
            : names.Length is not (1 or 4) ? ("show_charcter_name", "is one name, or four: two on the left and two on the right, None for an empty place")
            : moods.Except(Enum.GetNames<AnimationType>()).Any() ? ("cha_anim", $"{row.cha_anim} holds an unknown mood")
            : moods.Length != names.Length ? ("cha_anim", "needs a mood for each character")
            : names.Length == 4 && speaker >= 0 && speaker / 2 != (int)row.posType ? ("pos", $"{row.talker_name} stands on the other side")
            : null;
    }

    (string, string)? Words(SpecDialogData row)
    {
        var texts = Texts(row);
        return texts.Any(string.IsNullOrEmpty) ? row.key == 0 ? ("key", "the line says nothing") : ("key", $"text {row.key} is missing in a language")
            : texts.Any(text => !MarkersIn(text).SequenceEqual(MarkersOf(row))) ? ("key", $"text {row.key} has other markers in another language")
            : MarkersOf(row).Except(markers).FirstOrDefault(static marker => !marker.StartsWith(Switch, StringComparison.Ordinal)) is { } unknown
                ? ("text", $"{{{unknown}}} is no marker")
            : texts.Any(static text => text!.IndexOf("{phoneEnd}", StringComparison.Ordinal) > 0)
                ? ("text", "{phoneEnd} begins the line after the call, or the phone takes the last words along")
            : texts.Any(text => Marker().Replace(text!, "").Length > LongestText) ? ("key", $"text {row.key} is longer than {LongestText} letters")
            : null;
    }

    (string, string)? Picture(SpecDialogData row)
    {
        bool isShown = MarkersOf(row).Intersect(["bg", "image"]).Any();
        return isShown == string.IsNullOrEmpty(row.background) ? ("background", "goes with {bg} or {image}")
            : isShown && row.background != Room && !pictures.Contains(row.background!) ? ("background", $"there is no picture {row.background}")
            : null;
    }

    /// <summary>The text of a line in each language, English first.</summary>
    string?[] Texts(SpecDialogData row)
    {
        if (row.key == 0) return [row.text];
        var (first, second) =
            (tables.dialog_localization!.Find(text => text.id == row.key), tables.dialog_localization_ja_de!.Find(text => text.id == row.key));
        return [first?.en, first?.kr, second?.ja, second?.de];
    }

    static string[] MarkersIn(string? text) => [.. Marker().Matches(text ?? "").Select(match => match.Groups[1].Value)];

    [GeneratedRegex(@"\{([^}]*)\}")]
    private static partial Regex Marker();
}
