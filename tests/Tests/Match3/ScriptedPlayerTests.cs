/*
 * Lets an AITesterManager play small boards and checks its first move, its use of a booster and
 * what its monitor logs. Play builds the level, then Begin puts the tester and a monitor into the
 * scene and starts it, and the tester acts while frames pass. Listeners are added between these
 * two steps, so that the first move cannot slip by.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Xunit;
using static Module_3Match.AITesterManager;

namespace Velmorra.Tests.Match3;

/// <summary>Which move each scripted player makes first.</summary>
public sealed class ScriptedPlayerTests : BoardTest
{
    /// <summary>
    /// In boxesBelowOneRow one swap can complete PPYP at the top or RRGR just above the boxes. Only
    /// the lower row lies beside boxes, so the choice shows what the player prefers;
    /// redBoxesBelowRedRow asks the same with coloured boxes.
    /// </summary>
    static readonly string[]
        mixed = ["GBRB", "-3GR", "BRBG"],
        colourBomb = ["GBRB", "4RGR", "BRBG"],
        missile = ["GYR", "R2B", "YGP"],
        missileAndRow = ["GYRB", "R2BY", "PPGP"],
        boxesBelowOneRow = ["PPYP", "YBGB", "GYBY", "RRGR", "###B"],
        redBoxesBelowRedRow = ["PPYP", "YBGB", "GYBY", "RRGR", "(((B"],
        oneBoxLeft = ["RGB#", "G2RY", "BPGP"];

    public static TheoryData<string, AIType, string[], string> Moves => new()
    {
        { "two special pieces that lie side by side", AIType.Default, mixed, "(0, 1)-(1, 1)" },
        { "a colour bomb is tapped, not swapped with a plain piece", AIType.Default, colourBomb, "(0, 1)" },
        { "a missile when there is nothing else", AIType.Default, missile, "(1, 1)" },
        { "a row rather than a missile", AIType.Default, missileAndRow, "(3, 0)-(2, 0)" },
        { "the row that breaks boxes", AIType.Smart, boxesBelowOneRow, "(3, 1)-(2, 1)" },
        { "the row in the colour of the boxes", AIType.Smart, redBoxesBelowRedRow, "(3, 1)-(2, 1)" },
        { "a missile for the last box", AIType.Smart, oneBoxLeft, "(1, 1)" },
    };

    [Theory]
    [MemberData(nameof(Moves))]
    public void Takes(string what, AIType player, string[] board, string move)
    {
        Play(board, missions: "O1::9");
        string made = "";
        Level.AddEvent(InGameManager.EventType.Swap, info => made = $"{info.swapInfo!.slotA.index}-{info.swapInfo.slotB!.index}");
        Level.AddEvent(InGameManager.EventType.Click, info => made = $"{info.slot!.index}");
        Begin(player);
        // Single frames let the loop stop at the first report, before a later move can overwrite
        // it. If 300 frames bring no move, the text stays empty and the assertion fails.
        for (int i = 0; i < 300 && made == ""; i++) Frames(1);
        Assert.True(made == move, $"{what}: {made}, not {move}");
    }

    [Theory]
    [InlineData(AIType.Smart)]
    [InlineData(AIType.Multi)]
    public void Uses_the_booster_that_a_lesson_puts_into_its_hand(AIType player)
    {
        Play(["GBRB", "R#GR", "BRBG"], missions: "O1::9", tutorials: "1,1-1,1-N-UseHammer-0");
        Begin(player);
        Frames(200);
        Assert.False(Level.TutorialAssistant!.IsActive);
        Assert.Null(Board.GetSlot((1, 1))!.Blocks[Layer.Block]);
    }

    /// <summary>When the log is written, the pieces of the last move are gone or have changed places.</summary>
    [Theory]
    [InlineData("R23B", "(1, 1)-S2 x (2, 1)-S3")]
    [InlineData("R4GB", "(1, 1)-S4 x (2, 1)-N")]
    [InlineData("R3GB", "(1, 1)-S3 x (2, 1)-N")]
    public void Leaves_the_pieces_of_the_last_move_in_the_log(string row, string move)
    {
        Play([row, "BYRY"], refill: true);
        var monitor = new AITesterMonitor { writesFiles = false, txtLog = new(Look.Body) };
        Enter(new SceneObject { Components = { monitor } });
        // LevelStart comes before the swap and LevelEnd after the board has settled. By then the
        // cells no longer hold the swapped pieces, so the monitor must have noted them in between.
        monitor.LevelStart(AIType.Smart, 1, Level);
        Swap(1, 1, 2, 1);
        Settle();
        monitor.LevelEnd(Level);
        Assert.Contains(move, monitor.txtLog.Text);
    }

    static void Begin(AIType player)
    {
        // The callbacks do nothing and the map number is fixed, so the tester runs without buttons
        // or an input field.
        var tester = new AITesterManager { btnBack = () => { }, btnStart = () => { }, btnNextMap = () => { }, inputMapNum = () => "1", typeAI = player };
        Enter(new SceneObject { Components = { tester, new AITesterMonitor { writesFiles = false } } });
        tester.Play(1);
    }
}
