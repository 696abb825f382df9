using System.Numerics;

namespace Velmorra.Engine.Drawing;

/// <summary>Shows the layers of its mask. Cameras of lower depth are drawn first.</summary>
public class Camera : SceneObject
{
    internal static readonly List<Camera> Running = [];

    /// <summary>Half the height of what it sees, in world units.</summary>
    public float ViewSize { get; set => Picture.Set(ref field, value); } = Screen.ReferenceHeight / 2;

    public float Depth { get; set { field = value; Sort(); } }

    public int LayerMask { get; set => Picture.Set(ref field, value); } = Layers.All;

    /// <summary>The running camera of the lowest depth that shows a layer.</summary>
    public static Camera? For(int layer)
    {
        foreach (var camera in Running)
            if ((camera.LayerMask & 1 << layer) != 0) return camera;
        return null;
    }

    /// <summary>From the world to the virtual screen.</summary>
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

    /// <summary>0..1 over the screen, from the lower left.</summary>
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
