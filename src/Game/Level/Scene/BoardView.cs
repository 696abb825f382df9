using Module_3Match;
using Velmorra.Engine;

namespace Velmorra.Level;

/// <summary>Brings the camera as near as the board allows, so that small boards don't get lost in the room.</summary>
static class BoardView
{
    /// <summary>The room between the goals and the boosters, in screen units, and the frame around the cells.</summary>
    const float Width = 706, Height = 900, Frame = 30;

    /// <summary>Pieces never get larger than this.</summary>
    const float Nearest = 1.32f;

    public static void Fit(CameraAssistant cameras, Int2 cells)
    {
        float zoom = Math.Min(Width / (cells.X * Global.SlotOffset + Frame), Height / (cells.Y * Global.SlotOffset + Frame));
        cameras.originCameraSize = Screen.ReferenceHeight / 2 / Math.Min(zoom, Nearest);
        cameras.SetCameraScale(Global.SlotOffset);
    }
}
