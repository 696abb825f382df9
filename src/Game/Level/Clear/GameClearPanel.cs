using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>Shows the number of a won level, with a word for how well it went.</summary>
public sealed class GameClearPanel : Panel
{
    readonly TitleRibbon ribbon = new(Look.PinkRibbon, 430) { Anchors = Anchors.Top };
    readonly Label clearText = new(Look.Headline with { Size = 40 }) { Y = -34, Width = 480, Height = 100 };
    int moveCnt;

    public GameClearPanel() : base(Look.Cream, 540, 230)
    {
        Children.Add(ribbon);
        Children.Add(clearText);
    }

    public void InitData(int gid, int moveCnt)
    {
        this.moveCnt = moveCnt;
        ribbon.Title.ShowLevel(gid, CorvaltonIngameManager.PlaysLeague);
        clearText.Term = WinCheer.Praise(moveCnt);
    }

    // Nothing in the game calls this yet.
    public int CheckMove() => WinCheer.Grade(moveCnt);
}
