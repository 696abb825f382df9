using System.Diagnostics.CodeAnalysis;

namespace Velmorra.Engine;

/// <summary>Anything that can be destroyed while others still refer to it.</summary>
public abstract class EngineObject
{
    public bool IsDestroyed { get; internal set; }

    /// <summary>Whether the object will be destroyed at the end of this frame.</summary>
    internal bool IsDoomed { get; set; }

    /// <summary>The first tween on this object, which leads to the others.</summary>
    internal Animation.Tween? FirstTween;
}

public static class Alive
{
    /// <summary>False for null and for a destroyed object.</summary>
    public static bool IsAlive([NotNullWhen(true)] this EngineObject? thing) => thing is { IsDestroyed: false };

    /// <summary>The object, or null once it is destroyed: <c>popup.OrNone()?.Close()</c>.</summary>
    public static T? OrNone<T>(this T? thing) where T : EngineObject => thing is { IsDestroyed: false } ? thing : null;
}
