using System.Globalization;
using System.Runtime.CompilerServices;

namespace Velmorra.Tests;

/// <summary>
/// Makes tests write numbers and dates as the game does, and play it in English, whatever language this machine is set to.
/// </summary>
static class SameCulture
{
    [ModuleInitializer]
    internal static void Use()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo("en");
    }
}
