using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// The picture of the current frame. It is only drawn again when something visible has changed, and
/// only sorted again when objects have come, gone or changed their order.
/// </summary>
public static class Picture
{
    static readonly DrawOrder order = new();
    static readonly Painter painter = new();
    static bool orderStale = true, stale = true;
    static int drawing;

    public static DrawList List => painter.List;

    /// <summary>What the window shows outside the screen. Drawn together with <see cref="List"/>.</summary>
    public static DrawList Surround => painter.Surround.List;

    /// <summary>
    /// What flies beyond the screen, such as the sparks of an explosion. It is drawn over <see cref="Surround"/>, which seldom changes.
    /// </summary>
    public static DrawList Flights => painter.Surround.Flights;

    /// <summary>The distance from the screen at which <see cref="Flights"/> have faded out, in units.</summary>
    public static float FlightReach => painter.Surround.Reach;

    /// <summary>Has the picture drawn again, because something visible has changed.</summary>
    public static void Changed() => stale = true;

    /// <summary>Sets a field of something visible. If the value is new, the picture is drawn again.</summary>
    public static void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    /// <summary>Has everything sorted and drawn again, because objects have come, gone or changed their order.</summary>
    public static void OrderChanged() => orderStale = true;

    /// <summary>False for simulations that nobody watches: their frames skip the drawing.</summary>
    public static bool IsOn { get; set; } = true;

    /// <summary>All objects that can be drawn, from back to front.</summary>
    internal static ReadOnlySpan<DrawOrder.Item> Items
    {
        get
        {
            if (orderStale)
            {
                order.Rebuild(Scenes.Active, Scenes.Persistent);
                orderStale = false;
                stale = true;
            }
            return order.Items;
        }
    }

    internal static void Draw()
    {
        if (!IsOn || !(stale || orderStale)) return;
        var items = Items;
        stale = false;
        List.Clear();
        painter.Surround.Clear();
        bool masked = false;
        if (Camera.Running.Count == 0) DrawView(null, Layers.All, CentredView, items, ref masked);
        foreach (var camera in Camera.Running) DrawView(camera, camera.LayerMask, camera.View, items, ref masked);
        DrawView(null, 1 << Layers.Screen, Matrix3x2.Identity, items, ref masked);
    }

    /// <summary>
    /// Draws an object with its children, as the camera of its layer sees them. Returns two new lists:
    /// one for the screen and one for the window around it.
    /// </summary>
    internal static (DrawList Picture, DrawList Surround) DrawAlone(SceneObject part)
    {
        var camera = Camera.For(part.Layer);
        var artist = new Painter();
        artist.Begin(camera?.View ?? CentredView);
        drawing++;
        foreach (ref readonly var item in Items)
            if (item.Visual.Visible && IsBelow(item.Visual, part)) Draw(item, camera, artist);
        return (artist.List, artist.Surround.List);
    }

    static bool IsBelow(SceneObject thing, SceneObject top)
    {
        for (var at = thing; at != null; at = at.Parent)
            if (at == top) return true;
        return false;
    }

    /// <summary>The view where there is no camera: the world's origin lies in the middle of the screen.</summary>
    internal static Matrix3x2 CentredView => Matrix3x2.CreateTranslation(Screen.Size / 2);

    static void DrawView(Camera? camera, int layers, in Matrix3x2 view, ReadOnlySpan<DrawOrder.Item> items, ref bool masked)
    {
        drawing++;
        painter.Begin(view);
        bool hasMask = false;
        foreach (var item in items) hasMask |= item.Visual.Mask == MaskUse.Write && (layers & 1 << item.Visual.Layer) != 0;
        if (hasMask && masked) painter.EraseMask();
        masked |= hasMask;
        if (hasMask) DrawItems(camera, layers, items, masks: true);
        DrawItems(camera, layers, items, masks: false);
    }

    static void DrawItems(Camera? camera, int layers, ReadOnlySpan<DrawOrder.Item> items, bool masks)
    {
        foreach (ref readonly var item in items)
        {
            var visual = item.Visual;
            if ((layers & 1 << visual.Layer) != 0 && visual.Visible && visual.Mask == MaskUse.Write == masks) Draw(item, camera, painter);
        }
    }

    static void Draw(in DrawOrder.Item item, Camera? camera, Painter painter)
    {
        float alpha = 1;
        ClipRect? clip = null;
        item.Scope?.Resolve(drawing, camera, out alpha, out clip);
        if (alpha * item.Visual.Color.A <= 0 || clip is { Width: 0 } or { Height: 0 }) return;
        int first = painter.List.VertexCount;
        if (Screen.Margin == default)
        {
            painter.Aim(item.Visual, alpha, clip);
            item.Visual.Draw(painter);
        }
        else
        {
            int index = painter.List.IndexCount, around = painter.Surround.List.IndexCount;
            painter.Aim(item.Visual, alpha, clip, item.Scope?.Outlook is { Reach: > 0 } outlook ? outlook : item.Visual.Outlook);
            item.Visual.Draw(painter);
            painter.ShowBeyond(first, index, goesOn: painter.Surround.List.IndexCount > around);
        }
        if (item.Visual.HasPlaces && Matrix3x2.Invert(painter.ToScreen, out var toGraphic)) painter.List.AddPlaces(first, toGraphic);
    }

    internal static void Reset()
    {
        orderStale = stale = true;
        drawing = 0;
        IsOn = true;
        order.Clear();
        List.Clear();
        painter.Surround.Clear();
    }
}
