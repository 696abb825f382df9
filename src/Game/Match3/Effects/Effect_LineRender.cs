using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using static Module_3Match.Direction;

namespace Module_3Match;

/// <summary>
/// An outline around the cells of a hint, as they will be after the move. It disappears after a while, or when any block leaves the
/// board. Nothing in the game shows it yet: hints light up their cells.
/// </summary>
public sealed class Effect_LineRender : Effect
{
    static readonly Direction[] walk = [Left, Down, Right, Up];

    /// <summary>The hint to outline. Set it right after the effect is made: the outline is drawn a frame after the delay.</summary>
    public Hint? hint;
    public LineRenderer line = null!;

    protected override void OnEnable() => InGameManager.Instance.AddEvent(InGameManager.EventType.DeSpawn, Leave);

    protected override void OnDisable()
    {
        if (InGameManager.IsLive) InGameManager.Instance.RemoveEvent(InGameManager.EventType.DeSpawn, Leave);
    }

    void Leave(EventInfo info)
    {
        StopRoutines();
        OnDespawn();
    }

    /// <summary>Puts the line at the world's origin, in front of all pieces, so that its points are places in the world.</summary>
    public override void Initialize(SlotObject slot, string parameter, float createDelay, string? spreadBlockKeyID)
    {
        line.SetPoints();
        line.WorldPosition = new(0, 0, -50);
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        if (createDelay > 0) yield return Wait.Seconds(createDelay);
        yield return Wait.NextFrame;
        if (hint != null) line.SetPoints([.. GetCornerByRightHandMethod(Corners(hint))]);
        for (float shown = 0; shown <= despawndelay - Time.Delta; shown += Time.Delta) yield return Wait.NextFrame;
        OnDespawn();
    }

    public override void OnDespawn()
    {
        hint = null;
        base.OnDespawn();
    }

    /// <summary>
    /// The corners that the outline goes through. They are rounded to whole units, so that neighbouring cells share the
    /// same corner.
    /// </summary>
    static HashSet<Vector2> Corners(Hint hint)
    {
        var cells = hint.match.targetSlots.Append(hint.toSlot).Where(cell => cell != hint.fromSlot).ToHashSet();
        var found = new HashSet<Vector2>();
        foreach (var cell in cells)
            foreach (var (corner, a, b) in Directions.Corners)
            {
                if (Holds(cell, corner) && Holds(cell, a) && Holds(cell, b)) continue;
                var place = cell.Object.World.Translation + Directions.DirectionToVector2Int(corner).ToVector() * (Global.SlotOffset / 2f);
                found.Add(new(MathF.Round(place.X), MathF.Round(place.Y)));
            }
        return found;

        bool Holds(SlotObject cell, Direction way) => cell.connectedSlots[way] is { } next && cells.Contains(next);
    }

    /// <summary>
    /// Puts the corners in the order in which the outline passes them. It starts at the highest corner. If several are equally
    /// high, it starts at the leftmost of them.
    /// </summary>
    static List<Vector2> GetCornerByRightHandMethod(HashSet<Vector2> left)
    {
        var path = new List<Vector2>(left.Count);
        Vector2[] next = [.. left.OrderByDescending(corner => corner.Y).ThenBy(corner => corner.X)];
        while (next is [var corner, ..])
        {
            path.Add(corner);
            left.Remove(corner);
            next = [.. walk.Select(way => corner + Directions.DirectionToVector2Int(way).ToVector() * Global.SlotOffset).Where(left.Contains)];
        }
        return path;
    }
}
