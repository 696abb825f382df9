namespace Velmorra.Engine;

/// <summary>Runs once, before the first fixed step, update or late hook after the component was first enabled.</summary>
public interface IStart { void Start(); }

public interface IUpdate { void Update(); }

/// <summary>Every 0.02 s of game time: none to many times a frame.</summary>
public interface IFixedUpdate { void FixedUpdate(); }

public interface ILateUpdate
{
    void LateUpdate();

    /// <summary>Lower numbers run first.</summary>
    int LateOrder => Engine.LateOrder.Others;
}

/// <summary>The fixed order of the late hooks: a landing may raise a collect, and a fake drop mirrors a fallen block.</summary>
public static class LateOrder
{
    public const int DropSlots = 0, BlockFalls = 1, Generators = 2, CollectBus = 3, FakeDrops = 4, Others = 5;
}
