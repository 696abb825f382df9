namespace Velmorra.Engine;

public enum LogType { Error, Assert, Warning, Information, Exception }

/// <summary>
/// The program's log. Warnings and errors are printed to the console. Plain information only reaches the listeners, which are
/// called at once.
/// </summary>
public static class Log
{
    static readonly HashSet<string> said = [];

    /// <summary>Raised for each message, with its text, the stack trace (may be empty) and the type.</summary>
    public static event Action<string, string, LogType>? Written;

    public static void Info(string text) => Write(text, "", LogType.Information);
    public static void Warning(string text) => Write(text, "", LogType.Warning);
    public static void Error(string text) => Write(text, "", LogType.Error);
    public static void Exception(Exception error, string where = "") =>
        Write($"{where}{(where == "" ? "" : ": ")}{error.GetType().Name}: {error.Message}", error.StackTrace ?? "", LogType.Exception);

    /// <summary>
    /// Logs a warning only once. Otherwise a missing sprite or sound would be logged each time that the game asks for it.
    /// </summary>
    public static void Once(string text)
    {
        lock (said)
            if (!said.Add(text)) return;
        Warning(text);
    }

    static void Write(string text, string stack, LogType type)
    {
        if (type != LogType.Information)
            Console.Error.WriteLine(stack == "" ? $"[{type}] {text}" : $"[{type}] {text}\n{stack}");
        Written?.Invoke(text, stack, type);
    }

    public static void Reset()
    {
        Written = null;
        lock (said) said.Clear();
    }
}
