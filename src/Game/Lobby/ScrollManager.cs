using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Services;

namespace Velmorra.Lobby;

/// <summary>
/// Turns the lobby's five pages: by a tab, by a flick, or by a slow drag to the nearest. The place on the strip runs from 0
/// at the first page to 1 at the last.
/// </summary>
public sealed class ScrollManager(Rect strip, LobbyTabs tabs, IReadOnlyList<LobbyPage> pages) : Component, IStart, IUpdate, IPointerTaker
{
    public const int SIZE = 5, Home = 2, Team = 3;

    const float distance = 0.25f, FlickSeconds = 0.3f, FlickWay = 100, PerFrame = 0.2f;
    static readonly string[] names = ["shop", "ranking", "lobby", "team", "episode"];

    float targetPos = 0.5f, curPos = 0.5f, value = 0.5f, shown = -1;
    float timer, deltaValue, appeventTimer;
    int preIdx = Home;
    bool isDrag, isInited;

    public int targetIndex { get; private set; } = Home;
    public int CurrentTabIndex => targetIndex;

    /// <summary>A finger moves the strip, or did a moment ago: what it touches on the way isn't meant.</summary>
    public bool isDialog { get; private set; }

    /// <summary>While a lesson runs, the strip stands still.</summary>
    public Func<bool> IsLocked { get; init; } = static () => false;

    public void Start()
    {
        OnClickTab(Home);
        isInited = true;
    }

    /// <summary>Where things fly that belong to a page.</summary>
    public SceneObject GetBtnTr(int idx) => tabs.IconOf(idx);

    public void OnClickTab(int idx)
    {
        if (idx != targetIndex) LobbyTabs.Feel();
        GoTo(idx);
        if (isInited) AppEventManager.SendAppEventTab_Open(names[idx], appeventTimer, names[preIdx]);
        appeventTimer = 0;
        preIdx = idx;
    }

    public bool Takes(PointerKind kind) => kind.IsDrag();

    public bool WantsDrag(Vector2 movement) => Math.Abs(movement.X) > Math.Abs(movement.Y);

    public void OnPointer(in PointerEvent e)
    {
        if (IsLocked()) return;
        if (e.Kind == PointerKind.DragBegin)
        {
            (timer, deltaValue, curPos) = (0, 0, Nearest(value) * distance);
            isDrag = isDialog = true;
        }
        else if (e.Kind == PointerKind.Drag && isDrag) Drag(e.Movement.X);
        else if (e.Kind == PointerKind.DragEnd && isDrag) LetGo();
    }

    void Drag(float movement)
    {
        deltaValue += movement;
        value = Math.Clamp(value - movement / (strip.Width * (SIZE - 1)), -0.03f, 1.03f);
    }

    void LetGo()
    {
        isDrag = false;
        GoTo(PageAfter(curPos, value, deltaValue, timer));
        Run(Settle());
    }

    /// <summary>Where the strip comes to rest after a drag.</summary>
    public static int PageAfter(float from, float at, float way, float seconds)
    {
        int page = (int)MathF.Round(from / distance);
        if (seconds >= FlickSeconds) return Nearest(at);
        return Math.Clamp(page - (way > FlickWay ? 1 : way < -FlickWay ? -1 : 0), 0, SIZE - 1);
    }

    /// <summary>Exactly between two pages, either will do.</summary>
    static int Nearest(float at) => Math.Clamp((int)MathF.Round(at / distance), 0, SIZE - 1);

    void GoTo(int idx)
    {
        targetIndex = idx;
        targetPos = idx * distance;
        tabs.Select(idx, animate: isInited);
    }

    /// <summary>Without the way there: the home page is in view from now on.</summary>
    public void Return()
    {
        isDrag = isDialog = false;
        GoTo(Home);
        value = shown = targetPos;
        Show();
    }

    IEnumerator<Wait> Settle()
    {
        yield return Wait.Seconds(0.05f);
        if (!isDrag) isDialog = false;
    }

    public void Update()
    {
        appeventTimer += Time.Delta;
        if (isDrag) timer += Time.Delta;
        else if (value != targetPos) value = MathF.Abs(targetPos - value) < 0.0005f ? targetPos : value + (targetPos - value) * (1 - MathF.Pow(1 - PerFrame, Time.UnscaledDelta * 60));
        if (value == shown) return;
        shown = value;
        Show();
    }

    /// <summary>What is out of view goes on working, but isn't drawn.</summary>
    void Show()
    {
        float width = strip.Width;
        for (int i = 0; i < pages.Count; i++)
        {
            float x = (i * distance - value) / distance * width;
            pages[i].AnchoredPosition = new(x, 0);
            pages[i].IsInView = MathF.Abs(x) < width;
        }
    }
}
