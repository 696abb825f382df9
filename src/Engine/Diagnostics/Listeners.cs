namespace Velmorra.Engine;

/// <summary>Calls event listeners. If one of them throws an exception, it is logged, and the others are still called.</summary>
public static class Listeners
{
    public static void Raise(this Action? listeners, object sender)
    {
        if (listeners == null) return;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(); }
            catch (Exception error) { Log.Exception(error, $"listener of {sender}"); }
        }
    }

    public static void Raise<T>(this Action<T>? listeners, object sender, T value)
    {
        if (listeners == null) return;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(value); }
            catch (Exception error) { Log.Exception(error, $"listener of {sender}"); }
        }
    }
}
