using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Module_3Match;

/// <summary>Teaches the level's lesson during a test play, with the messages that the game shows.</summary>
sealed class MaptoolTestLesson : TutorialAssistant
{
    public readonly TutorialBox words = new() { Anchors = Anchors.Bottom, Active = false };

    public override void Initialize(List<TutorialInfo> infos)
    {
        words.Active = false;
        base.Initialize(infos);
    }

    public override void Show()
    {
        base.Show();
        if (CurrentTutorial is { text: { } text } step) words.Teach(text, step.yAnchor);
    }

    public override void Hide()
    {
        words.Active = false;
        base.Hide();
    }
}
