using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Velmorra.Engine;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>Shows notifications on the desktop. SDL's functions for it are declared here, as our C# binding of SDL lacks them.</summary>
sealed unsafe partial class DesktopNotifications(AppIcon icon) : INotificationService
{
    const string Library = "SDL3";

    /// <summary>
    /// The property for the icon. On Windows, the "image" property would put the icon below the text. macOS shows the application's icon by
    /// itself.
    /// </summary>
    static readonly string iconProperty = OperatingSystem.IsWindows() ? "SDL.notification.header_icon" : "SDL.notification.image";

    bool? isAvailable;

    /// <summary>
    /// Whether the system lets the game show notifications. The system is asked only once, when the answer is first needed.
    /// </summary>
    public bool IsAvailable => isAvailable ??= SDL_RequestNotificationPermission();

    public uint Show(Reminder reminder)
    {
        var content = SDL_CreateProperties();
        SDL_SetStringProperty(content, "SDL.notification.title", reminder.Title);
        SDL_SetStringProperty(content, "SDL.notification.message", reminder.Body);
        if (!OperatingSystem.IsMacOS()) SDL_SetPointerProperty(content, iconProperty, (nint)icon.Surface);
        uint shown = SDL_ShowNotificationWithProperties((uint)content);
        SDL_DestroyProperties(content);
        return shown;
    }

    public void Remove(uint shown) => SDL_RemoveNotification(shown);

    [LibraryImport(Library)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    [return: MarshalAs(UnmanagedType.I1)]
    private static partial bool SDL_RequestNotificationPermission();

    [LibraryImport(Library)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    private static partial uint SDL_ShowNotificationWithProperties(uint properties);

    [LibraryImport(Library)]
    [UnmanagedCallConv(CallConvs = [typeof(CallConvCdecl)])]
    [return: MarshalAs(UnmanagedType.I1)]
    private static partial bool SDL_RemoveNotification(uint notification);
}
