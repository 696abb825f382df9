using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Moves a panel's upper or lower edge down by the height of the notch. Does nothing on very tall screens.</summary>
public sealed class NotchScreenPanel : Component
{
    public enum SupportNotchType { ReduceTop = 0, IncreaseBottom = 1 }

    public Rect? RT;
    public SupportNotchType supportNotchType;

    protected override void OnWake()
    {
        RT = Object as Rect;
        if (RT == null || UIManager.Instance.IsTerribleResolution()) return;
        float height = UIManager.Instance.GetNotchHeight();
        var margins = RT.Margins;
        RT.Margins = supportNotchType == SupportNotchType.ReduceTop
            ? margins with { Top = margins.Top + height }
            : margins with { Bottom = margins.Bottom - height };
    }
}
