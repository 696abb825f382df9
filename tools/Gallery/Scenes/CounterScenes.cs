/*
 * Shows the counters of coins, stars and lives for made-up players, and the short messages that
 * appear over a room. Counters first enters a sample player and then builds the panels, so that
 * they find its values. Toasts starts from the same room but adds a coroutine that raises the
 * messages.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Gallery;

/// <summary>What shows the player's coins, stars and lives, and the lines that come and go.</summary>
static class CounterScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("widgets/counters", () => Counters(lives: 3)),
        new("widgets/counters full", () => Counters(lives: 5)),
        new("widgets/counters unlimited", () => Counters(lives: 0, unlimited: 5400)),
        new("widgets/counters days", () => Counters(lives: 0, unlimited: 97_300)),
        new("widgets/toasts", Toasts) { After = 0.6f },
    ];

    static SceneObject Counters(int lives, int unlimited = 0)
    {
        // The expiry lies one second in the past, so it is already over when the panels are built.
        SamplePlayer.Enter(new() { gid = 12, coin = 12_345, star = 7, life = lives, life_expire_timestamp = DateTimeOffset.UtcNow.ToUnixTimeSeconds() - 1 });
        // Comes after Enter so that the time goes to the sample player. The 97,300 seconds of the
        // last counter scene are one day, 3 hours, 1 minute and 40 seconds, enough to show days.
        if (unlimited > 0) PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, unlimited, EarnedBy.Test, "", "");
        return Room(new Rect(700, 96)
        {
            Anchors = Anchors.Top, Y = -60, Components = { new HorizontalLayout { Spacing = 32, Padding = new(16, 0) } },
            Children =
            {
                HeartPanel.Build(() => { }, () => { }), CoinPanel.Build(() => { }), StarPanel.Build(() => { }),
                new Button(Look.Orange, 76, 76) { Icon = "Icon_Gear" },
            },
        });
    }

    static SceneObject Toasts()
    {
        var room = Room();
        room.Components.Add(new Acting(_ => Steps()));
        return room;

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(0.1f);
            // No wait lies between the three calls, so the messages are up together.
            SimpleAlert.ShowAlert(room, Texts.Get("Message_NoInternet_Default"), 300);
            SimpleAlert.ShowAlert(room, "Saved!", 120);
            SimpleAlert.ShowAlert(room, "A long line that tells of something that the player should know breaks in two", -120);
        }
    }

    static Rect Room(params Rect[] parts) => new()
    {
        Components = { new Canvas() },
        Children = { new Image("Room_Living") { Anchors = Anchors.Fill }, parts },
    };
}
