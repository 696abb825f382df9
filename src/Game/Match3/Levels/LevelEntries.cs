using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The blocks that a cell starts with: "N:R|F1:1".</summary>
public sealed class SlotsBlockData(Int2 index, string text)
{
    public readonly Int2 index = index;
    public readonly List<BlockKey> blocks = text == "" ? [] : [.. text.Split('|').Select(LevelText.Key)];
}

/// <summary>
/// A row of the drop table: id, parameter, weight, how many (-1 is unlimited), and whether it fills blank cells at the start.
/// </summary>
public sealed class DropInfo
{
    public string? id, parameter;
    public int count, rate;
    public bool firstGenerate;

    public DropInfo(string text)
    {
        if (text == "") return;
        var pieces = text.Split(':');
        id = pieces[0];
        parameter = LevelText.Piece(pieces, 1);
        rate = LevelText.Int(LevelText.Piece(pieces, 2));
        count = LevelText.Int(LevelText.Piece(pieces, 3));
        firstGenerate = LevelText.Int(LevelText.Piece(pieces, 4)) == 1;
    }

    public override string ToString() => $"{id}:{parameter}:{count}:{rate}";
}

/// <summary>A generator cell: "3:8-N:R-N:B|N:Y-N:Y" drops red and blue at (3, 8), after two yellow ones.</summary>
public sealed class SlotDropInfo
{
    public Int2 pos;
    public readonly List<BlockKey> blocks = [];
    public readonly List<string> presets = [];

    public SlotDropInfo(string text)
    {
        if (text == "") return;
        var parts = text.Split('|');
        if (parts.Length > 1) presets.AddRange(parts[1].Split('-'));
        var pieces = parts[0].Split('-');
        var place = pieces[0].Split(':');
        pos = (LevelText.Int(place[0]), LevelText.Int(LevelText.Piece(place, 1)));
        blocks.AddRange(pieces.Skip(1).Select(LevelText.Key));
    }
}

/// <summary>A goal: "N:R:12" collects twelve red pieces.</summary>
public sealed class MissionInfo
{
    public string? id, parameter;
    public int count;

    public MissionInfo(string text)
    {
        if (text == "") return;
        var pieces = text.Split(':');
        (id, parameter, count) = (pieces[0], LevelText.Piece(pieces, 1), LevelText.Int(LevelText.Piece(pieces, 2)));
    }

    public override string ToString() => $"{id},{parameter},{count}";
}
