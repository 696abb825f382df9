using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A short effect on the board. Its parts appear after a delay and stay for a while; then it goes back to the pool.</summary>
public class Effect : Component
{
    public Animator? animator;
    public float createDelay;

    /// <summary>Whether the effect stays until its owner removes it.</summary>
    public bool isLoop;
    /// <summary>Together, the seconds for which the effect is shown. A hit that waits for the effect comes after the first part.</summary>
    public float delayTime, despawndelay;
    public List<SceneObject> activeList = [];
    public string createSoundId = "";

    public virtual void Initialize(SlotObject slot, string parameter, float createDelay, string? spreadBlockKeyID)
    {
        Begin(createDelay);
        Run(ActivateRoutine());
    }

    protected void Begin(float createDelay)
    {
        this.createDelay = createDelay;
        PlayCreateSound();
    }

    public virtual IEnumerator<Wait> ActivateRoutine()
    {
        ShowParts(false);
        yield return Wait.Seconds(createDelay);
        ShowParts(true);
        if (isLoop) yield break;
        if (delayTime > 0) yield return Wait.Seconds(delayTime);
        if (despawndelay > 0) yield return Wait.Seconds(despawndelay);
        OnDespawn();
    }

    public virtual void OnDespawn() => ObjectGenerator.Instance.UnActiveObject(Object);

    public void PlayAnimation(string animationName) => animator?.Play(animationName);

    public void PlayCreateSound()
    {
        if (createSoundId != "") Audio.Play(createSoundId);
    }

    void ShowParts(bool shown)
    {
        foreach (var part in activeList) part.Active = shown;
    }
}
