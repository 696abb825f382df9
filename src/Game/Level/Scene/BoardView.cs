using Module_3Match;
using Velmorra.Engine;

namespace Velmorra.Level;

/// <summary>Brings the camera as near as the board allows, so that small boards don't get lost in the room.</summary>
public static class BoardView
{
    /// <summary>The space between the goals and the boosters, in screen units, and the frame around the cells.</summary>
    const float Width = 706, Height = 900, Frame = 30;

    /// <summary>The largest scale at which pieces are shown, however small the board is.</summary>
    const float Nearest = 1.32f;

    /// <summary>The number of screen units per unit of the board. The board is centred on the screen.</summary>
    public static float Zoom(Int2 cells) =>
        Math.Min(Nearest, Math.Min(Width / (cells.X * Global.SlotOffset + Frame), Height / (cells.Y * Global.SlotOffset + Frame)));

    public static void Fit(CameraAssistant cameras, Int2 cells)
    {
        cameras.originCameraSize = Screen.ReferenceHeight / 2 / Zoom(cells);
        cameras.SetCameraScale(Global.SlotOffset);
    }
}
