namespace Velmorra.Data;

/// <summary>Tells the design data how far the player has come.</summary>
sealed class DesignDataPlayer : ISpecPlayer
{
    public int Level => PlayerDataManager.Level;
    public bool PlaysLeague => PlayerDataManager.IsLeagueEnter();
    public int LeagueLevel => PlayerDataManager.LeagueLevel;
    public int? Cookies => PlayerDataManager.GetCurrentPobbleCookieData()?.mission_value;
}
