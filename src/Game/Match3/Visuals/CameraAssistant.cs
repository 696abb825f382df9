using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Module_3Match;

/// <summary>Fits the board's cameras to the screen.</summary>
public sealed class CameraAssistant : Component, IStart
{
    public Camera MainCam = null!;
    public Camera UICam = null!;
    public List<Camera> subCams = [];
    public Vector2 standardScreenSize = new(Screen.ReferenceWidth, Screen.ReferenceHeight);

    /// <summary>The part of the view, 0 to 1, in which missiles try to stay. Beyond it lie the displays of the level.</summary>
    public Vector2 gameViewRectX = new(0, 1), gameViewRectY = new(0.12f, 0.9f);
    public float originCameraSize;

    public void Start() => SetCameraScale(Global.SlotOffset);

    /// <summary>Sets how much of the board the cameras show: more on a narrow screen, so that the designed width fits.</summary>
    public void SetCameraScale(int slotOffset)
    {
        if (originCameraSize <= 0) originCameraSize = MainCam.ViewSize;
        float aspect = Math.Max(1, standardScreenSize.X / standardScreenSize.Y / (Screen.Width / Screen.Height));
        MainCam.ViewSize = originCameraSize * aspect * (Global.SlotOffset / slotOffset);
        foreach (var camera in subCams) camera.ViewSize = MainCam.ViewSize;
    }

    public bool IsPointVisible(Vector3 point)
    {
        var view = MainCam.WorldToViewport(new(point.X, point.Y));
        return view.X >= gameViewRectX.X && view.X <= gameViewRectX.Y && view.Y >= gameViewRectY.X && view.Y <= gameViewRectY.Y;
    }

    /// <summary>The place on the board that an element of the interface covers.</summary>
    public Vector3 ToBoard(SceneObject element) => new(MainCam.ScreenToWorld(UICam.WorldToScreen(element.World.Translation)), 0);
}
