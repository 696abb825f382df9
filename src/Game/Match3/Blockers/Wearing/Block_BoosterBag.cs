/*
 * Runs a bag that loses hit points in Crush and, at none, is replaced in its cell by the special
 * piece drawn in Initialize. SetShape shows the part for the remaining hit points and the one
 * content part that matches the draw.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A bag that opens hit by hit and leaves a special piece.</summary>
public sealed class Block_BoosterBag : HitPointBlock
{
    static readonly (string Key, string Part)[] contents =
    [
        ("S1:H", "booster-4x1-H"), ("S1:V", "booster-4x1-V"), ("S2:", "booster-2x2"), ("S3:", "booster-3x3"),
    ];

    /// <summary>The hit points of a closed bag. With more it looks the same.</summary>
    const int Whole = 3;

    string randomBlock = "";

    public Block_BoosterBag() => level = 3;

    public override string BlockID => "O26";
    public override Block Clone() => new Block_BoosterBag { level = level };
    protected override string TouchSound => "ob_booster_bag_touch";
    /// <summary>
    /// A parameter that reads as 0 gives a full bag of 3 instead of one that is already empty.
    /// </summary>
    protected override int ReadLevel(string parameter) => ParameterNumber.Read(parameter) is not 0 and var read ? read : 3;

    /// <summary>Chooses the special piece in the bag at random, for each bag anew.</summary>
    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        randomBlock = contents[KTRandom.GetUniversalRandomValue(0, contents.Length)].Key;
    }

    public override void OnEnable()
    {
        base.OnEnable();
        obj!.resourceObject?.Entity?.SetActiveOff("Deco2");
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        if (visual.Entity is not { } parts) return;
        // Shows exactly one stage: level 3 or more shows part 1, level 2 part 2 and level 1 part
        // 3. At 0 none fits.
        for (int i = 1; i <= Whole; i++) parts.SetActive(ParameterNumber.Text(i), Math.Min(level, Whole) + i == 4);
        foreach (var (key, part) in contents) parts.SetActive(part, key == randomBlock);
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        // The level is already reduced here, so going from 3 to 2 plays sound 1, and reaching 0
        // plays sound 3.
        Audio.Play($"ob_booster_bag_{3 - level}");
        PlayEffect($"Crush-{3 - level}");
        Vibrate(info);
        if (level < 1)
        {
            // The cell index is kept before Leave, because the new piece is created only after the
            // bag has given up its place.
            var cell = obj!.slot!.index;
            info.userCrush = info.nearCrush = false;
            Leave(info);
            BoardManager.Instance.CreateBlock(cell, BlockKey.Parse(randomBlock));
            yield break;
        }
        PlayState("Crush");
        ShowShape();
        if (level != 2) yield break;
        var parts = obj!.resourceObject?.Entity;
        parts?.SetActiveOn("Deco2");
        yield return Wait.Seconds(0.25f);
        parts?.SetActiveOff("Deco2");
    }
}
