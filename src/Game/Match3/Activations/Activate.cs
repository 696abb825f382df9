using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>Something that acts on the board over time. The level doesn't end before all activations are done.</summary>
public abstract class Activate : Component
{
    /// <summary>The kind of block that this activation's hits report as their cause.</summary>
    public BlockKey crushBlockKey;

    /// <summary>The paint that the activation lays on the cells. Empty for none.</summary>
    public BlockKey spreadBlockKey;
    public SlotObject slot = null!;
    public float createDelay;
    public string createSoundId = "";

    /// <summary>Parts hidden until the activation acts.</summary>
    public List<SceneObject> activeList = [];

    public virtual void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        this.slot = slot;
        this.createDelay = createDelay;
        PlayCreateSound();
        spreadBlockKey = new(spreadBlockKeyID, spreadBlockKey.parameter);
        BoardManager.Instance.workingActivates.Add(this);
        Run(ActivateRoutine());
    }

    /// <summary>
    /// Ends the activation and returns it to the pool. The pool outlives the level, so the reference to the cell is cleared.
    /// </summary>
    public virtual void OnDespawn()
    {
        slot = null!;
        BoardManager.Instance.workingActivates.Remove(this);
        ObjectGenerator.Instance.UnActiveObject(Object);
    }

    public abstract IEnumerator<Wait> ActivateRoutine();

    public void PlayCreateSound()
    {
        if (createSoundId != "") Audio.Play(createSoundId);
    }

    /// <summary>Waits for the delay and then shows the hidden parts. Most activations begin with this.</summary>
    protected IEnumerator<Wait> Appear()
    {
        ShowParts(false);
        if (createDelay > 0) yield return Wait.Seconds(createDelay);
        ShowParts(true);
    }

    void ShowParts(bool shown)
    {
        foreach (var part in activeList) part.Active = shown;
    }
}
