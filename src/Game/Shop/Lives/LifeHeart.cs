using System.Globalization;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>A large heart that fills up as far as the player has lives.</summary>
sealed class LifeHeart : Rect
{
    const float Side = 250, SurfaceHeight = 7, FillSeconds = 0.7f, Inside = 0.88f;

    /// <summary>
    /// Between these shares of its height the heart is filled if the player has some lives, but not all. A single life has to be seen at its
    /// narrow bottom, and a single missing one at its top.
    /// </summary>
    const float Lowest = 0.22f, Highest = 0.9f;

    readonly Image picture = new(Sprites.Large("Icon_Life", Side)) { Size = new(Side) };
    readonly Rect filled;
    readonly Rect surface = Cut(new(Sprites.Large("Icon_Life", Side))
    {
        Size = new(Side * Inside, Side), Effect = Effect.Solid, EffectAmount = 1, Color = Color.White, Alpha = 0.5f,
    });
    readonly Label txtLife = new(Look.BigCount with { Size = 92 }) { Y = 12 };

    public LifeHeart() : base(Side, Side)
    {
        Children.Add(new Image(Sprites.Large("Icon_Life", Side)) { Size = new(Side), Effect = Effect.Grey, EffectAmount = 1, Alpha = 0.55f });
        Children.Add(filled = Cut(picture));
        Children.Add(surface);
        Children.Add(txtLife);
    }

    public void Empty() => Fill(0);

    public void Show(int lives, int cap) =>
        Show("Icon_Life", lives.ToString(CultureInfo.InvariantCulture), Math.Clamp(lives / (float)Math.Max(1, cap), 0, 1));

    public void ShowUnlimited() => Show("Icon_LifeUnlimited", "", 1);

    void Show(string icon, string text, float part)
    {
        picture.Sprite = Sprites.Large(icon, Side);
        txtLife.Text = text;
        Tweens.KillAll(filled);
        float share = part is 0 or 1 ? part : float.Lerp(Lowest, Highest, part);
        Tweens.Value(() => filled.Height, Side * share, FillSeconds, Fill).On(filled).With(Ease.OutBack).Unscaled();
    }

    void Fill(float height)
    {
        filled.Height = height;
        surface.Active = height > SurfaceHeight && height < Side;
        surface.Y = height - Side / 2;
        surface.Children[0].Y = -height;
    }

    /// <summary>Clips a picture, so that only its lower part shows.</summary>
    static Rect Cut(Image picture)
    {
        (picture.Anchors, picture.Pivot) = (Anchors.Bottom, new(0.5f, 0));
        return new(Side, SurfaceHeight) { Anchors = Anchors.Bottom, Pivot = new(0.5f, 0), Components = { new ClipArea() }, Children = { picture } };
    }
}
