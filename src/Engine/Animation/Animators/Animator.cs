namespace Velmorra.Engine.Animation;

/// <summary>
/// Plays named states, each a <see cref="Clip"/> that moves, turns or fades parts of the animator's object. Each layer plays one
/// state at a time, beginning with its first. Whenever the animator is enabled, it restores what it had changed and starts again
/// from the first states. A state that does not exist is ignored without a message.
/// </summary>
public sealed class Animator : Component, IMoves
{
    readonly AnimatorLayer[] layers;
    readonly List<DrivenValue> values = [];
    bool isReady, isUnscaled;

    public Animator(params Clip[][] layers)
    {
        this.layers = new AnimatorLayer[layers.Length];
        for (int i = 0; i < layers.Length; i++) this.layers[i] = new(this, i, layers[i]);
    }

    /// <summary>Raised when a playing clip reaches one of its events, with the event's text.</summary>
    public event Action<string>? Event;

    public float Speed { get; set; } = 1;

    public bool IsUnscaled
    {
        get => isUnscaled;
        set
        {
            isUnscaled = value;
            foreach (var layer in layers) layer.SkipTime();
        }
    }

    internal AnimatorParameters Parameters { get; } = new();
    internal long Clock => isUnscaled ? Time.UnscaledTicks : Time.GameTicks;
    bool IMoves.IsListed { get; set; }

    public bool HasState(string name, int layer = 0) => (uint)layer < (uint)layers.Length && layers[layer].Has(name);

    /// <summary>
    /// Plays a state from its start. It takes effect at once, not only in the next frame. Does nothing while the animator
    /// or its object is off.
    /// </summary>
    public void Play(string name, int layer = 0) => Ready(layer)?.Enter(name);

    /// <summary>Plays a state unless it is the current one.</summary>
    public void Keep(string name, int layer = 0)
    {
        if (StateName(layer) != name) Play(name, layer);
    }

    public string StateName(int layer = 0) => Ready(layer)?.Current?.Name ?? "";

    /// <summary>
    /// How much of the current state has been played, as a share of its length. It grows beyond 1 while a state loops or
    /// stays at its end.
    /// </summary>
    public float NormalizedTime(int layer = 0) => Ready(layer)?.NormalizedTime ?? 0;
    public int PlayingClips(int layer = 0) => Ready(layer)?.Current is { IsEmpty: false } ? 1 : 0;

    /// <summary>
    /// Sets a number that clips and transitions read. Numbers set before the object first enters a scene are the defaults,
    /// which come back whenever the animator is disabled.
    /// </summary>
    public void SetNumber(string name, float value) => Parameters[name] = value;
    public float GetNumber(string name) => Parameters[name];

    /// <summary>Restarts the animator and looks up the animated parts again. Call this after parts were added or removed.</summary>
    public void Rebind()
    {
        foreach (var layer in layers) layer.PutBack();
        foreach (var layer in layers) layer.Forget();
        isReady = false;
        values.Clear();
        Begin();
    }

    protected override void OnWake() => Parameters.KeepAsDefaults();

    protected override void OnEnable()
    {
        Begin();
        AnimationStep.Animators.Add(this);
    }

    protected override void OnDisable()
    {
        isReady = false;
        Parameters.Reset();
    }

    bool IMoves.MoveOn()
    {
        if (!IsActive) return false;
        bool isResting = Array.TrueForAll(layers, static layer => layer.IsSettled);
        for (int i = 0; i < layers.Length; i++) Ready(i)?.MoveOn(isResting);
        return IsActive;
    }

    /// <summary>
    /// Makes the transitions whose conditions have become true, then returns the layer. Null if there is no such
    /// layer or the animator can't play.
    /// </summary>
    AnimatorLayer? Ready(int index)
    {
        if ((uint)index >= (uint)layers.Length || !Begin()) return null;
        if (Parameters.HasChanged)
        {
            Parameters.HasChanged = false;
            foreach (var layer in layers) layer.FollowConditions();
        }
        return layers[index];
    }

    /// <summary>
    /// Enters the first state of each layer, unless that is already done. Returns false if the animator can't play. Other
    /// components of the object may ask for a state before the animator is enabled, so this can't wait for
    /// <see cref="OnEnable"/>.
    /// </summary>
    bool Begin()
    {
        if (isReady) return true;
        if (!IsOn || IsDestroyed || Object is not { IsRunning: true }) return false;
        isReady = true;
        foreach (var layer in layers) layer.PutBack();
        foreach (var layer in layers) layer.EnterDefault();
        return true;
    }

    /// <summary>
    /// Makes all layers show their values again and check their transitions. Called when a layer enters a state, since that
    /// can affect the other layers.
    /// </summary>
    internal void Stir()
    {
        Parameters.HasChanged = true;
        foreach (var layer in layers) layer.IsSettled = false;
    }

    internal void Raise(string text) => Event.Raise(this, text);

    internal DrivenValue[] Bind(Clip clip)
    {
        var bound = new DrivenValue[clip.Tracks.Count];
        for (int i = 0; i < bound.Length; i++) bound[i] = Find(clip.Tracks[i].Path, clip.Tracks[i].Channel);
        return bound;
    }

    DrivenValue Find(string path, Channel channel)
    {
        foreach (var value in values)
            if (value.Is(path, channel)) return value;
        var part = path == "" ? Object : Object.Find(path);
        if (part == null) Log.Once($"{Object.Template?.Name ?? Object.Name} has no part {path} to animate");
        var added = new DrivenValue(part, path, channel);
        values.Add(added);
        return added;
    }
}
