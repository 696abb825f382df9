using System.Reflection;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Undoes a login that fails halfway. Otherwise the game would go on with a mixture of two records.</summary>
public static partial class PlayerDataManager
{
    /// <summary>
    /// Returns an action that restores the present state of the game. The action doesn't replace parts that are still the same,
    /// since screens may be showing them.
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
