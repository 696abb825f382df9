using Module_3Match;
using Velmorra.Engine.Animation;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>Things whose coloured parts go one by one.</summary>
public class PartedTests : BoardTest
{
    /// <summary>A hit with its cause, "N:R" for a red piece and "" for none.</summary>
    static void Hit(string cause, int power = 1)
    {
        Cell(0, 0).info.OnCrush(new(BlockKey.Parse(cause).GetNewBlock(), nearCrush: false, power: power));
        Frames(2);
    }

    /// <summary>The colours that a player sees, "-" where a part is gone.</summary>
    static string Seen(params string[] parts) => string.Concat(parts.Select(part => Piece(0, 0).resourceObject!.Entity![part]!).Select(part =>
        part.Active && part.Get<Animator>()!.StateName() is var state and not "None" ? state : "-"));

    [Theory]
    [InlineData("RRGB", "N:R", "-RGB")]
    [InlineData("RRGB", "N:R N:R", "--GB")]
    [InlineData("RGBG", "N:Y", "RGBG")]
    [InlineData("RGBY", "S4:", "RGBY")]
    [InlineData("OOOO", "S1:H S2:", "--OO")]
    public void APotionBreaksForItsColour(string potions, string hits, string left)
    {
        PlayRecord(2, 2, $"O8:{potions},,,", missions: "O8::4");
        foreach (var cause in hits.Split(' ')) Hit(cause);
        Assert.Equal(left, Seen("UL", "UR", "DL", "DR"));
        Assert.Equal(left.Count(part => part != '-'), Level.GetRemainMissionCount("O8"));
    }

    [Fact]
    public void AHitForAllEmptiesTheTray()
    {
        PlayRecord(2, 2, "O8:RGBY,,,", missions: "O8::4");
        Hit("N:G");
        Hit("", power: 99);
        Assert.All(Board.slotList, cell => Assert.True(cell.IsSlotEmpty()));
        Assert.Equal(InGameManager.GameState.Success, Level.state);
    }
}
