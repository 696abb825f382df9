using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>
/// The lesson on a player's first visit: the list scrolls from the safe at its end to the first gifts, then three texts explain gifts, keys
/// and the pass.
/// </summary>
public sealed partial class PopupSeasonPass
{
    const float TapDelay = 0.1f, LookAtSafe = 0.5f;
    const int LastStep = 3;

    readonly Spotlight pnTutorial = new();
    int tutorialStep;
    float tapsFrom;
    bool isTap;

    /// <summary>Whether the lesson runs. Until it ends, the track can't be closed and opens no other popup.</summary>
    public bool isTutorial { get; private set; }

    IEnumerator<Wait> Teach()
    {
        dynamicContent.FocusSafe();
        yield return Wait.Seconds(LookAtSafe);
        yield return Wait.For(dynamicContent.ScrollTo(0, ScrollSeconds));
        dynamicContent.FocusItem(0);
        EndDisplay();
        SetTutorialStep(1);
    }

    void SetTutorialStep(int step)
    {
        tutorialStep = step;
        // A drag would scroll away the first row, at which the lesson points.
        scrollRect.Vertical = false;
        tapsFrom = Time.Now + TapDelay;
        var row = dynamicContent.RowOf(0)!;
        var (part, arrow, turn) = step switch
        {
            1 => (row.nomalCanvas, new Vector2(190, 0), 90),
            2 => (pnKeyGague, new Vector2(0, -100), 0),
            _ => (row.premiumCanvas, new Vector2(-190, 0), -90),
        };
        pnTutorial.Show(GetSortingOrder() + 1, part);
        pnTutorial.Point(part, arrow, turn);
        pnTutorial.Say($"Tutorial_VIPPass_{step}", -60, step switch { 1 => null, LastStep => "Tutorial_VIPPass_GoOn", _ => TutorialBox.GoOn });
    }

    /// <summary>Continues the lesson after each tap.</summary>
    void FollowTaps()
    {
        if (tutorialStep == 0) return;
        if (Pointer.WentDown()) isTap = Time.Now >= tapsFrom;
        if (!isTap || !Pointer.WentUp()) return;
        isTap = false;
        if (tutorialStep < LastStep)
        {
            SetTutorialStep(tutorialStep + 1);
            return;
        }
        EndTutorial();
        OfferPass();
    }

    void EndTutorial()
    {
        tutorialStep = 0;
        isTutorial = isTap = false;
        scrollRect.Vertical = true;
        pnTutorial.Hide(opensPopup: true);
    }
}
