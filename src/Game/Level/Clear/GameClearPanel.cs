using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>A won level by its number, with a word for how well it went.</summary>
public sealed class GameClearPanel : Panel
{
    readonly Label levelLocal = new(Look.PinkRibbon.Text with { Size = 40 }) { Y = 4 };
    readonly Label clearText = new(Look.Headline with { Size = 40 }) { Y = -34, Width = 480, Height = 100 };
    int moveCnt;

    public GameClearPanel() : base(Look.Cream, 540, 230)
    {
        Children.Add(new Panel(Look.PinkRibbon, 420, 84) { Anchors = Anchors.Top, Children = { levelLocal } });
        Children.Add(clearText);
    }

    public void InitData(int gid, int moveCnt)
    {
        this.moveCnt = moveCnt;
        levelLocal.ShowLevel(gid, CorvaltonIngameManager.Current?.IsLeague ?? PlayerDataManager.IsLeagueEnter());
        clearText.Term = string.Create(CultureInfo.InvariantCulture, $"Level_Clear_{CheckMove()}");
    }

    /// <summary>0 for a narrow win, up to 3.</summary>
    public int CheckMove() => moveCnt switch { <= 3 => 0, <= 7 => 1, <= 9 => 2, _ => 3 };
}
