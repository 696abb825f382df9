using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Net;

namespace Velmorra.Services;

/// <summary>All that this device stores about its player, except the device's own id.</summary>
public static class PlayerTraces
{
    /// <summary>
    /// Erases everything after the account was deleted, so that the next start begins with a new player. Until then nothing is saved.
    /// </summary>
    public static void Erase()
    {
        int player = PlayerDataManager.UserID;
        AppEventDataManager.appEventUserData = new();
        PlayerDataManager.ForgetPlayer();
        LocalUserDataManager.Reset();
        foreach (var erase in new[] { () => PacketContainer.Erase(player), FacebookManager.ErasePictures, ErasePreferences })
        {
            try { erase(); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Exception(error, "erasing the player"); }
        }
    }

    /// <summary>
    /// Erases all preferences except those of other players on this device. These hold the other players' games, which the server may not
    /// have in full.
    /// </summary>
    static void ErasePreferences() =>
        Preferences.EraseAllBut(static key => OtherPlayers.IsOne(key) || GameMemory.IsOfOther(key) || KnownPlayers.IsOfOther(key));
}
