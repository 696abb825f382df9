/*
 * Shows one kind of cell as a row, with its picture on the left and two lines of text on the
 * right. A click only hands the kind to the callback given to the constructor. The row does not
 * mark itself as picked: the palette does that through SetSelect, so that the other rows lose
 * their mark in the same pass.
 */
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>A button that picks a kind of cell, with its name and what it is for.</summary>
public sealed class MaptoolSlotSelect : Button
{
    const float RowHeight = 88, IconRoom = 92;

    readonly ObjectContainer container;
    readonly Image imageSlot = new() { Anchors = Anchors.Left, X = IconRoom / 2 };
    readonly Image imageSelect = new("Maptool_Picked", RowHeight, RowHeight) { Anchors = Anchors.Left, X = IconRoom / 2, Active = false };

    public MaptoolSlotSelect(Slot info, ObjectContainer container, Action<Slot> onClick, float width) : base(null, width, RowHeight)
    {
        (SlotInfo, this.container) = (info, container);
        Clicked = () => onClick(info);
        Children.Add(imageSlot);
        Children.Add(imageSelect);
        Children.Add(Line(MaptoolLook.Heading, $"{BlockWords.NameOf(info)}   {info.SlotID}", 17));
        Children.Add(Line(MaptoolLook.Note, Use(info), -17));
        Refresh();

        // At a width of 700 a line is 700 - 92 - 16 = 592 wide; moving it left by half of that,
        // 296, lets it end at the button's right edge.
        Label Line(Velmorra.Engine.Graphics.TextStyle style, string text, float y) =>
            new(style, text) { Width = width - IconRoom - 16, Height = 36, Anchors = Anchors.Right, X = -(width - IconRoom - 16) / 2, Y = y };
    }

    public Slot SlotInfo { get; }

    public void Refresh()
    {
        imageSlot.Sprite = container.GetVisual(SlotInfo)?.commonIcon;
        imageSlot.UseNativeSize();
    }

    /// <summary>
    /// Null matches no row and so takes the mark off.
    /// </summary>
    public void SetSelect(Slot? selectedSlot) => imageSelect.Active = selectedSlot == SlotInfo;

    static string Use(Slot kind) => kind switch
    {
        Slot_Transparent => "A hole. Blocks fall through it.",
        Slot_SpecialArea => "Holds blocks, and shows what its source drops.",
        _ => "Holds blocks.",
    };
}
