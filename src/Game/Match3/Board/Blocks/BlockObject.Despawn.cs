using System.Numerics;
using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>Leaving the board.</summary>
public sealed partial class BlockObject
{
    /// <summary>The end of every block's life: its visual, then it itself, go back to the pool.</summary>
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
        // The visual may soon belong to another block, while late readers still ask for the logic of this one.
        resourceObject = null;
        InGameManager.Instance.InvokeEvent(InGameManager.EventType.DeSpawn, new(info, cell));
        ObjectGenerator.Instance.UnActiveObject(Object);
    }

    /// <summary>Removes the block at once, without a crush.</summary>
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
