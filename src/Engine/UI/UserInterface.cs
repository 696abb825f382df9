namespace Velmorra.Engine.UI;

/// <summary>Where the user interface meets the frame: events before the updates, layout just before drawing.</summary>
static class UserInterface
{
    public static void DeliverEvents()
    {
    }

    public static void LayOut()
    {
    }

    public static void Reset()
    {
    }
}
