namespace Velmorra.Engine;

/// <summary>A message that the system shows outside the window, once its time has come.</summary>
public sealed record Reminder(int Id, string Title, string Body, string Data, DateTimeOffset Due);

/// <summary>The system's notifications.</summary>
public interface INotificationService
{
    /// <summary>Whether the system can show notifications at all.</summary>
    bool IsAvailable { get; }

    /// <summary>Shows a reminder and returns the number by which it can be removed; 0 if it can't be shown.</summary>
    uint Show(Reminder reminder);
    void Remove(uint shown);
}

/// <summary>All reminders: those that wait for their time, and those that are shown. They are gone when the program ends.</summary>
public static class Reminders
{
    /// <summary>
    /// How late a reminder may still be shown. Without a limit, all that were due while the machine slept would come up at
    /// once.
    /// </summary>
    static readonly TimeSpan longestDelay = TimeSpan.FromHours(1);

    static readonly List<Reminder> waiting = [];
    static readonly List<(uint Number, int Id)> onShow = [];

    /// <summary>
    /// The reminders that were shown and not clicked yet, by their numbers. Removed ones are kept too: a click on a
    /// reminder brings the window back, and the game may then remove the reminder before the click is reported.
    /// </summary>
    static readonly Dictionary<uint, Reminder> shown = [];

    static Reminders() => GameLoop.OnReset(Reset);

    /// <summary>Shows notifications. Null without a window.</summary>
    public static INotificationService? Service { get; set; }
    public static bool IsAvailable => Service?.IsAvailable == true;
    public static IReadOnlyList<Reminder> Waiting => waiting;

    /// <summary>Raised when a reminder has come up outside the window.</summary>
    public static event Action<Reminder>? Delivered;

    /// <summary>Raised when the player has clicked a reminder.</summary>
    public static event Action? Opened;

    /// <summary>The reminder that the player clicked last.</summary>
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

    /// <summary>Shows the reminders whose time has come. The window's loop calls this, since it goes on while the game is paused.</summary>
    public static void ShowDue()
    {
        for (int i = waiting.Count - 1; i >= 0; i--)
        {
            // A listener that hears of one reminder may cancel others.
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
