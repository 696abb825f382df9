using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>The text and the picture on a button, which go down with it.</summary>
sealed class ButtonFace(Button button)
{
    const float Side = 14, Foot = 12, Head = 6;

    /// <summary>On a broad button the picture stands nearer to the text.</summary>
    const float IconShare = 0.45f;

    Label? label;
    Image? icon;

    public Label Label
    {
        get
        {
            if (label != null) return label;
            button.Children.Add(label = new(button.Skin?.Text ?? Look.Body) { Name = "Text", Anchors = Anchors.Fill });
            Show();
            return label;
        }
    }

    public void ShowIcon(string name)
    {
        if (icon == null) button.Children.Add(icon = new() { Name = "Icon", KeepsAspect = true, Anchors = Anchors.Fill });
        icon.Show(name);
        Show();
    }

    public void Show()
    {
        if (button.Skin == null)
        {
            if (icon != null) icon.Margins = default;
            return;
        }
        float down = button.IsPressed ? Skin.PressDepth : 0;
        float room = button.Height - Foot - Head;
        if (label != null)
        {
            if (button.Shown is { } look) label.Style = look.Text;
            label.Margins = new(icon == null ? Side : Side + room, Foot - down, Side, Head + down);
        }
        if (icon == null) return;
        float inset = button.Height * 0.06f;
        float right = label == null ? Side : button.Width - Math.Max(Side + room, button.Width * IconShare);
        icon.Margins = new(Side, Foot + inset - down, right, Head + inset + down);
        icon.Effect = button.Interactable ? Effect.None : Effect.Grey;
        icon.EffectAmount = 1;
    }
}
