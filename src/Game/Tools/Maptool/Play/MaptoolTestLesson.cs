using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Module_3Match;

/// <summary>The taught moves, with the words that the game says.</summary>
sealed class MaptoolTestLesson : TutorialAssistant
{
    const float Lowest = 102, Highest = 1010;

    public readonly TutorialBox words = new() { Anchors = Anchors.Bottom, Active = false };

    public override void Show()
    {
        base.Show();
        if (CurrentTutorial is not { text: { } text } step) return;
        words.Init("Tutorial_" + text);
        words.AnchoredPosition = new(0, float.Lerp(Lowest, Highest, Math.Clamp(step.yAnchor, 0, 1)));
        words.Active = true;
    }

    public override void Hide()
    {
        words.Active = false;
        base.Hide();
    }
}
