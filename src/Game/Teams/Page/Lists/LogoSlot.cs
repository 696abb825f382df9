using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>A team logo to choose from. The chosen one shines and has a tick.</summary>
public sealed class LogoSlot : Button
{
    public const float Side = 124;

    readonly Image imgBg = new() { Size = new(100), KeepsAspect = true, Y = 2 };
    readonly CheckBadge check = new(42) { Anchors = Anchors.BottomRight, X = -12, Y = 14, Active = false };

    public LogoSlot() : base(Look.Cream, Side, Side) => Children.Add([imgBg, check]);

    /// <summary>The logo's index, from 0.</summary>
    public int idx { get; private set; }

    public void Init(int idx, string sprLogo)
    {
        this.idx = idx;
        imgBg.Show(sprLogo);
        SetCheck(false);
    }

    public void SetCheck(bool isCheck)
    {
        Skin = isCheck ? Look.Gold : Look.Cream;
        check.Active = isCheck;
        if (isCheck) imgBg.PunchScale(0.12f, 0.3f);
    }
}
