/*
 * Builds the seven-day gift calendar: the slots, the button and the paw as fields of the popup,
 * and the frame that holds them. Build wires them to the handlers of the other half of the class,
 * so a tap claims the gift and stamps a slot, and the slot's Dried callback later closes the
 * popup.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Events;

public sealed partial class PopupDailyEvent
{
    public static readonly Template Template = new(nameof(PopupDailyEvent), Build);

    const int Days = 7, InRow = 3, MostGifts = 4;
    const float Breadth = 184, Tallness = 172, Gap = 16, Top = 158;

    readonly Button receiveBtn = new(Look.Green) { Label = { Term = "Popup_Calendar_Receive" } };
    readonly Label txtDesc = new(Look.Body) { Anchors = Anchors.TopEdge, Margins = new(0, -84, 0, 8) };
    readonly StampingPaw paw = new();
    readonly DailyEventSlot[] slots = [.. Enumerable.Range(0, Days).Select(MakeSlot)];

    /// <summary>Makes the field for a day of the calendar. The last day's field is as wide as a whole row.</summary>
    static DailyEventSlot MakeSlot(int i)
    {
        // Slots 0 to 2 sit at X -200, 0 and 200 with Y 158, and slots 3 to 5 one row lower at Y
        // -30. Slot 6 is centred at Y -218, 3 * 200 - 16 = 584 wide.
        bool isBroad = i == Days - 1;
        return new(isBroad ? InRow * (Breadth + Gap) - Gap : Breadth, Tallness, isBroad ? MostGifts : 1)
        {
            X = isBroad ? 0 : (i % InRow - 1) * (Breadth + Gap), Y = Top - i / InRow * (Tallness + Gap),
        };
    }

    static SceneObject Build()
    {
        // Stays false until OnClickReceive has stamped a gift.
        var popup = new PopupDailyEvent { useBackBlockClose = false };
        popup.receiveBtn.Clicked = popup.OnClickReceive;
        foreach (var slot in popup.slots)
        {
            slot.Clicked = popup.OnClickReceive;
            slot.Dried = popup.OnFinishedStampingAnimation;
        }
        return new PopupFrame(popup, PopupFrame.Wide, 900)
        {
            Title = { Term = "Popup_Calendar_Title" },
            Content =
            {
                popup.txtDesc, popup.slots,
            },
            Buttons = { popup.receiveBtn },
            // The dog's paw reaches over everything else.
            Children = { popup.paw },
        };
    }
}
