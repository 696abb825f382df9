using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A box over two by two cells that holds several things. A goal counts each thing as it comes out, not the box.</summary>
public abstract class ItemBox : HitPointBlock
{
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override bool CanCollect => false;
    public override IReadOnlyList<Int2> InitialShape => Square;
    public override int CountFor(string collectKey) => collectKey == CollectKey ? Items : 0;
    protected virtual int Items => level;

    protected void CollectItems(int count)
    {
        for (int i = 0; i < count; i++) InGameManager.Instance.Collect(CollectKey, new CollectInfo(obj!));
        InGameManager.Instance.RefreshMissionUI(CollectKey);
    }
}
