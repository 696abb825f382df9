using Velmorra.Data;

namespace Velmorra.Story;

/// <summary>A table with the lines of scenes. There is one for the story, one for things in a room, and one for the photo album.</summary>
/// <param name="Lines">Finds the lines of a scene by its episode and its number.</param>
/// <param name="Answers">Finds the answers to a question by its episode and its line.</param>
/// <param name="After">Finds the lines that follow an answer.</param>
/// <param name="Text">Finds a text by its key.</param>
sealed record SceneTable(
    Func<int, int, List<SpecDialogData>> Lines, Func<int, int, List<SpecDialogData>> Answers, Func<int, List<SpecDialogData>> After, Func<int, string> Text)
{
    static SpecDataManager Tables => SpecDataManager.Instance;

    public static readonly SceneTable Story = new(
        static (episode, scene) => Tables.GetDialogSpecList(episode, scene),
        static (episode, line) => Tables.GetDialogSelectSpecList(episode, line),
        static answer => Tables.GetDialogSelectSpec(answer),
        static key => Tables.GetLangValue(key));

    /// <summary>The scenes that play when something in a room is tapped.</summary>
    public static readonly SceneTable Things = new(
        static (episode, scene) => Tables.GetInterationSpecList(episode, scene),
        static (episode, line) => Tables.GetInterationSelectSpecList(episode, line),
        static answer => Tables.GetInterationSelectSpec(answer),
        static key => Tables.GetLangInterValue(key));

    /// <summary>The scenes of the photo album. Their texts are among those of the story.</summary>
    public static readonly SceneTable Album = new(
        static (episode, scene) => Tables.GetBtsSpecList(episode, scene),
        static (episode, line) => Tables.GetBtsSelectSpecList(episode, line),
        static answer => Tables.GetBtsSelectSpec(answer),
        Story.Text);
}
