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
    static readonly List<Reminder> waiting = [];
    static readonly Dictionary<uint, Reminder> shown = [];

    static Reminders() => GameLoop.OnReset(Reset);

    /// <summary>None without a window.</summary>
    public static INotificationService? Service { get; set; }
    public static bool IsAvailable => Service?.IsAvailable == true;
    public static IReadOnlyList<Reminder> Waiting => waiting;

    /// <summary>The one that the player has clicked last.</summary>
    public static Reminder? LastOpened { get; private set; }

    public static void Add(Reminder reminder) => waiting.Add(reminder);

    public static void CancelWaiting() => waiting.Clear();

    public static void RemoveShown()
    {
        foreach (uint one in shown.Keys) Service?.Remove(one);
        shown.Clear();
    }

    /// <summary>The window's loop asks for this, which goes on while the game rests.</summary>
    public static void ShowDue()
    {
        for (int i = waiting.Count - 1; i >= 0; i--)
        {
            if (waiting[i].Due > DateTimeOffset.UtcNow) continue;
            var due = waiting[i];
            waiting.RemoveAt(i);
            uint number = Service?.Show(due) ?? 0;
            if (number != 0) shown[number] = due;
            else Log.Info($"Reminder: {due.Title} {due.Body}");
        }
    }

    public static void Open(uint number) => LastOpened = shown.GetValueOrDefault(number) ?? LastOpened;

    static void Reset()
    {
        waiting.Clear();
        shown.Clear();
        Service = null;
        LastOpened = null;
    }
}
