/*
 * Passes the engine's clipboard text through SDL, reading null as empty.
 */
using SDL;
using Velmorra.Engine;

namespace Velmorra.Platform;

sealed class DesktopClipboard : IClipboard
{
    public string Text
    {
        get => SDL3.SDL_GetClipboardText() ?? "";
        set => SDL3.SDL_SetClipboardText(value);
    }
}
