using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Teams;
using Velmorra.UI;

namespace Velmorra.Gallery;

/// <summary>The counters for coins, stars and lives, the short messages that come and go, and other small parts of the interface.</summary>
static class CounterScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("widgets/counters", () => Counters(lives: 3)),
        new("widgets/counters full", () => Counters(lives: 5)),
        new("widgets/counters unlimited", () => Counters(lives: 0, unlimited: 5400)),
        new("widgets/counters days", () => Counters(lives: 0, unlimited: 97_300)),
        new("widgets/notch", Notch) { After = 1 },
        new("widgets/toasts", static () => Toasts(180, "Message_NoInternet_Default", "Team_Save", "Team_Message_Removed")) { After = 0.6f },
        new("widgets/refusals", static () => Refusals(9001)) { After = 0.6f },
        new("widgets/refusals 2", static () => Refusals(9008)) { After = 0.6f },
        new("widgets/pictures", Pictures),
        new("widgets/boxes", Boxes) { After = 2.2f },
    ];

    static readonly Color Covered = Color.Hex(0xc02040, 0.6f);

    static SceneObject Counters(int lives, int unlimited = 0)
    {
        SamplePlayer.Enter(new() { gid = 12, coin = 12_345, star = 7, life = lives, life_expire_timestamp = DateTimeOffset.UtcNow.ToUnixTimeSeconds() - 1 });
        if (unlimited > 0) PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, unlimited, EarnedBy.Test, "", "");
        return Room(new Rect(720, 96)
        {
            Name = "Bar", Anchors = Anchors.Top, Y = -60, Components = { new HorizontalLayout { Spacing = 32, Padding = new(30, 0) } },
            Children =
            {
                HeartPanel.Build(() => { }, () => { }), CoinPanel.Build(() => { }), StarPanel.Build(() => { }),
                new Button(Look.Orange, 76, 76) { Icon = "Icon_Gear" },
            },
        });
    }

    /// <summary>
    /// The bars of a screen with a notch at the top and rounded corners at the bottom, both drawn in red. The bars avoid only
    /// half of the red areas, as in the game.
    /// </summary>
    static SceneObject Notch()
    {
        Screen.SafeArea = new(0, 36, Screen.Width, Screen.Height - 100);
        var room = Counters(lives: 3);
        room.Find("Bar")!.Components.Add(new SafeAreaMargin(Edge.Top));
        room.Children.Add(new Panel(Look.Tray, 0, 120)
        {
            Anchors = Anchors.BottomEdge, Y = 60, Components = { new SafeAreaMargin(Edge.Bottom) { IsExtend = true } },
        });
        room.Children.Add(new Image(Covered, 200, 50) { Anchors = Anchors.Top, Y = -25 });
        room.Children.Add(new Image(Covered, 0, 18) { Anchors = Anchors.BottomEdge, Y = 9 });
        return room;
    }

    /// <summary>Each reward box at rest, as it wants to be tapped, and as it opens.</summary>
    static SceneObject Boxes()
    {
        var grid = new Rect(660, 900) { Components = { new GridLayout(128, 128) { Spacing = 90 } } };
        GiftBox[] boxes = [.. Enumerable.Range(0, 9).Select(i => new GiftBox(i / 3 + 1))];
        foreach (var box in boxes) grid.Children.Add(box);
        grid.Components.Add(new Acting(_ => Open()));
        return Room(new Image(Look.Dim) { Anchors = Anchors.Fill }, grid);

        IEnumerator<Wait> Open()
        {
            for (int i = 0; i < boxes.Length; i++) boxes[i].Animator.Play(i % 3 == 1 ? "Idle" : "Rest");
            yield return Wait.Seconds(1);
            for (int i = 2; i < boxes.Length; i += 3) boxes[i].Animator.Play("Open");
        }
    }

    /// <summary>The pictures of all that the player can be given. Below them are gauges and the message of a lesson.</summary>
    static SceneObject Pictures()
    {
        string[] boxes = [MNRes.GetRewardBoxSprite(1), MNRes.GetRewardBoxSprite(2), MNRes.GetRewardBoxSprite(3)];
        var names = Enum.GetValues<ItemType>().Select(MNRes.GetRewardSprite).Concat(boxes).Where(name => name != "").Distinct();
        var grid = new Rect(600, 600) { Components = { new GridLayout(100, 100) { Spacing = 20 } } };
        foreach (string name in names) grid.Children.Add(new Image(name, 100, 100) { KeepsAspect = true });
        var words = new TutorialBox();
        words.Init("Tutorial_MatchRow");
        return UIPage.Page("Pictures", grid, UIPage.Row(new CircleGauge(130), new CircleGauge(130) { Value = 35 }, new CircleGauge(130) { Value = 80 }), words);
    }

    /// <summary>The messages for eight error codes of the team's service, beginning with the given one.</summary>
    static SceneObject Refusals(int first) => Toasts(140, [.. Enumerable.Range(first, 8).Select(GuildManager.GetGuildToastMessageKey)]);

    static SceneObject Toasts(float apart, params string[] terms)
    {
        var room = Room();
        room.Components.Add(new Acting(_ => Steps()));
        return room;

        IEnumerator<Wait> Steps()
        {
            yield return Wait.Seconds(0.1f);
            for (int i = 0; i < terms.Length; i++) SimpleAlert.ShowAlert(room, Texts.Get(terms[i]), ((terms.Length - 1) / 2f - i) * apart - 80);
        }
    }

    static Rect Room(params Rect[] parts) => new()
    {
        Components = { new Canvas() },
        Children = { new Image("Room_Living") { Anchors = Anchors.Fill }, parts },
    };
}
