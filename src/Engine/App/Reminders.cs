namespace Velmorra.Engine;

/// <summary>What the system shows outside the window, once its time has come.</summary>
public sealed record Reminder(int Id, string Title, string Body, string Data, DateTimeOffset Due);

/// <summary>The system's notifications.</summary>
public interface INotificationService
{
    /// <summary>Whether there is anybody who shows them.</summary>
    bool IsAvailable { get; }

    /// <summary>The number under which it can be removed; 0 when nobody shows it.</summary>
    uint Show(Reminder reminder);
    void Remove(uint shown);
}

/// <summary>The reminders that wait and those on show. Nothing outlives the program.</summary>
public static class Reminders
{
    /// <summary>What came due while the machine slept would come all at once when it wakes.</summary>
    static readonly TimeSpan longestDelay = TimeSpan.FromHours(1);

    static readonly List<Reminder> waiting = [];
    static readonly List<(uint Number, int Id)> onShow = [];

    /// <summary>Those taken down too: the click that brings the window back may be heard after its focus.</summary>
    static readonly Dictionary<uint, Reminder> shown = [];

    static Reminders() => GameLoop.OnReset(Reset);

    /// <summary>None without a window.</summary>
    public static INotificationService? Service { get; set; }
    public static bool IsAvailable => Service?.IsAvailable == true;
    public static IReadOnlyList<Reminder> Waiting => waiting;

    /// <summary>One has come up outside the window.</summary>
    public static event Action<Reminder>? Delivered;

    /// <summary>The player has clicked one.</summary>
    public static event Action? Opened;

    /// <summary>The one that the player has clicked last.</summary>
    public static Reminder? LastOpened { get; private set; }

    public static void Add(Reminder reminder) => waiting.Add(reminder);

    public static void CancelWaiting() => waiting.Clear();
    public static void CancelWaiting(int id) => waiting.RemoveAll(reminder => reminder.Id == id);

    public static void RemoveShown() => RemoveShown(static _ => true);
    public static void RemoveShown(int id) => RemoveShown(one => one.Id == id);

    static void RemoveShown(Predicate<(uint Number, int Id)> isMeant)
    {
        foreach (var one in onShow.FindAll(isMeant)) Service?.Remove(one.Number);
        onShow.RemoveAll(isMeant);
    }

    /// <summary>The window's loop asks for this, which goes on while the game rests.</summary>
    public static void ShowDue()
    {
        for (int i = waiting.Count - 1; i >= 0; i--)
        {
            // Whoever hears of one may take others back.
            if (i >= waiting.Count) continue;
            var due = waiting[i];
            var delay = DateTimeOffset.UtcNow - due.Due;
            if (delay < TimeSpan.Zero) continue;
            waiting.RemoveAt(i);
            if (delay < longestDelay) Show(due);
        }
    }

    public static void Open(uint number)
    {
        if (!shown.Remove(number, out var opened)) return;
        LastOpened = opened;
        using (MainThread.Enter()) Opened.Raise(nameof(Opened));
    }

    static void Show(Reminder due)
    {
        uint number = Service?.Show(due) ?? 0;
        if (number == 0)
        {
            Log.Info($"Reminder: {due.Title} {due.Body}");
            return;
        }
        onShow.Add((number, due.Id));
        shown[number] = due;
        using (MainThread.Enter()) Delivered.Raise(nameof(Delivered), due);
    }

    static void Reset()
    {
        waiting.Clear();
        onShow.Clear();
        shown.Clear();
        Delivered = null;
        Opened = null;
        Service = null;
        LastOpened = null;
    }
}
