using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>A button with a prop in one of its looks. The background shows the style that the look belongs to.</summary>
sealed class LookButton : Button
{
    const float Wide = 134, High = 176;

    readonly Image style = new() { Width = Wide - 8, Height = High - 8 };
    readonly Image prop = new() { Width = Wide - 14, Height = High - 26, KeepsAspect = true };
    readonly CheckBadge chosen = new(44) { Anchors = Anchors.TopRight, X = -10, Y = -10 };

    public LookButton(Action clicked) : base(null, Wide, High)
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
