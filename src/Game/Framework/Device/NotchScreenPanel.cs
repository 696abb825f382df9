using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Keeps a panel's top below the notch, or lets a hanging one reach as much further down.</summary>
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
