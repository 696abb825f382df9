using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// Remembers how the parts of a popup looked when it was built. When the popup returns to the pool, its parts are shown or hidden as at
/// first, and those that a tween still moves are put back. Texts, pictures and parts that were added later aren't restored.
/// </summary>
sealed class AsBuilt
{
    readonly record struct Part(SceneObject Thing, bool IsOn, Vector2 Place, float Rotation, Vector2 Scale, Color Color, float Alpha);

    readonly List<Part> parts = [];

    public AsBuilt(SceneObject popup)
    {
        foreach (var child in popup.Children) Note(child);
    }

    /// <summary>
    /// Closes the parts that were hidden when the popup was built. Called while the popup still runs, so that the parts get their usual
    /// callbacks.
    /// </summary>
    public void CloseWhatOpened()
    {
        foreach (var part in parts)
            if (!part.IsOn && part.Thing.IsAlive()) part.Thing.Active = false;
    }

    public void PutBack()
    {
        foreach (var (thing, isOn, place, rotation, scale, color, alpha) in parts)
        {
            if (!thing.IsAlive()) continue;
            thing.Active = isOn;
            if (!Tweens.AreOn(thing)) continue;
            Tweens.KillAll(thing);
            (thing.Rotation, thing.Scale) = (rotation, scale);
            if (thing is Rect rect) rect.AnchoredPosition = place;
            else thing.Position = new(place, thing.Z);
            if (thing is Visual visual) visual.Color = color;
            if (thing.Get<Group>() is { } group) group.Alpha = alpha;
        }
    }

    void Note(SceneObject thing)
    {
        var place = thing is Rect rect ? rect.AnchoredPosition : new(thing.X, thing.Y);
        parts.Add(new(thing, thing.Active, place, thing.Rotation, thing.Scale, (thing as Visual)?.Color ?? default, thing.Get<Group>()?.Alpha ?? 1));
        foreach (var child in thing.Children) Note(child);
    }
}
