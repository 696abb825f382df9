using System.Globalization;
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// A curtain that hides a whole area. No hit breaks it: it opens when enough pieces of its colour were collected anywhere on the
/// board. Levels write it as "3_5_R_12": width, height, colour and count.
/// </summary>
public sealed partial class Overlay_Curtain : CollectingBlock
{
    /// <summary>The height of the tallest curtain, in cells. There is no tag for a taller one.</summary>
    public const int MaxHeight = 11;

    const int MinHeight = 3;

    public int width = 3, height = 3;

    /// <summary>The size in cells that is really used. The level editor may set any width and height, even impossible ones.</summary>
    int Columns => Math.Max(1, width);
    int Rows => Math.Clamp(height, MinHeight, MaxHeight);

    public override string BlockID => "V2";
    public override string Parameter => string.Create(CultureInfo.InvariantCulture, $"{Columns}_{Rows}_{color}_{level}");
    public override Layer Layer => Layer.Overlay;
    public override Block Clone() => new Overlay_Curtain { width = width, height = height, color = color, level = level };
    protected override Vector3 CollectPlace => TagPlace;

    /// <summary>The covered cells, column by column from the lower left one.</summary>
    public override IReadOnlyList<Int2> InitialShape =>
        [.. from x in Enumerable.Range(0, Columns) from y in Enumerable.Range(0, Rows) select new Int2(x, y)];

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        if (!parameter.Contains('_')) return;
        var parts = parameter.Split('_');
        if (parts.Length != 4 || !Enum.TryParse(parts[2], out color) || !Enum.IsDefined(color))
            throw new FormatException($"\"{parameter}\" isn't like \"{Parameter}\"");
        (width, height, level) = (LevelText.Int(parts[0]), LevelText.Int(parts[1]), LevelText.Int(parts[3]));
        if ((Columns, Rows) != (width, height)) throw new FormatException($"a curtain is {MinHeight} to {MaxHeight} cells high, not \"{parameter}\"");
    }

    protected override void OnCollected(int left)
    {
        ShowCount(left);
        Haptics.Play(Haptic.Light);
        if (left > 0) ShowCollected();
        else obj!.Run(Crush(new(null, nearCrush: false, power: 0)));
    }
}
