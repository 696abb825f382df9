/*
 * Fills the board and the panels from a level record, and gathers their state into a new record.
 * SetMaptoolByData builds a MaptoolLevel first, and only then clears and refills the editor;
 * TryFill wraps it and reports a record that can't be read. GetGameJsonData goes the other way and
 * takes its values from the controls, the board and the panels, not from the record that was
 * loaded.
 */
namespace Module_3Match;

/// <summary>Turns a level record into what the editor shows, and back.</summary>
public partial class MaptoolManager
{
    /// <summary>Shows a record. If it can't be read, throws a <see cref="LevelFormatException"/> before anything has changed.</summary>
    public void SetMaptoolByData(GameJsonData gameData)
    {
        var level = new MaptoolLevel(gameData);
        var map = level.Map;
        ClearAll();
        widthControl.SetText(map.size.X);
        heightControl.SetText(map.size.Y);
        moveControl.SetText(map.moves);
        board.ChangeWidth(map.size.X);
        board.ChangeHeight(map.size.Y);
        foreach (var (pos, kind) in level.Cells) board.CreateSlot(pos.X, pos.Y, kind);
        foreach (var (pos, block) in level.Blocks) board.SetBlock(pos.X, pos.Y, block);
        foreach (var (drop, block) in level.Drops) blockGeneratorPanel.CreateRateInfo(block, drop.rate, drop.count, drop.firstGenerate);
        foreach (var (goal, block) in level.Goals) blockMissionPanel.CreateMission(block, goal.count, new(goal.id, goal.parameter));
        dynamicBalancePanel.Initialize(map.dynamicBalances);
        // Must come after the drops are created above, because the exclusions are worked out from
        // the panel's list of them.
        ShowSources(map);
        tutorialPanel.InitLists(map.tutorials);
        difficultyTypeControl.SetValue(gameData.difficulty);
        OnDropSelectChange(board.SelectedDropPoint);
        Run(CheckMapValidation());
    }

    /// <summary>
    /// Marks the cells into which new pieces fall. A record lists the pieces that fall into a cell, but the editor's mark lists
    /// those that don't.
    /// </summary>
    void ShowSources(MapData map)
    {
        var all = blockGeneratorPanel.GetTotalList();
        foreach (var source in map.generates)
        {
            if (board.CreateDrop(source.pos.X, source.pos.Y) is not { } point) continue;
            // With N:R, N:G and N:B in the list and only N:R in the source, N:G and N:B become the
            // excluded ones.
            point.SetExcludeBlocks([.. all.Except(source.blocks.Select(key => key.ToString()))]);
            point.SetPresetBlocks([.. source.presets.Where(preset => preset != "")]);
        }
    }

    /// <summary>
    /// Work compares this output to notice unsaved changes, so an editable value left out here
    /// could be lost without a question.
    /// </summary>
    public GameJsonData GetGameJsonData() => new()
    {
        id = levelControl.GetValue(),
        board = new()
        {
            width = board.Width,
            height = board.Height,
            slots = board.GetSlotData(),
            blocks = board.GetBlockData(),
            globalGenerates = blockGeneratorPanel.GetGlobalGanerateData(),
            generates = board.GetGeneratorData(blockGeneratorPanel.GetTotalList()),
        },
        moves = moveControl.GetValue(),
        missions = blockMissionPanel.GetMissionData(),
        dynamic_balance = dynamicBalancePanel.GetBalanceData(),
        map_type = mapTypeControl.GetValue(),
        tutorials = tutorialPanel.GetValue(),
        difficulty = difficultyTypeControl.GetValue(),
    };

    /// <summary>
    /// False means that the former level is still shown, which LoadMap relies on when it puts the
    /// old number back. Exceptions of other types pass through.
    /// </summary>
    bool TryFill(GameJsonData record, string failure)
    {
        try
        {
            SetMaptoolByData(record);
            return true;
        }
        catch (LevelFormatException error)
        {
            Report(failure, error.Message);
            return false;
        }
    }
}
