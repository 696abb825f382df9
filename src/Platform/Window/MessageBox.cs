using SDL;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>
/// The system's own box, for what has to be said where the game's window can't. The console hears it too: there may be no
/// display, and whoever starts the program by its icon sees no console.
/// </summary>
public static unsafe class MessageBox
{
    /// <summary>Why the program ends. What nobody has foreseen is logged with its origin.</summary>
    public static void Show(Exception error)
    {
        if (error.InnerException is { } cause) Log.Warning(cause.Message);
        if (error is HopelessException) Show(error.Message);
        else
        {
            Log.Exception(error);
            Show("Start_Failed", MissingLibrary.Find(error) ?? error.Message);
        }
    }

    public static void Show(string term, string about) => Show(string.Format(Texts.Culture, Texts.Get(term), about));

    static void Show(string text)
    {
        Console.Error.WriteLine(text);
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, "Velmorra", text, null);
    }
}
