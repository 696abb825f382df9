using System.Numerics;
using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>How a block leaves the board.</summary>
public sealed partial class BlockObject
{
    /// <summary>Takes the block off the board. Its visual and then this object go back to the pool.</summary>
    public void OnDespawn()
    {
        if (info == null || !Object.IsRunning) return;
        info.OnDespawn();
        SetState(BlockState.Transform);
        var cell = slot;
        cell?.RemoveBlock(this);
        slot = null;

        var visual = resourceObject?.Object;
        for (int i = Object.Children.Count - 1; i >= 0; i--) ObjectGenerator.Instance.UnActiveObject(Object.Children[i]);
        InGameManager.Instance.TargetAssistant?.RemoveFromTargetBlockList(info);
        BoardManager.Instance.RemoveBlocksDictionary(this);
        Tweens.KillAll(Object);
        hintAnimation = pullAnimation = null;
        Object.Scale = Vector2.One;
        if (visual != null)
        {
            Tweens.KillAll(visual);
            visual.Position = Vector3.Zero;
        }
        // The pool may soon give the visual to another block. The logical block stays, since listeners still ask for it.
        resourceObject = null;
        InGameManager.Instance.InvokeEvent(InGameManager.EventType.DeSpawn, new(info, cell));
        ObjectGenerator.Instance.UnActiveObject(Object);
    }

    /// <summary>
    /// Removes the block at once, without a crush. If <paramref name="isActivateCollect"/> is true, the block counts for its goal.
    /// </summary>
    public void Delete(bool isActivateCollect)
    {
        if (info == null || !Object.IsRunning) return;
        foreach (var child in info.ChildList.ToArray()) child.Delete(isActivateCollect);
        if (isActivateCollect && !info.IsCollected) InGameManager.Instance.Collect(info.CollectKey, new CollectInfo(this));
        info.OnDamaged(new CrushInfo(null), info.level);
        info.level = 0;
        slot?.RemoveBlock(this);
        OnDespawn();
    }
}
