using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>A prop in one of its looks, on a patch of the style that it belongs to.</summary>
sealed class LookButton : Button
{
    const float Side = 132;

    readonly Image style = new() { Width = Side - 8, Height = Side - 8 };
    readonly Image prop = new() { Width = Side - 18, Height = Side - 18, KeepsAspect = true };
    readonly CheckBadge chosen = new(44) { Anchors = Anchors.TopRight, X = -10, Y = -10 };

    public LookButton(Action clicked) : base(null, Side, Side)
    {
        Clicked = clicked;
        Children.Add(style);
        Children.Add(prop);
        Children.Add(chosen);
    }

    public bool IsChosen { set => chosen.Active = value; }

    public void Show(int color, Sprite picture)
    {
        style.Show(MNRes.GetBuildColor(color));
        prop.Sprite = picture;
    }
}
