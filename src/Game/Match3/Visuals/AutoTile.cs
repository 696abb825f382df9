using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>
/// The board's background: one picture, painted from a few tiles, with outlines wherever a side is
/// open. A mask of the playable cells hides what falls in from above.
/// </summary>
public sealed partial class AutoTile : Component
{
    public enum Type
    {
        UL_Outline, U_Outline, UR_Outline, L_Outline, R_Outline, DL_Outline, D_Outline, DR_Outline,
        Center, UR_Connect, UL_Connect, DR_Connect, DL_Connect,
    }

    const int Looks = 3;

    /// <summary>
    /// Pixels painted for each board unit, enough for a board that is shown enlarged. The steps give every tile whole pixels, so
    /// that the parts of the rim meet.
    /// </summary>
    static float Detail => MathF.Ceiling(Screen.Density * 1.15f * 4) / 4;

    int spriteIdx;
    Int2 size;
    PixelPicture? tex;
    SpriteRenderer? background;

    /// <summary>Makes the background of a board. The index chooses one of three looks, by the difficulty of the level.</summary>
    public void Initialize(Int2 size, int idx)
    {
        this.size = size;
        spriteIdx = Math.Clamp(idx, 0, Looks - 1);
        background = new SpriteRenderer { Name = "BGSprite", X = -Global.SlotOffset, Y = -Global.SlotOffset, SortingOrder = -1000 };
        Object.Children.Add(background);
        var playable = BoardManager.Instance.slotList.FindAll(slot => !slot.info.IsTransparent);
        Object.Children.Add(new CellMask(playable.ConvertAll(slot => slot.Object.Position)));
        Paint();
    }

    protected override void OnEnable() => Screen.DensityChanged += Paint;
    protected override void OnDisable() => Screen.DensityChanged -= Paint;

    protected override void OnDestroy() => tex?.Dispose();

    void Paint()
    {
        if (background == null || !Picture.IsOn) return;
        tex?.Dispose();
        tex = new(Pixels((size.X + 2) * Global.SlotOffset), Pixels((size.Y + 2) * Global.SlotOffset), Detail);
        var slots = BoardManager.Instance.slotList;
        var states = slots.ConvertAll(GetDirectionState);
        for (int i = 0; i < slots.Count; i++)
        {
            if (slots[i].info.IsTransparent) continue;
            DrawOutline(slots[i].index, states[i]);
            DrawCenterSprite(slots[i].index);
        }
        for (int i = 0; i < slots.Count; i++)
            if (!slots[i].info.IsTransparent) DrawConnectedOutline(slots[i].index, states[i]);
        tex.Apply();
        background.Sprite = tex.Whole("Board");
    }

    /// <summary>The directions in which no playable cell lies. None for a cell that isn't playable itself.</summary>
    internal static Direction GetDirectionState(SlotObject slot)
    {
        var open = Direction.None;
        if (slot.info.IsTransparent) return open;
        foreach (var way in Directions.All)
            if (slot.connectedSlots[way] is not { info.IsTransparent: false }) open |= way;
        return open;
    }

    static int Pixels(float units) => (int)MathF.Round(units * Detail);
}

/// <summary>A mask of the playable cells: pieces are seen only inside it.</summary>
sealed class CellMask : Visual
{
    readonly List<Vector3> cells;

    public CellMask(List<Vector3> cells)
    {
        this.cells = cells;
        Mask = MaskUse.Write;
        Name = "Mask";
    }

    protected override void Draw(Painter painter)
    {
        var cell = new Vector2(Global.SlotOffset);
        foreach (var place in cells) painter.Sprite(Solid.Sprite, new Vector2(place.X, place.Y) - cell / 2, cell);
    }
}
