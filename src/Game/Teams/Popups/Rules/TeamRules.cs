using System.Globalization;
using Community.Guild.UI;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>Lets a leader choose who can join the team: its type, and the level that players need.</summary>
public sealed class TeamRules : Rect
{
    const int LevelStep = 50;

    static readonly TextStyle caption = Look.Headline with { Size = 28, Align = TextAlign.Left };

    readonly GuildType type = new();
    readonly StepFrame level;

    public TeamRules() : base(560, 168)
    {
        level = new(() => OnClickLevel(left: false), () => OnClickLevel(left: true));
        Children.Add(Row("Team_Rules_Type", type, 42));
        Children.Add(Row("Team_Rules_Level", level, -42));
        Show((int)GuildTypeEnum.Type_Public, 0);
    }

    /// <summary>A <see cref="GuildTypeEnum"/>.</summary>
    public int guildType => (int)type.GetSelectValue();

    /// <summary>The level that players need to join.</summary>
    public int minumLevel { get; private set; }

    public void Show(int guildType, int minimumLevel)
    {
        type.SetValue(guildType);
        SetLevel(minimumLevel);
    }

    /// <summary>
    /// Raises or lowers the level that players need to join by one step. It can't be raised above the leader's own level.
    /// </summary>
    /// <param name="left">True to raise the level, false to lower it.</param>
    public void OnClickLevel(bool left)
    {
        int next = minumLevel + LevelStep;
        if (!left) SetLevel(Math.Max(0, minumLevel - LevelStep));
        else if (PlayerDataManager.Level >= next) SetLevel(next);
        else SimpleAlert.ShowOverPopups("Team_Error_Require_Level", 0, next);
    }

    void SetLevel(int value)
    {
        minumLevel = value;
        level.Value.Text = value.ToString(CultureInfo.InvariantCulture);
    }

    static Rect Row(string term, Rect control, float y)
    {
        control.Anchors = Anchors.Right;
        control.X = -control.Width / 2;
        return new(560, 76)
        {
            Y = y,
            Children = { new Label(caption) { Term = term, Anchors = Anchors.Fill, Margins = new(4, 0, control.Width + 12, 0) }, control },
        };
    }
}
