namespace Velmorra.Engine.Animation;

/// <summary>
/// A tween that belongs to its object and is played again and again: a shadow that spreads, a lock that shakes. It is
/// made when first played, and stands still while the object is inactive.
/// </summary>
public sealed class StoredTween(Func<SceneObject, Tween> make, bool playsAtOnce = true) : Component
{
    Tween? tween;
    bool isPlaying = playsAtOnce;

    public bool IsPlaying => isPlaying && tween is { IsFinished: false };

    /// <summary>Goes on from where it stands.</summary>
    public void Play()
    {
        isPlaying = true;
        Apply();
    }

    public void Pause()
    {
        isPlaying = false;
        Apply();
    }

    /// <summary>Back to its start, and waits there.</summary>
    public void Rewind()
    {
        tween?.Restart();
        Pause();
    }

    public void Restart()
    {
        tween?.Restart();
        Play();
    }

    protected override void OnEnable() => Apply();
    protected override void OnDisable() => Apply();

    void Apply()
    {
        if (isPlaying && IsActive) tween ??= make(Object);
        if (tween != null) tween.IsPaused = !isPlaying || !IsActive;
    }
}
