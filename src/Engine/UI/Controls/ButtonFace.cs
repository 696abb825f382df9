/*
 * Creates a button's label and icon as its children on first use, and lays them out by their
 * margins. Show runs after a change of the button's state, skin or size, and ends in PlaceIcon.
 * The label also calls PlaceIcon when its text or style changes, since the icon's place depends on
 * the text's width.
 */
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.UI;

/// <summary>The text and the picture on a button, which move down with it when it is pressed.</summary>
sealed class ButtonFace(Button button)
{
    const float Side = 14, Foot = 12, Head = 6, Gap = 8;

    Label? label;
    Image? icon;
    Skin? dressed;

    public Label Label
    {
        get
        {
            if (label != null) return label;
            button.Children.Add(label = new(button.Skin?.Text ?? Look.Body) { Name = "Text", Anchors = Anchors.Fill, Reshaped = PlaceIcon });
            Show();
            return label;
        }
    }

    public Image Icon
    {
        get
        {
            if (icon == null) button.Children.Add(icon = new() { Name = "Icon", KeepsAspect = true, Anchors = Anchors.Fill });
            return icon;
        }
    }

    public void ShowIcon(string name)
    {
        Icon.Show(name);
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
            // Only a change of skin sets the style, so a style given to the label outlasts
            // presses.
            if (button.Shown is { } look && look != dressed) label.Style = (dressed = look).Text;
            // What the foot loses the head gains, so a press moves the text without resizing it.
            label.Margins = new(icon == null ? Side : Side + room, Foot - down, Side, Head + down);
        }
        if (icon == null) return;
        PlaceIcon();
        icon.Effect = button.Interactable ? Effect.None : Effect.Grey;
        icon.EffectAmount = 1;
    }

    /// <summary>Places the icon right before the text, however long that is. Without a text, the icon stands in the middle.</summary>
    void PlaceIcon()
    {
        if (icon == null || button.Skin == null) return;
        float down = button.IsPressed ? Skin.PressDepth : 0, inset = button.Height * 0.06f;
        float room = button.Height - Foot - Head, left = Side, right = Side;
        if (label != null)
        {
            // The text's left edge, with icon and text centred as a pair: width 220, room 66 and
            // text 80 give 103. The icon then spans 39.08 to 95, as wide as it is high.
            float text = (button.Width + room - label.TextSize.X) / 2;
            (left, right) = (text - Gap - room + 2 * inset, button.Width - text + Gap);
        }
        icon.Margins = new(left, Foot + inset - down, right, Head + inset + down);
    }
}
