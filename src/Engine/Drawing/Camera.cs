using System.Numerics;

namespace Velmorra.Engine.Drawing;

/// <summary>Shows the objects whose layers are in its mask. Cameras with a lower depth are drawn first.</summary>
public class Camera : SceneObject
{
    internal static readonly List<Camera> Running = [];

    /// <summary>Half the height of the area that the camera shows, in world units.</summary>
    public float ViewSize { get; set => Picture.Set(ref field, value); } = Screen.ReferenceHeight / 2;

    public float Depth { get; set { field = value; Sort(); } }

    public int LayerMask { get; set => Picture.Set(ref field, value); } = Layers.All;

    /// <summary>The camera that shows a layer. If there are several, the one with the lowest depth. Null if there is none.</summary>
    public static Camera? For(int layer)
    {
        foreach (var camera in Running)
            if ((camera.LayerMask & 1 << layer) != 0) return camera;
        return null;
    }

    /// <summary>Converts positions in the world to positions on the screen.</summary>
    public Matrix3x2 View
    {
        get
        {
            var toScreen = Matrix3x2.CreateScale(Screen.Height / (2 * ViewSize)) * Matrix3x2.CreateTranslation(Screen.Size / 2);
            return Matrix3x2.CreateTranslation(-World.Translation) * Matrix3x2.CreateRotation(-float.DegreesToRadians(WorldRotation)) * toScreen;
        }
    }

    public Vector2 WorldToScreen(Vector2 place) => Vector2.Transform(place, View);

    public Vector2 ScreenToWorld(Vector2 place) =>
        Matrix3x2.Invert(View, out var inverse) ? Vector2.Transform(place, inverse) : Vector2.Zero;

    /// <summary>
    /// Converts a position in the world to a share of the screen: (0, 0) is the lower left corner, (1, 1) the upper right one.
    /// </summary>
    public Vector2 WorldToViewport(Vector2 place) => WorldToScreen(place) / Screen.Size;
    public Vector2 ViewportToWorld(Vector2 place) => ScreenToWorld(place * Screen.Size);

    protected override void OnRunningChanged()
    {
        if (IsRunning) Running.Add(this);
        else Running.Remove(this);
        Sort();
    }

    static void Sort()
    {
        for (int i = 1; i < Running.Count; i++)
            for (int j = i; j > 0 && Running[j].Depth < Running[j - 1].Depth; j--)
                (Running[j], Running[j - 1]) = (Running[j - 1], Running[j]);
        Picture.Changed();
    }
}
