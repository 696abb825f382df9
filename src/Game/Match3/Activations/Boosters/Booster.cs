using Velmorra.Engine;

namespace Module_3Match;

/// <summary>One use of an in-level booster, mostly at a cell that the player tapped.</summary>
public abstract class Booster : Component
{
    /// <summary>The boosters that a player can use while a level runs.</summary>
    public enum Type { Hammer, Darts, Roller, Shuffler }

    protected SlotObject? pivot;

    /// <summary>Whether the booster acts as soon as its button is pressed, without a tap on a cell.</summary>
    public bool IsActivateByButton { get; init; }

    /// <summary>Whether the booster would change anything if it were used at a cell.</summary>
    public abstract bool IsOfUseAt(SlotObject pivot);

    public virtual void Initialize(SlotObject pivot)
    {
        this.pivot = pivot;
        BoardManager.Instance.workingBoosters.Add(this);
        SetTransform(pivot);
        Run(ActivateRoutine());
    }

    public virtual void SetTransform(SlotObject pivot)
    {
        Object.SetParent(BoardManager.Instance.Object);
        Object.WorldPosition = pivot.Object.WorldPosition;
    }

    public virtual IEnumerator<Wait> ActivateRoutine()
    {
        BoardManager.Instance.isInputLock = true;
        yield return Wait.NextFrame;
        Despawn();
        BoardManager.Instance.isInputLock = false;
    }

    public virtual void Despawn()
    {
        BoardManager.Instance.workingBoosters.Remove(this);
        pivot = null;
        ObjectGenerator.Instance.UnActiveObject(Object);
    }
}
