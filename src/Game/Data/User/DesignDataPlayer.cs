namespace Velmorra.Data;

/// <summary>The player, as far as the design data asks.</summary>
sealed class DesignDataPlayer : ISpecPlayer
{
    public int Level => PlayerDataManager.Level;
    public bool PlaysLeague => PlayerDataManager.IsLeagueEnter();
    public int LeagueLevel => PlayerDataManager.LeagueLevel;
    public int? Cookies => PlayerDataManager.GetCurrentPobbleCookieData()?.mission_value;
}
