using System.Reflection;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>A login may fail half-way, with a part of one record in the place of another.</summary>
public static partial class PlayerDataManager
{
    /// <summary>Whoever is given this puts the game back as it is now. What hasn't changed stays the same thing for those who show it.</summary>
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
