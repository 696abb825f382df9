using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>The taught moves with the girl's words beside them.</summary>
sealed class LevelTutorial : TutorialAssistant
{
    /// <summary>At the lowest she covers the boosters, which wait until the lesson is over.</summary>
    const float Lowest = 102, Highest = 1010;

    readonly Label goOn = new(Look.Small with { Size = 20, Fill = Color.Hex(0xb0703a) }) { Term = "Tutorial_GoOn", X = 245, Y = -48 };
    TutorialBox bubble = null!;

    /// <summary>Where she speaks; hidden until a step has something to say.</summary>
    public Rect Build() => bubble = new() { Anchors = Anchors.Bottom, Active = false, Children = { goOn } };

    public override void Show() => Run(ShowOnceOpen());

    /// <summary>The first step waits until the board has come to rest.</summary>
    IEnumerator<Wait> ShowOnceOpen()
    {
        var taught = CurrentTutorial;
        yield return Wait.Until(() => InGameManager.Instance.SwapAssistant?.isBoardInitialized == true);
        if (taught == CurrentTutorial) Teach();
    }

    void Teach()
    {
        base.Show();
        if (CurrentTutorial is not { text: { } text } step) return;
        bubble.Init("Tutorial_" + text);
        goOn.Active = step.type == TutorialInfo.MoveType.X;
        bubble.AnchoredPosition = new(0, float.Lerp(Lowest, Highest, Math.Clamp(step.yAnchor, 0, 1)));
        bubble.Active = true;
        bubble.PopIn(0.6f, 0.3f);
    }

    /// <summary>A touch beside the taught cells: she says it once more.</summary>
    public void OnTouched(SlotObject slot)
    {
        if (!bubble.Active || slots.Count == 0 || slots.Contains(slot)) return;
        bubble.PopIn(1.08f, 0.4f);
    }

    public override void Hide()
    {
        bubble.Active = false;
        base.Hide();
    }
}
