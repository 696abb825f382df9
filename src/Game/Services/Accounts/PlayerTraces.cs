using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Net;

namespace Velmorra.Services;

/// <summary>What this device keeps of its player.</summary>
public static class PlayerTraces
{
    /// <summary>After the account was deleted: the next start begins with a new player. Until then nothing is saved.</summary>
    public static void Erase()
    {
        AppEventDataManager.appEventUserData = new();
        PlayerDataManager.ForgetPlayer();
        LocalUserDataManager.Reset();
        foreach (var erase in new[] { PacketContainer.Erase, FacebookManager.ErasePictures, ErasePreferences })
        {
            try { erase(); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Exception(error, "erasing the player"); }
        }
    }

    /// <summary>Others may have played here too. A server that loses its file finds their games by what this device knows of their accounts.</summary>
    static void ErasePreferences() =>
        Preferences.EraseAllBut(static key => OtherPlayers.IsOne(key) || GameMemory.IsOfOther(key) || KnownPlayers.IsOfOther(key));
}
