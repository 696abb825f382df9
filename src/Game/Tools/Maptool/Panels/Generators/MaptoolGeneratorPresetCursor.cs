using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The cursor in the list of first drops, where the next block is added. It blinks while it is shown.</summary>
public sealed class MaptoolGeneratorPresetCursor : Component
{
    const float Interval = 0.5f;

    public required Image image;

    protected override void OnEnable() => Run(Blink());

    IEnumerator<Wait> Blink()
    {
        while (true)
        {
            image.Visible = !image.Visible;
            yield return Wait.UnscaledSeconds(Interval);
        }
    }
}
