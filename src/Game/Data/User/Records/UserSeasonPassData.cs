namespace Velmorra.Data;

/// <summary>A step that the player reached, in one column of the monthly pass.</summary>
public sealed record UserSeasonPassData : ListedUserData
{
    /// <summary>The number of the step.</summary>
    public int season_pass_id;

    /// <summary>The year and month of the pass to which this entry belongs, in US Pacific time.</summary>
    public int year;
    public int month;

    /// <summary>0 free column, 1 VIP column.</summary>
    public int is_season_pass;

    /// <summary>1 once claimed.</summary>
    public int is_reward;

    public UserSeasonPassData() { }

    public UserSeasonPassData(int season_pass_id, int year, int month, int is_season_pass, int is_reward)
    {
        this.season_pass_id = season_pass_id;
        this.year = year;
        this.month = month;
        this.is_season_pass = is_season_pass;
        this.is_reward = is_reward;
    }

    public object GetDictionaryKeyValue() => $"{season_pass_id}:{is_season_pass}";
}
