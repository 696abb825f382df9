namespace Velmorra.Engine;

/// <summary>Runs once, before the component's first fixed step, update or late hook.</summary>
public interface IStart { void Start(); }

public interface IUpdate { void Update(); }

/// <summary>Runs every 0.02 s of game time: not at all in some frames, several times in others.</summary>
public interface IFixedUpdate { void FixedUpdate(); }

public interface ILateUpdate
{
    void LateUpdate();

    /// <summary>Lower numbers run first.</summary>
    int LateOrder => Engine.LateOrder.Others;
}

/// <summary>
/// The order of the late hooks. On a board, some of them need the results of others. For example, a block has to move before
/// the copy that follows it.
/// </summary>
public static class LateOrder
{
    public const int DropSlots = 0, BlockFalls = 1, Generators = 2, CollectBus = 3, FakeDrops = 4, Others = 5;
}
