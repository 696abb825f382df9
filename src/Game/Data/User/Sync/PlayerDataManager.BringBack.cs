using System.Reflection;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Undoes a login that has failed half-way, with parts of two records mixed.</summary>
public static partial class PlayerDataManager
{
    /// <summary>
    /// Returns an action that puts the game back as it is now. Parts that haven't changed by then stay the same objects, since
    /// screens may be showing them.
    /// </summary>
    public static Action Remember()
    {
        var (bringBack, player, before) = (Preferences.Remember(), Record, CloneUserData(Record));
        var session = (isLoginSuccess, IsBehind, loginServerUserData, lastServerData);
        before.user_due_list = player.user_due_list?.ToList();
        var wins = Dues.Of<GameEndInfo>().ConvertAll(static won => (won, won.isBooked));
        return () =>
        {
            bringBack();
            foreach (var (won, isBooked) in wins) won.isBooked = isBooked;
            foreach (var part in typeof(UserData).GetFields(BindingFlags.Instance | BindingFlags.Public))
                if (Json.Write(part.GetValue(player)) != Json.Write(part.GetValue(before))) part.SetValue(player, part.GetValue(before));
            userData = player;
            (isLoginSuccess, IsBehind, loginServerUserData, lastServerData) = session;
            PlayerNeeds.Server.SetUser(player.uid);
        };
    }
}
