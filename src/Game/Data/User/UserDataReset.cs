/*
 * Hands three reset methods to the game loop; the runtime runs this at module load, without an
 * explicit call.
 */
using System.Runtime.CompilerServices;
using Velmorra.Engine;

namespace Velmorra.Data;

static class UserDataReset
{
    [ModuleInitializer]
    internal static void Register()
    {
        GameLoop.OnReset(PlayerDataManager.Reset);
        GameLoop.OnReset(LocalUserDataManager.Reset);
        GameLoop.OnReset(PlayerNeeds.Reset);
    }
}
