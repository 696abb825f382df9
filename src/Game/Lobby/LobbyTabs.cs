using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>
/// The bar at the foot of the lobby. The tab of the open page stands out, and only this tab shows its name. Lines part the others.
/// </summary>
public sealed class LobbyTabs : Rect
{
    public const float BarHeight = 132;

    const float Wide = 184, Narrow = 134;
    static readonly (string Icon, string Term)[] tabs =
    [
        ("Icon_Shop", "Lobby_Tab_Shop"), ("Icon_Trophy", "Lobby_Tab_Ranking"), ("Tab_Home", "Lobby_Tab_Home"),
        ("Tab_Team", "Lobby_Tab_Team"), ("Tab_Album", "Lobby_Tab_Episodes"),
    ];

    readonly Rect[] buttons = new Rect[tabs.Length];
    readonly Image[] icons = new Image[tabs.Length];
    readonly Label[] labels = new Label[tabs.Length];
    readonly Image[] lines = new Image[tabs.Length - 1];
    readonly Panel chosen = new(Look.Blue, Wide - 8, BarHeight - 14) { Anchors = Anchors.BottomLeft, CatchesTouches = false };

    public LobbyTabs()
    {
        Name = "Tabs";
        Anchors = Anchors.BottomEdge;
        Height = BarHeight;
        Y = BarHeight / 2;
        Children.Add(new Panel(Look.Tray, 0, 0) { Anchors = Anchors.Fill, Margins = new(-30, -30, -30, 0), CatchesTouches = true });
        for (int i = 0; i < lines.Length; i++)
            Children.Add(lines[i] = new("Tab_Line", 6, 84) { Anchors = Anchors.BottomLeft, CatchesTouches = false });
        Children.Add(chosen);
        for (int i = 0; i < tabs.Length; i++) Children.Add(buttons[i] = MakeTab(i));
    }

    public Action<int>? Clicked { get; set; }

    public SceneObject IconOf(int idx) => icons[idx];

    /// <summary>Plays the sound and the vibration of a tab. Called only if another page opens.</summary>
    public static void Feel()
    {
        Haptics.Play(Haptic.UiInteraction);
        Audio.Play("button_click");
    }

    public void Select(int idx, bool animate)
    {
        float left = 0;
        for (int i = 0; i < tabs.Length; i++)
        {
            bool isChosen = i == idx;
            float width = isChosen ? Wide : Narrow;
            Move(buttons[i], left + width / 2, BarHeight / 2, animate);
            Move(icons[i], 0, isChosen ? 25 : -4, animate);
            icons[i].Scale = new(isChosen ? 1.18f : 0.92f);
            labels[i].Active = isChosen;
            left += width;
            if (i == lines.Length) break;
            Move(lines[i], left, BarHeight / 2, animate);
            lines[i].Active = !isChosen && i + 1 != idx;
        }
    }

    /// <summary>Moves the mark of the chosen tab along with the pages, also between two tabs. It stays on the bar.</summary>
    /// <param name="place">Where the pages are: 0 for the first one, fractions between two.</param>
    public void Follow(float place) => chosen.AnchoredPosition = new(Narrow * Math.Clamp(place, 0, tabs.Length - 1) + Wide / 2, BarHeight / 2 + 3);

    static void Move(Rect part, float x, float y, bool animate)
    {
        Tweens.KillAll(part);
        var way = new Vector2(x, y) - part.AnchoredPosition;
        if (!animate) part.AnchoredPosition += way;
        else part.MoveTo(part.Position + new Vector3(way, 0), 0.14f).With(Ease.OutQuad).Unscaled();
    }

    Rect MakeTab(int idx)
    {
        icons[idx] = new(tabs[idx].Icon, 84, 84) { CatchesTouches = false };
        labels[idx] = new(Look.Count with { Size = 24 }) { Term = tabs[idx].Term, Y = -33, Active = false };
        return new(Narrow, BarHeight)
        {
            Name = tabs[idx].Term, Anchors = Anchors.BottomLeft, CatchesTouches = true,
            Components = { new Tap(() => Clicked?.Invoke(idx)) },
            Children = { icons[idx], labels[idx] },
        };
    }

    /// <summary>Takes the taps on a tab. A button would play its sound at each tap, even if the page doesn't turn.</summary>
    sealed class Tap(Action clicked) : Component, IPointerTaker
    {
        public bool Takes(PointerKind kind) => kind == PointerKind.Click;
        public void OnPointer(in PointerEvent e) => clicked();
    }
}
