using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Lobby;

/// <summary>Turns the lobby's five pages, by a tab or by a finger.</summary>
public sealed class ScrollManager(Rect strip, LobbyTabs tabs, IReadOnlyList<LobbyPage> pages) : Component, IStart, IUpdate, IPointerTaker
{
    public const int SIZE = 5, Home = 2, Team = 3, Episodes = 4;

    const float SoftEdge = 240;

    static readonly string[] names = ["shop", "ranking", "lobby", "team", "episode"];

    readonly PageTurner turner = new(SIZE, Home);
    float shown = -1, appeventTimer;
    int preIdx = Home;
    bool isInited;

    public int targetIndex => turner.Target;
    public int CurrentTabIndex => turner.Target;

    /// <summary>
    /// Whether a finger moves the pages, or did a moment ago. Buttons that the finger touches meanwhile aren't meant to be tapped.
    /// </summary>
    public bool isDialog { get; private set; }

    /// <summary>The background that shows where a finger pulls the first or the last page away from the screen's edge.</summary>
    public required Rect Behind { private get; init; }

    /// <summary>Whether the pages can't be dragged, as during a lesson.</summary>
    public Func<bool> IsLocked { get; init; } = static () => false;

    public void Start()
    {
        OnClickTab(Home);
        isInited = true;
    }

    /// <summary>The icon on a page's tab, where rewards for the page land.</summary>
    public SceneObject GetBtnTr(int idx) => tabs.IconOf(idx);

    public void OnClickTab(int idx)
    {
        if (idx != targetIndex)
        {
            LobbyTabs.Feel();
            DoubleClick.Expect();
        }
        turner.GoTo(idx);
        tabs.Select(idx, animate: isInited);
        if (isInited) AppEventManager.SendAppEventTab_Open(NameOf(idx), appeventTimer, NameOf(preIdx));
        appeventTimer = 0;
        preIdx = idx;
    }

    static string NameOf(int idx) => idx == SIZE - 1 && HomeNeeds.Story.ShowsAlbum ? "album" : names[idx];

    public bool Takes(PointerKind kind) => kind.IsDrag();

    public bool WantsDrag(Vector2 movement) => Math.Abs(movement.X) > Math.Abs(movement.Y);

    public void OnPointer(in PointerEvent e)
    {
        if (IsLocked()) return;
        if (e.Kind == PointerKind.DragBegin)
        {
            turner.BeginDrag();
            isDialog = true;
        }
        else if (e.Kind == PointerKind.Drag) turner.Drag(e.Movement.X, strip.Width);
        else if (e.Kind == PointerKind.DragEnd && turner.IsDragged)
        {
            turner.EndDrag();
            tabs.Select(targetIndex, animate: isInited);
            Run(Settle());
        }
    }

    /// <summary>Jumps to the home page, without scrolling there.</summary>
    public void Return()
    {
        isDialog = false;
        turner.JumpTo(Home);
        tabs.Select(Home, animate: isInited);
        Show();
    }

    IEnumerator<Wait> Settle()
    {
        yield return Wait.Seconds(0.05f);
        if (!turner.IsDragged) isDialog = false;
    }

    public void Update()
    {
        appeventTimer += Time.Delta;
        turner.Move(Time.UnscaledDelta);
        if (turner.Place != shown) Show();
    }

    /// <summary>
    /// Moves the pages, and the mark on the tabs, to the current place. Switches off the contents of pages that are out of view.
    /// </summary>
    void Show()
    {
        shown = turner.Place;
        tabs.Follow(shown);
        Behind.Active = shown is < 0 or > SIZE - 1;
        float width = strip.Width;
        // In a wide window the edges of turning pages are soft. A page that lies still has none, so that its neighbours stay unseen.
        strip.SeenBeyond = Screen.Margin.X > 0 ? SoftEdge * Math.Min(1, MathF.Abs(shown - MathF.Round(shown)) * 6) : 0;
        for (int i = 0; i < pages.Count; i++)
        {
            float x = (i - shown) * width;
            pages[i].AnchoredPosition = new(x, 0);
            pages[i].IsInView = MathF.Abs(x) < width;
        }
    }
}
