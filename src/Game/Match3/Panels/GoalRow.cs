using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>Goals side by side. Many get smaller, until all have room.</summary>
public sealed class GoalRow : Rect
{
    readonly float room;

    public GoalRow(float room, float height, float spacing) : base(room, height)
    {
        this.room = room;
        Components.Add(new HorizontalLayout { Spacing = spacing, FitsWidth = true });
    }

    /// <summary>Few may be larger than they were built.</summary>
    public float Largest { get; set { field = value; OnSizeChanged(); } } = 1;

    protected override void OnSizeChanged() => Scale = new(Width > 0 ? Math.Min(Largest, room / Width) : Largest);
}
