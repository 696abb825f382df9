using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;

namespace Velmorra.Framework;

/// <summary>Sends pooled effects along paths over the screen.</summary>
public sealed class EffectManager : SceneSingleton<EffectManager>
{
    readonly Dictionary<SceneObject, Engine.Routine> flights = [];

    /// <summary>The parent of new effects. While there is none, they stand at the top of the active scene.</summary>
    public SceneObject? effectParent { get => field.OrNone(); set; }

    /// <summary>
    /// The cameras through which the player sees effects above the popups, and below them. By default they are the scene's own cameras.
    /// </summary>
    public Camera? effectCamera_OnPopup { get => field.OrNone() ?? Camera.For(Layers.PopupEffects); set; }
    public Camera? effectCamera_UnderPopup { get => field.OrNone() ?? Camera.For(Layers.Flights) ?? Camera.For(Layers.Default); set; }

    /// <summary>
    /// Sends an effect along a path, whose points run from 0 to 1 over the screen. It appears after the
    /// delay, and returns to the pool by itself.
    /// </summary>
    public SceneObject PlayEffect(Template effectObject, Vector3[] effectPath, float duration, float delay, float destroyDelay,
        Ease easeType, Action? callback, bool isOnPopup)
    {
        var effect = ObjectGenerator.Instance.GenerateObject(effectObject, effectParent)!;
        flights[effect] = Run(Fly(effect, effectPath, duration, delay, destroyDelay, easeType, callback, isOnPopup));
        return effect;
    }

    public T? PlayEffect<T>(Template effectObject, Vector3[] effectPath, float duration, float delay, float destroyDelay,
        Ease easeType, Action? callback, bool isOnPopup) where T : class =>
        PlayEffect(effectObject, effectPath, duration, delay, destroyDelay, easeType, callback, isOnPopup).Get<T>();

    IEnumerator<Wait> Fly(SceneObject effect, Vector3[] path, float duration, float delay, float destroyDelay,
        Ease ease, Action? callback, bool isOnPopup)
    {
        effect.Active = false;
        yield return Wait.Seconds(delay);
        effect.Active = true;
        var points = WorldPoints(path, isOnPopup ? effectCamera_OnPopup : effectCamera_UnderPopup);
        effect.WorldPosition = points[0];
        if (points.Length > 1) yield return Wait.For(effect.PathTo(points.AsSpan(1), duration).With(ease));
        else yield return Wait.Seconds(duration);
        callback?.Invoke();
        yield return Wait.Seconds(destroyDelay);
        flights.Remove(effect);
        ObjectGenerator.Instance.UnActiveObject(effect);
    }

    protected override void OnWake()
    {
        base.OnWake();
        ObjectGenerator.Instance.Returned += CutShort;
    }

    protected override void OnDestroy()
    {
        if (ObjectGenerator.IsLive) ObjectGenerator.Instance.Returned -= CutShort;
        foreach (var effect in flights.Keys) Tweens.KillAll(effect);
        base.OnDestroy();
    }

    /// <summary>
    /// Ends the flight of an effect that was returned to the pool early, as by a scene change. Otherwise it would fly on when it is used
    /// again.
    /// </summary>
    void CutShort(SceneObject effect)
    {
        if (!flights.Remove(effect, out var flight)) return;
        flight.Stop();
        Tweens.KillAll(effect);
    }

    Vector3[] WorldPoints(Vector3[] path, Camera? camera)
    {
        float z = effectParent?.WorldZ ?? 0;
        return Array.ConvertAll(path, point => new Vector3(camera?.ViewportToWorld(new(point.X, point.Y)) ?? Vector2.Zero, z));
    }
}
