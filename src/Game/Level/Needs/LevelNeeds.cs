using Velmorra.Engine;

namespace Velmorra.Level;

/// <summary>
/// What levels need from the lobby and the shop, which are built on levels. The lobby and the shop set their part when the game starts.
/// </summary>
public static class LevelNeeds
{
    sealed class Nobody : ILevelLobby, ILevelShop;

    static LevelNeeds()
    {
        GameLoop.OnReset(Reset);
        Reset();
    }

    public static ILevelLobby Lobby { get; set; } = null!;
    public static ILevelShop Shop { get; set; } = null!;

    static void Reset()
    {
        var nobody = new Nobody();
        Lobby = nobody;
        Shop = nobody;
    }
}
