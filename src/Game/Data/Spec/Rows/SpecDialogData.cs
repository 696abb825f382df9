namespace Velmorra.Data;

/// <summary>A line of a story scene, a room interaction or the photo album.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecDialogData
{
    public int id;

    /// <summary>The episode.</summary>
    public int group_id;
    public int step;

    /// <summary>Number of the line's text in the dialog text tables.</summary>
    public int key;
    public string? text;
    public string? talker_name;
    public string? nickname;
    public string? show_charcter_name;
    public string? pos;

    /// <summary>For a choice: the question it answers.</summary>
    public int q_parent_id;

    /// <summary>For a line that follows a choice: that choice.</summary>
    public int a_parent_id;
    public string? sb_type;

    /// <summary>The prop that starts the scene when it is built; -1 for an episode's intro, 100 for its ending.</summary>
    public int prob_id;
    public string? background;
    public string? cha_anim;
    public int close_phone_desc;
    public string? dialog_type;

    /// <summary>For a line that plays before a prop is built: that prop. <see cref="AfterBuild"/> for lines that follow a build.</summary>
    public int pre_prob_id;

    public const int AfterBuild = -100;

    public DialogCharPos posType => Enum.Parse<DialogCharPos>(pos!);
    public SpeechType sbType => Enum.Parse<SpeechType>(sb_type!);
    public DialogType dialogType => Enum.Parse<DialogType>(dialog_type!);

    // Nothing in the game calls this yet.

    /// <summary>How the line's character moves. Only for lines that show a single character.</summary>
    public AnimationType chaAnim => Enum.Parse<AnimationType>(cha_anim!);
}
