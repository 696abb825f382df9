using Module_3Match;
using Xunit;
using static Module_3Match.DynamicBalanceAssistant.Type;

namespace Velmorra.Tests.Match3;

/// <summary>The help for a player who falls behind.</summary>
public class DynamicBalanceTests : BoardTest
{
    sealed class Help(float strength) : DynamicBalanceAssistant
    {
        public override float DynamicBalanceRate => strength;
    }

    static Help Start(float strength, int rate = 20)
    {
        var help = new Help(strength);
        Level.Object.Add(help);
        help.Initialize(new() { rate = rate });
        Level.DynamicBalanceAssistant = help;
        return help;
    }

    /// <summary>
    /// The four colours share a total weight of 4. Each share depends on how many pieces of the colour are on the board: eleven
    /// red, six green, four blue and two yellow. The box keeps its weight of 5. The orange piece must not fall at all.
    /// </summary>
    [Theory]
    [InlineData(Both, 2, "1.78 0.89 0.89 0.44 0 5")]
    [InlineData(MostMore, 3, "2 0.67 0.67 0.67 0 5")]
    [InlineData(LeastLess, 2, "1.14 1.14 1.14 0.57 0 5")]
    [InlineData(Both, 0, "1 1 1 1 0 5")]
    public void CommonColoursGetMoreAndRareOnesLess(DynamicBalanceAssistant.Type type, float strength, string weights)
    {
        Play(["RGRGRG", "GRGRGR", "RBRBRB", "BRYRYO"]);
        var help = Start(strength);
        help.type = type;
        help.GetBlockKey(new()
        {
            [new("N", "R")] = 1, [new("N", "G")] = 1, [new("N", "B")] = 1, [new("N", "Y")] = 1, [new("N", "O")] = 0, [new("O1", "1")] = 5,
        });
        Assert.Equal(weights, string.Join(' ', help.lastDynamicRate.Values.Select(weight => FormattableString.Invariant($"{weight:0.##}"))));
    }

    [Fact]
    public void AnEmptyBoardChangesNoWeight()
    {
        Play(["..."]);
        var help = Start(1);
        Assert.Equal(new("N", "G"), help.GetBlockKey(new() { [new("N", "G")] = 1 }));
    }

    /// <summary>The goal is six red pieces in three moves. The first move collects three, the second none.</summary>
    [Fact]
    public void OnlyWhoFallsBehindIsHelped()
    {
        Play(["RRBR", "GGYG"], "N:R:6", moves: 3);
        var help = Start(2);
        Assert.True(help.IsDynamicBalanceActive());
        Swap(2, 1, 3, 1);
        Settle();
        Assert.False(help.IsDynamicBalanceActive());
        Swap(2, 0, 3, 0);
        Settle();
        Assert.True(help.IsDynamicBalanceActive());
        Assert.False(Start(2, rate: 0).IsDynamicBalanceActive());
    }
}
