namespace Velmorra.Data;

/// <summary>The player's place in a talent show, as the server's replies tell it.</summary>
public sealed class UserTalentShow
{
    public int uid;
    public int year;
    public int week_number;
    public int show_id;
    public int group_id;
    public int cup;
}
