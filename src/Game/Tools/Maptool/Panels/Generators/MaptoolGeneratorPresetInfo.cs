/*
 * Draws one block of the drop list as a button that selects it, with a smaller button that deletes
 * it. Both only pass this entry to the callbacks given at construction; the number and the cursor
 * change through Refresh.
 */
using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>
/// One of the blocks that the picked drop point drops first, numbered in the order in which they fall. New ones go behind the
/// selected one.
/// </summary>
public sealed class MaptoolGeneratorPresetInfo : Rect
{
    public const float Across = 72, Down = 92;

    readonly Label textCount = new(MaptoolLook.Text with { Align = TextAlign.Center }) { Width = 36, Height = 30, X = -18, Y = -31 };
    /// <summary>
    /// X counts from the centre: 72 / 2 - 2 = 34, so the bar lies at the right edge, where the next
    /// block goes.
    /// </summary>
    readonly Image cursor = new(Color.Hex(0xe03a48), 6, Down - 8) { X = Across / 2 - 2, Active = false };

    public MaptoolGeneratorPresetInfo(Block block, ObjectContainer container,
        Action<MaptoolGeneratorPresetInfo> onSelect, Action<MaptoolGeneratorPresetInfo> onDelete)
        : base(Across, Down)
    {
        BlockInfo = block;
        var icon = new MaptoolIcon(54) { Y = 16 };
        icon.ShowBlock(block, container);
        cursor.Components.Add(new MaptoolGeneratorPresetCursor { image = cursor });
        Children.Add(new Button(null, Across, Down) { Clicked = () => onSelect(this), Children = { icon, textCount } });
        Children.Add(new Button(null, 34, 34)
        {
            X = 17, Y = -31, Clicked = () => onDelete(this), Children = { new Image("Icon_Close", 26, 26) { Color = Color.Hex(0xe03a48) } },
        });
        Children.Add(cursor);
    }

    public Block BlockInfo { get; }

    /// <summary>
    /// The index counts from 0, so the first entry shows 1.
    /// </summary>
    public void Refresh(int index, bool isCurrent)
    {
        textCount.Text = (index + 1).ToString(CultureInfo.InvariantCulture);
        // Activating the cursor also starts its blinking, through OnEnable of its component.
        cursor.Active = isCurrent;
    }
}
