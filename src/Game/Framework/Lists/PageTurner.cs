namespace Velmorra.Framework;

/// <summary>
/// Turns pages that lie side by side. A flick turns to the next page, a slow drag to the nearest one. The first page is at place 0, the
/// next at 1.
/// </summary>
public sealed class PageTurner(int pages, int first = 0)
{
    const float FlickSeconds = 0.3f, FlickWay = 100, PerFrame = 0.2f, Beyond = 0.12f;

    /// <summary>The lowest speed, in pages a second. Without it, the last sliver of the old page would stay for half a second.</summary>
    const float Slowest = 0.6f;

    float timer, deltaValue;
    int from;

    public bool IsDragged { get; private set; }

    /// <summary>The page that is in view, or is coming into view.</summary>
    public int Target { get; private set; } = first;
    public float Place { get; private set; } = first;

    public void GoTo(int page) => Target = page;

    public void JumpTo(int page)
    {
        IsDragged = false;
        Place = Target = page;
    }

    public void BeginDrag()
    {
        (timer, deltaValue, from) = (0, 0, Nearest(Place));
        IsDragged = true;
    }

    /// <param name="movement">How far the finger has moved since the last call.</param>
    /// <param name="width">The width of a page, in the same unit.</param>
    public void Drag(float movement, float width)
    {
        if (!IsDragged) return;
        deltaValue += movement;
        Place = Math.Clamp(Place - movement / width, -Beyond, pages - 1 + Beyond);
    }

    public void EndDrag()
    {
        if (!IsDragged) return;
        IsDragged = false;
        Target = timer >= FlickSeconds ? Nearest(Place) : Math.Clamp(from - (deltaValue > FlickWay ? 1 : deltaValue < -FlickWay ? -1 : 0), 0, pages - 1);
    }

    /// <summary>Moves the pages towards their target. Called once a frame.</summary>
    public void Move(float seconds)
    {
        if (IsDragged) timer += seconds;
        else if (Place != Target)
        {
            float left = Target - Place, step = Math.Max(Math.Abs(left) * (1 - MathF.Pow(1 - PerFrame, seconds * 60)), Slowest * seconds);
            Place = Math.Abs(left) <= step ? Target : Place + MathF.CopySign(step, left);
        }
    }

    /// <summary>The page nearest to a place. Exactly between two pages, either will do.</summary>
    int Nearest(float place) => Math.Clamp((int)MathF.Round(place), 0, pages - 1);
}
