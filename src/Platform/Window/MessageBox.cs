using SDL;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>
/// The system's own message box, for errors that the game's window can't show. The text also goes to the console, in case there is no
/// display.
/// </summary>
public static unsafe class MessageBox
{
    /// <summary>Tells the player why the program ends. Unexpected errors are also logged.</summary>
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
