/*
 * Checks the panel that sets what the sources on the board drop. The constructor builds the whole
 * editor, because the panel and the board work together: creating or selecting a source on the
 * board changes what the panel's rows show. The tests switch rows off for one source, read the
 * shares of the rows, and put the blocks that drop first in order.
 */
using Module_3Match;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.Maptool;

public sealed class GeneratorPanelTests : GameTest
{
    readonly MaptoolManager editor;
    readonly MaptoolSetGeneratorPanel panel;
    readonly MaptoolBoard board;

    public GeneratorPanelTests()
    {
        editor = Enter(MaptoolScene.Build()).Get<MaptoolManager>()!;
        Frames(2);
        (panel, board) = (editor.blockGeneratorPanel, editor.board);
        for (int x = 0; x < 3; x++) board.CreateSlot(x, 8, new Slot_Normal());
        // The first two blocks have the limit -1 and are created with firstGenerate; O3: has the
        // limit 3 and is created without it.
        foreach (var (key, ratio, limit) in new[] { ("N:R", 10, -1), ("N:G", 30, -1), ("O3:", 5, 3) })
            panel.CreateRateInfo(BlockKey.Parse(key).GetNewBlock()!, ratio, limit, firstGenerate: limit < 0);
    }

    /// <summary>
    /// The rows are searched anew at each use, hidden ones too, and then only those that are active
    /// themselves are kept.
    /// </summary>
    MaptoolGeneratorInfo[] Rows => [.. panel.GetAll<MaptoolGeneratorInfo>(inactiveToo: true).Where(row => row.Active)];
    MaptoolGeneratorPresetInfo[] First => [.. panel.GetAll<MaptoolGeneratorPresetInfo>(inactiveToo: true).Where(preset => preset.Active)];

    string Presets => string.Join(' ', panel.GetGeneratorPresetData());

    void AddFirst(params IEnumerable<string> keys)
    {
        foreach (string key in keys) panel.CreatePresetInfo(BlockKey.Parse(key).GetNewBlock()!);
    }

    [Fact]
    public void EachSourceKeepsWhatItLeavesOutAndWhatItDropsFirst()
    {
        var one = board.CreateDrop(0, 8)!;
        AddFirst("S1:H", "N:R", "N:R");
        panel.SetActiveList(one.excludeBlockParams, one.presetParams);
        Rows[0].GetDown<Button>(inactiveToo: true)!.Click();
        // Creating a source also picks it. The new one leaves nothing out, so the row just
        // switched off for the first source shows as active again.
        var other = board.CreateDrop(1, 8)!;
        Assert.True(Rows.All(row => row.isActive));

        panel.CreateRateInfo(new Block_Chick(), 1, -1, false);
        board.SelectDrop(0, 8);
        Assert.Equal(["N:R"], one.excludeBlockParams);
        Assert.Equal(["S1:H", "N:R", "N:R"], one.presetParams);
        // The fourth row was added while the other source was picked, yet it is active for this
        // one too. Only N:R stays off.
        Assert.Equal([false, true, true, true], Rows.Select(row => row.isActive));
        Assert.Equal((0, 0), (other.excludeBlockParams.Count, other.presetParams.Count));

        board.DeleteDrop(0, 8);
        Assert.DoesNotContain(Rows, row => row.isActive);
    }

    [Fact]
    public void ARowShowsItsShareOfWhatThePickedSourceDrops()
    {
        board.CreateDrop(0, 8);
        Rows[2].GetDown<Button>(inactiveToo: true)!.Click();
        // With the third row off, the shares are 10 / 40 and 30 / 40. Its weight of 5 doesn't
        // count, but stays in the global data.
        Assert.Equal(["25%", "75%", "0%"], Rows.Select(row => row.GetAll<Label>(inactiveToo: true).First(label => label.Text.EndsWith('%')).Text));
        Assert.Equal("N:R:10:-1:1,N:G:30:-1:1,O3::5:3:0", panel.GetGlobalGanerateData());

        foreach (var row in Rows) row.GetDown<TextField>(inactiveToo: true)!.Text = "2000000000";
        // Two weights of 2000000000 add up to more than an int can hold, and the shares must still
        // come out right.
        Assert.Equal(["50%", "50%", "0%"], Rows.Select(row => row.GetAll<Label>(inactiveToo: true).First(label => label.Text.EndsWith('%')).Text));
    }

    [Fact]
    public void TheNextFirstDropIsPutBehindThePickedOne()
    {
        board.CreateDrop(0, 8);
        AddFirst("N:R", "N:G", "N:B");
        panel.SelectPresetInfo(First[1]);
        AddFirst("S2:");
        Assert.Equal("N:R N:G S2: N:B", Presets);

        panel.DeletePresetInfo(First[0]);
        AddFirst("N:Y");
        // N:Y goes to the end and not behind N:G, so the earlier pick no longer counts here.
        Assert.Equal("N:G S2: N:B N:Y", Presets);
        Assert.Equal(First.Select(preset => BlockKey.ToString(preset.BlockInfo)), panel.GetGeneratorPresetData());
    }
}
