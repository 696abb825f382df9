using System.Runtime.CompilerServices;

namespace Velmorra.Engine;

/// <summary>
/// Behaviour on a scene object. Override the life-cycle hooks; implement <see cref="IStart"/>, <see cref="IUpdate"/>,
/// <see cref="IFixedUpdate"/> or <see cref="ILateUpdate"/> to take part in the frame.
/// </summary>
public abstract class Component : EngineObject
{
    [InlineArray(HookPasses.Count)]
    internal struct HookSlots { int first; }

    internal HookSlots HookIndex;
    internal List<Routine>? Routines;
    bool isOn = true;

    protected Component()
    {
        for (int i = 0; i < HookPasses.Count; i++) HookIndex[i] = -1;
    }

    /// <summary>The object this component sits on. Set before any hook runs.</summary>
    public SceneObject Object { get; internal set; } = null!;

    public SceneObject? Parent => Object.Parent;

    /// <summary>The component's own switch. It acts only while the object is active too.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            if (Object is { IsRunning: true }) Refresh();
        }
    }

    /// <summary>Woken, switched on, and on an object that is active in a scene.</summary>
    public bool IsActive { get; private set; }
    internal bool HasWoken { get; private set; }
    internal bool HasStarted { get; set; }

    /// <summary>Called once, when the component is first on an active object in a scene, even if the component itself is off.</summary>
    protected virtual void OnWake() { }
    /// <summary>Called each time the component becomes active.</summary>
    protected virtual void OnEnable() { }
    protected virtual void OnDisable() { }
    /// <summary>Called after the last <see cref="OnDisable"/>, but only if the component has ever woken.</summary>
    protected virtual void OnDestroy() { }

    /// <summary>
    /// Starts a routine, which runs to its first wait before this call returns. The routine is stopped when the object
    /// becomes inactive, but not when only this component is switched off.
    /// </summary>
    public Routine Run(IEnumerator<Wait> steps) => RoutineRunner.Start(this, steps);

    public void StopRoutines() => RoutineRunner.StopAll(this);

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Destroys only this component, at the end of the frame or after a delay in seconds of game time.</summary>
    public void Destroy(float delay = 0) => Destroyer.Add(this, delay);

    internal void Wake()
    {
        if (HasWoken || IsDestroyed || !Object.IsRunning) return;
        HasWoken = true;
        Guard(static c => c.OnWake());
    }

    /// <summary>Updates <see cref="IsActive"/> after the component or its object was switched on or off.</summary>
    internal void Refresh()
    {
        bool active = isOn && HasWoken && !IsDestroyed && Object.IsRunning;
        if (active == IsActive) return;
        IsActive = active;
        if (active)
        {
            HookPasses.Join(this);
            Guard(static c => c.OnEnable());
        }
        else
        {
            HookPasses.Leave(this);
            Guard(static c => c.OnDisable());
        }
    }

    internal void DestroyNow()
    {
        if (IsDestroyed) return;
        isOn = false;
        Refresh();
        StopRoutines();
        if (HasWoken) Guard(static c => c.OnDestroy());
        IsDestroyed = true;
    }

    void Guard(Action<Component> hook)
    {
        try { hook(this); }
        catch (Exception error) { Log.Exception(error, ToString()); }
    }

    public override string ToString() => $"{Object?.Name}.{GetType().Name}";
}
