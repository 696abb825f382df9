/*
 * Adds a mark, an info button and a text bubble to the switch for reminders. AddInfo runs once
 * from OnWake, after the base class has set toggle. The info button opens the bubble and a tap on
 * the bubble closes it, while the rest of the class updates the mark with the permission.
 */
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>
/// What is shown around the switch for reminders: a mark while the player
/// hasn't decided, and a button that tells which reminders there are.
/// </summary>
public sealed partial class OptionValueToggle_Notification
{
    readonly Panel undecided = new(Look.RedBadge, 36, 36)
    {
        Name = "Undecided", X = 46, Y = 24, CatchesTouches = false, Children = { new Label(Look.RedBadge.Text) { Text = "!" } },
    };

    /// <summary>
    /// The pivot lies on the lower edge towards the right, close to the info button, so the bubble
    /// seems to grow out of it.
    /// </summary>
    readonly Button bubble = new(Look.Cream, 420, 112)
    {
        Name = "Bubble", Pivot = new(0.86f, 0), X = -92, Y = 36, Active = false,
        Label = { Term = "Setting_Notification_Info", Anchors = Anchors.Fill, Margins = new(24, 12) },
    };

    public void OnClickInfoBtn()
    {
        bubble.Active = true;
        // Stops a closing that still runs, which would otherwise hide the reopened bubble when
        // done.
        Tweens.KillAll(bubble);
        bubble.Scale = new(0);
        bubble.ScaleTo(1, 0.5f).With(Ease.OutBack).Unscaled();
    }

    public void OnClickInfoDesc()
    {
        Tweens.KillAll(bubble);
        bubble.ScaleTo(0, 0.25f).With(Ease.InBack).Unscaled().OnDone(() => bubble.Active = false);
    }

    void AddInfo()
    {
        // Set here because a field initializer can't refer to an instance method.
        bubble.Clicked = OnClickInfoDesc;
        toggle.Children.Add(undecided);
        toggle.Children.Add(new Button(Look.Blue, 54, 58)
        {
            Name = "Info", X = -96, Clicked = OnClickInfoBtn, Children = { new Image("Icon_Info", 46, 46) { Y = 3 } },
        });
        toggle.Children.Add(bubble);
    }
}
