using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Level;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>The player's home: five pages side by side, the counters above them and the tabs below.</summary>
public static class LobbyScene
{
    const int OverAll = 10;

    /// <summary>Rewards that players often get. Their pictures are prepared ahead of time.</summary>
    static readonly ItemType[] rewards = [ItemType.Star, ItemType.Coin, ItemType.SeasonPass, ItemType.LifeUnlimitedSec];

    /// <summary>Prepares the lobby's pictures ahead of time: a part in each frame, so that the screen goes on moving.</summary>
    public static IEnumerator<Wait> Prefetch()
    {
        for (var room = HomeNeeds.Story.Prefetch(); room.MoveNext();) yield return room.Current;
        // Building the lobby requests its pictures, even in a scene that nobody enters.
        Build(new SceneObject());
        yield return Wait.NextFrame;
        foreach (var reward in rewards) MNRes.Prefetch(reward);
        _ = PopupItemReward.Template.Prototype;
        yield return Wait.NextFrame;
        HomeNeeds.Team.Prefetch();
    }

    public static void Build(SceneObject scene)
    {
        var lobby = new UIManagerLobby();
        var tabs = new LobbyTabs { Components = { new SafeAreaMargin(Edge.Bottom) } };
        var play = PlayArea(lobby);
        var top = TopBar(lobby);
        Rect left = Buttons(HomeNeeds.LeftButtons, isLeft: true), right = Buttons(HomeNeeds.RightButtons, isLeft: false);
        lobby.heartCurrency.Get<HeartPanel>()!.TeamHearts = static () => HomeNeeds.Team.Hearts;
        var collection = HomeNeeds.BuildCollection();
        (collection.Anchors, collection.Y) = (Anchors.Top, -126);
        collection.Components.Add(new SafeAreaMargin(Edge.Top));
        LobbyPage[] pages =
        [
            new("Shop") { View = { HomeNeeds.BuildShop() } },
            HomeNeeds.BuildRankings(),
            new("Home")
            {
                View = { (lobby.room = HomeNeeds.Story.BuildRoom()), (lobby.ballroom = HomeNeeds.League.BuildBallroom()), left, right, collection, play },
            },
            HomeNeeds.Team.BuildPage(),
            new("Episodes") { View = { HomeNeeds.Story.BuildEpisodes() } },
        ];
        var strip = new Rect { Name = "Pages", Anchors = Anchors.Fill, CatchesTouches = true, Children = { pages } };
        var behind = new Image(Look.Page) { Name = "BehindPages", Anchors = Anchors.Fill, Active = false };
        lobby.mnScroll = new(strip, tabs, pages) { IsLocked = () => lobby.isStartTutorial, Behind = behind };
        lobby.bars =
        [
            (top, Vector2.UnitY), (collection, Vector2.UnitY), (tabs, -Vector2.UnitY), (play, -Vector2.UnitY),
            (left, -Vector2.UnitX), (right, Vector2.UnitX),
        ];
        // These bars hide while a popup is open, since the popup would cover only parts of them.
        foreach (var (bar, _) in lobby.bars)
            if (bar != tabs && bar != top) BehindPopups.Add(bar);
        // The counters hide one by one, since a popup may lift one of them above itself.
        foreach (var counter in top.Children) BehindPopups.Add((Rect)counter);
        BehindPopups.Add(lobby.pnTutorial);
        lobby.eventButtons = [.. left.Children.Concat(right.Children).Append(lobby.btnLeague).OfType<IEventButton>()];
        lobby.canvasGroup = new();
        strip.Components.Add(lobby.mnScroll);
        ImageByLeague.Dress(tabs);
        ImageByLeague.Dress(top);
        lobby.leagueImageList = [.. new Rect[] { strip, tabs, top }.SelectMany(static part => part.GetAll<ILeagueLook>(inactiveToo: true))];
        tabs.Clicked = lobby.mnScroll.OnClickTab;
        lobby.btnBuild.Clicked = lobby.OnClickBuildUp;

        scene.Components.Add(new SceneLobby());
        scene.Components.Add(lobby);
        scene.Components.Add(new TapToHurry(() => lobby.IsComingHome || lobby.isBuilding));
        scene.Children.Add(new Camera { Name = "LobbyCamera", LayerMask = Layers.Mask(Layers.Default) });
        scene.Children.Add(new Camera { Name = "PopupCamera", Depth = OverAll, LayerMask = Layers.Mask(Layers.Popup, Layers.PopupEffects) });
        scene.Children.Add(new Rect
        {
            Name = "Lobby",
            Components = { new Canvas() },
            Children =
            {
                behind, strip, tabs, top, lobby.pnTutorial,
                new Image(Look.Page) { Name = "Cover", Anchors = Anchors.Fill, CatchesTouches = true, Components = { lobby.canvasGroup } },
            },
        });
    }

    static Rect TopBar(UIManagerLobby lobby)
    {
        var top = Counters(lobby);
        // The counters of lives and coins need more room than the counter of stars, since they show a time and larger numbers.
        lobby.heartCurrency.Width += 24;
        lobby.coinCurrency.Width += 10;
        lobby.stars.Width -= 34;
        return top;
    }

    static Rect Counters(UIManagerLobby lobby) => new(0, 96)
    {
        Name = "TopBar", Anchors = Anchors.TopEdge, Y = -58,
        Components = { new HorizontalLayout { Spacing = 44, Padding = new(26, 0) }, new SafeAreaMargin(Edge.Top) },
        Children =
        {
            (lobby.heartCurrency = HeartPanel.Build(static () => LevelNeeds.Shop.OfferLives(), lobby.GetNotification)),
            (lobby.coinCurrency = CoinPanel.Build(lobby.OnClickShop)),
            (lobby.stars = StarPanel.Build(lobby.OnClickPlay)),
            new Button(Look.Orange, 76, 76) { Name = "Settings", Icon = "Icon_Gear", Clicked = lobby.OnClickOptionPopup },
        },
    };

    /// <summary>
    /// Stacks buttons at one side of the screen, just above the tabs, where they hide least of what the player has built.
    /// </summary>
    static Rect Buttons(List<Func<Rect>> builders, bool isLeft)
    {
        float side = isLeft ? 0 : 1;
        var column = new Rect(SideButton.Breadth, 700)
        {
            Name = isLeft ? "LeftButtons" : "RightButtons", Anchors = Anchors.At(side, 0), Pivot = new(side, 0),
            X = isLeft ? 8 : -8, Y = LobbyTabs.BarHeight + 12,
            Components = { new VerticalLayout { Spacing = 14, Along = 1 }, new SafeAreaMargin(Edge.Bottom) },
        };
        foreach (var build in builders) column.Children.Add(build());
        return column;
    }

    static Rect PlayArea(UIManagerLobby lobby) => new(0, 260)
    {
        Name = "PlayArea", Anchors = Anchors.BottomEdge, Y = LobbyTabs.BarHeight + 115,
        Components = { new SafeAreaMargin(Edge.Bottom) },
        Children =
        {
            (lobby.progress = new(lobby.btnBuild.Click) { Y = 106 }),
            Beside(lobby.btnStart = ButtonPlay.Build(lobby.OnClickPlay), lobby.btnBuild, lobby.btnLeague = HomeNeeds.League.BuildButton()),
        },
    };

    /// <summary>Puts the play button side by side with the build button, or with the league's, in the middle.</summary>
    static Rect Beside(Rect play, BuildButton build, Rect league)
    {
        const float gap = 14;
        build.X = league.X = -(play.Width + gap) / 2;
        play.X = (build.Width + gap) / 2;
        build.Shine.X = build.X;
        return new() { Children = { build.Shine, build, league, play } };
    }
}
