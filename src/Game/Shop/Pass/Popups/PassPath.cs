using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>The piece of the track's path from one badge down to the next. It fills from above.</summary>
sealed class PassPath : Panel
{
    const float Breadth = 24;

    readonly Panel filling = new(PassLook.PathDone, 0, 0) { Anchors = Anchors.TopEdge, Pivot = new(0.5f, 1), CatchesTouches = false };

    public PassPath(float length) : base(PassLook.Path, Breadth, length)
    {
        CatchesTouches = false;
        Children.Add(filling);
    }

    public void Fill(float share)
    {
        filling.Active = share > 0;
        filling.Height = Math.Max(Breadth, Height * share);
    }
}
