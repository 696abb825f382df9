using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>The goals of a level side by side. If there are many, they get smaller until all have room.</summary>
public sealed class GoalRow : Rect
{
    readonly float room;

    public GoalRow(float room, float height, float spacing) : base(room, height)
    {
        this.room = room;
        Components.Add(new HorizontalLayout { Spacing = spacing, FitsWidth = true });
    }

    /// <summary>
    /// The largest scale at which the goals are shown, so that a few can be larger than they were built. 1 is their own size.
    /// </summary>
    public float Largest { get; set { field = value; OnSizeChanged(); } } = 1;

    protected override void OnSizeChanged() => Scale = new(Width > 0 ? Math.Min(Largest, room / Width) : Largest);
}
