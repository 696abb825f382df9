using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>Shows how far the winning streak has come: the gift box that it brings, and up to three stars.</summary>
public sealed class ContinuousGiftUI : Rect
{
    const int Steps = 3;
    const float Light = 44;

    internal readonly Image boxImage = new("Gift1", 112, 112) { X = -150, KeepsAspect = true };
    readonly Image[] gaugeImages = [.. Enumerable.Range(0, Steps).Select(i =>
        new Image("Icon_Star", Light, Light) { X = -40 + i * 62, Y = -8, KeepsAspect = true })];
    readonly Label giftLevelText = new(Look.Count with { Size = 24 }) { X = 158, Y = -8 };

    public ContinuousGiftUI() : base(440, 112)
    {
        Name = "Gift";
        Children.Add(new Panel(Look.Groove, 290, 60) { X = 62, Y = -8, CatchesTouches = false });
        foreach (var light in gaugeImages)
        {
            Children.Add(new Image("Icon_StarEmpty", Light, Light) { X = light.X, Y = light.Y, KeepsAspect = true });
            Children.Add(light);
        }
        Children.Add(boxImage);
        Children.Add(giftLevelText);
    }

    public void UpdateState()
    {
        int step = PlayerDataManager.GetPobbleGiftStep();
        Active = PlayerDataManager.Level >= OptionDataManager.PobbleGiftStartLevel;
        boxImage.Show(Picture(step));
        for (int i = 0; i < gaugeImages.Length; i++) gaugeImages[i].Active = step > i;
        giftLevelText.Text = string.Create(CultureInfo.InvariantCulture, $"{step}/{Steps}");
    }

    /// <summary>The sprite of the gift box for a step of the streak. Before the first win it is the first box, as a promise.</summary>
    public static string Picture(int step) => $"Gift{Math.Clamp(step, 1, Steps)}";
}
