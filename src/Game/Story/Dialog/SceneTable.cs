using Velmorra.Data;

namespace Velmorra.Story;

/// <summary>Where a scene has its lines from.</summary>
/// <param name="Lines">Of a scene, by its episode and its number.</param>
/// <param name="Answers">To a question, by its episode and its line.</param>
/// <param name="After">What follows an answer.</param>
/// <param name="Text">By its key.</param>
sealed record SceneTable(
    Func<int, int, List<SpecDialogData>> Lines, Func<int, int, List<SpecDialogData>> Answers, Func<int, List<SpecDialogData>> After, Func<int, string> Text)
{
    static SpecDataManager Tables => SpecDataManager.Instance;

    public static readonly SceneTable Story = new(
        static (episode, scene) => Tables.GetDialogSpecList(episode, scene),
        static (episode, line) => Tables.GetDialogSelectSpecList(episode, line),
        static answer => Tables.GetDialogSelectSpec(answer),
        static key => Tables.GetLangValue(key));

    /// <summary>Things in a room that talk.</summary>
    public static readonly SceneTable Things = new(
        static (episode, scene) => Tables.GetInterationSpecList(episode, scene),
        static (episode, line) => Tables.GetInterationSelectSpecList(episode, line),
        static answer => Tables.GetInterationSelectSpec(answer),
        static key => Tables.GetLangInterValue(key));

    /// <summary>Its scenes say what stands among the story's texts.</summary>
    public static readonly SceneTable Album = new(
        static (episode, scene) => Tables.GetBtsSpecList(episode, scene),
        static (episode, line) => Tables.GetBtsSelectSpecList(episode, line),
        static answer => Tables.GetBtsSelectSpec(answer),
        Story.Text);
}
