/*
 * Runs the steps of the user interface in a fixed order and clears its static state in Reset.
 * While EventSystem is off, queued events reach nobody, but scroll views still glide.
 */
using Velmorra.Engine.Input;

namespace Velmorra.Engine.UI;

/// <summary>Where the user interface meets the frame: events before the updates, layout just before drawing.</summary>
static class UserInterface
{
    public static void DeliverEvents()
    {
        if (EventSystem.IsOn)
            foreach (var e in InputQueue.Current)
            {
                PointerEvents.Deliver(e);
                // Focused is read after the pointer's turn, so a field that this event focuses
                // receives it too.
                TextField.Focused?.Type(e);
            }
        else PointerEvents.Cancel();
        for (int i = 0; i < ScrollView.Running.Count; i++) ScrollView.Running[i].Glide();
    }

    public static void LayOut()
    {
        // Canvases are fitted before groups are arranged, and scroll bars follow the result.
        for (int i = 0; i < Canvas.Running.Count; i++) Canvas.Running[i].Fit();
        LayoutGroup.ArrangeAll();
        for (int i = 0; i < ScrollBar.Running.Count; i++) ScrollBar.Running[i].Follow();
    }

    public static void Reset()
    {
        PointerEvents.Reset();
        DoubleClick.Reset();
        EventSystem.Reset();
        TextField.Focused = null;
        Button.AnyPressed = Button.AnyReleased = null;
        Texts.Reset();
    }
}
