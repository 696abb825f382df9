using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>A large heart that is as full as the player's lives.</summary>
sealed class LifeHeart : Rect
{
    const float Side = 230;

    readonly Rect filled = new(Side, Side) { Anchors = Anchors.Bottom, Pivot = new(0.5f, 0), Components = { new ClipArea() } };
    readonly Label txtLife = new(Look.BigCount with { Size = 84 }) { Y = 10 };

    public LifeHeart() : base(Side, Side)
    {
        Children.Add(new Image("Icon_Life", Side, Side) { Effect = Effect.Grey, EffectAmount = 1, Alpha = 0.55f });
        Children.Add(filled);
        filled.Children.Add(new Image("Icon_Life", Side, Side) { Anchors = Anchors.Bottom, Pivot = new(0.5f, 0) });
        Children.Add(txtLife);
    }

    public void Show(int lives, int cap)
    {
        filled.Height = Side * Math.Clamp(lives / (float)Math.Max(1, cap), 0, 1);
        txtLife.Text = lives.ToString(CultureInfo.InvariantCulture);
    }
}
