/*
 * Checks that the names which blocks and the board ask for lead to real assets, and then plays the
 * blocks to catch what the tables leave out. The groups of Needs rows, spread over the parts of
 * this class, are joined into kinds. Missing turns each row into lookups on the visual of its
 * kind, and TheBoardHasTheNamesItAsksFor does the like for names that belong to no single block.
 * NothingIsMissedWhileEverythingPlays takes the same rows in portions of PerBoard and treats
 * whatever is logged as a miss.
 */
using System.Text.RegularExpressions;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.Sound;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>
/// The rules look up pictures, animations and sounds by name. If one is missing, the game goes on without it, and hardly anybody
/// would notice. These tables list what must exist.
/// </summary>
public partial class LookTests : BoardTest
{
    /// <summary>
    /// Lists for States that many rows share. They have no space at their ends, so rows that join
    /// them must put one between.
    /// </summary>
    const string Falls = "idle dropping dropEnd", Poked = "Interact Crush";

    static readonly SoundBook book = SoundBook.Read(Path.Combine(AppContext.BaseDirectory, "assets", "sounds"));

    /// <summary>
    /// Apart from Kind, each field is a list of names parted by spaces. An empty list asks for
    /// nothing, so a row needs to give just the lists that its kind uses.
    /// </summary>
    sealed record Needs(string Kind, string Sprites = "", string Parts = "", string States = "", string Effects = "", string Sounds = "");

    /// <summary>
    /// The groups are properties, not static fields: the order in which fields in different parts
    /// of a partial class are set is undefined, and a field might still be null here. The order of
    /// the groups decides which kinds share a board.
    /// </summary>
    static readonly Needs[] kinds = [.. Pieces, .. Wearing, .. Floors, .. Nudged, .. Coloured, .. Boxes, .. Parted, .. Givers, .. Movers, .. Bombs, .. Covers];

    static Needs[] Pieces =>
    [
        new("N", "R G B Y P O", States: $"{Falls} crush hint create wild", Effects: "R-Crush G-Crush B-Crush Y-Crush P-Crush O-Crush"),
        new("S1", "H V", States: $"{Falls} hint create", Sounds: "rocket_create"),
        new("S2", States: $"{Falls} hint create", Sounds: "helicopter_create"),
        new("S3", States: $"{Falls} hint create", Sounds: "bomb_create"),
        new("S4", States: $"{Falls} hint create", Sounds: "rainbow_create"),
    ];

    static Needs[] Wearing =>
    [
        new("O1", "1 2 3 4", States: Poked, Effects: "1-Crush 2-Crush 3-Crush 4-Crush", Sounds: "ob_box_touch ob_box_1 ob_box_2 ob_box_3"),
        new("O9", "1 2 3", States: $"{Falls} {Poked}", Effects: "Crush-1 Crush-2",
            Sounds: "ob_flowerpot_touch ob_flowerpot_0 ob_flowerpot_1 ob_flowerpot_2"),
        new("O21", "1 2 3", States: Poked, Effects: "0 1 2",
            Sounds: "ob_photo_frame_touch ob_photo_frame_break_1 ob_photo_frame_break_2 ob_photo_frame_break_3"),
        new("O26", Parts: "1 2 3 Deco2 booster-3x3 booster-2x2 booster-4x1-H booster-4x1-V", States: $"{Falls} {Poked}",
            Effects: "Crush-1 Crush-2 Crush-3", Sounds: "ob_booster_bag_touch ob_booster_bag_1 ob_booster_bag_2 ob_booster_bag_3"),
        new("O33", "1 2 3", States: $"{Falls} {Poked}", Effects: "Crush"),
        new("O37", States: $"{Falls} {Poked} Spawn", Effects: "Crush", Sounds: "ob_sunflower_touch ob_sunflower"),
        new("O44", States: $"{Falls} {Poked}", Effects: "Crush", Sounds: "ob_gummy_bear_touch ob_gummy_bear_crush_small"),
    ];

    static Needs[] Floors =>
    [
        new("F1", "1 2", Effects: "1-Crush 2-Crush", Sounds: "ob_grass_1 ob_grass_2"),
        new("F2", Effects: "create"),
        new("F3", "1 2", Effects: "1-Crush 2-Crush", Sounds: "ob_marble_1 ob_marble_2"),
    ];

    [Fact]
    public void EveryKindHasTheNamesItAsksFor()
    {
        // Both sides are sorted and compared one by one, so a kind without a row, a row without a
        // kind and a kind listed twice each fail. A new block kind therefore needs a row, unless
        // it is excepted here like X and C1.
        Assert.Equal(BlockDataFactory.BlockIDTypeHash.Keys.Except(["X", "C1"]).Order(), kinds.Select(needs => needs.Kind).Order());
        Assert.Empty(kinds.SelectMany(Missing));
    }

    /// <summary>
    /// Yields one line for each name that isn't found, such as "O14: sprite 3", so that a single
    /// run reports the gaps of all kinds together.
    /// </summary>
    static IEnumerable<string> Missing(Needs needs)
    {
        // The visual is the one chosen for a new block of the kind. The name "common" is a filler:
        // it makes the icon be asked for once, as an empty list would skip it. A visual without an
        // animator, entity or sprite assistant counts as lacking the names asked of it.
        var visual = BoardTemplates.Container.GetVisual(new BlockKey(needs.Kind).GetNewBlock())!;
        (string What, string Names, Predicate<string> IsThere)[] asked =
        [
            ("icon", "common", _ => visual.commonIcon != null),
            ("sprite", needs.Sprites, name => visual.SpriteAssistant?.GetSprite(name) != null),
            ("part", needs.Parts, name => visual.Entity?[name] != null),
            ("state", needs.States, name => visual.Animator?.HasState(name) == true),
            ("effect", needs.Effects, name => visual.Entity?.GetEffect(name) != null),
            ("sound", needs.Sounds, IsHeard),
        ];
        return from ask in asked
               from name in ask.Names.Split(' ', StringSplitOptions.RemoveEmptyEntries)
               where !ask.IsThere(name)
               select $"{needs.Kind}: {ask.What} {name}";
    }

    /// <summary>
    /// Numbered sounds may be listed as a family, with "#" for each run of digits: "ob_box_2" is
    /// found as itself or as "ob_box_#", and "ob_teddy_bear_box_2_3" as "ob_teddy_bear_box_#_#".
    /// </summary>
    static bool IsHeard(string name) => book.Sounds.Contains(name) || book.Sounds.Contains(Regex.Replace(name, @"\d+", "#"));

    [Fact]
    public void TheBoardHasTheNamesItAsksFor()
    {
        var looks = BoardTemplates.Container;
        string[] effects = ["SpecialBlockMake", "HintSlot", "2x2", "2x2-End", "5x15x1", "5x1-Throw", "GameEnd-Throw", "Swap", "FakeBlockDrop", "FakeBlockFly"];
        string[] specials = ["S1H", "S1V", "S2", "S3", "S4"], motions = ["Create", "Idle", "Merge"];
        string[] sounds = ["NormalBlockCrush", "block_swipe", "block_mismatch", "block_nonSwapAble", "match_collect", "task_check"];
        // Both bounds are left out, and the comparison goes by enum value, so a new activation is
        // checked only if its value lies between them.
        var activations = Enum.GetValues<Activates>().Where(kind => kind is > Activates.None and < Activates.Vexa_BlockConvert_BonusSystem);
        // Each line adds the names it can't find, so one failure shows all gaps. For boards that
        // is each tile in three looks, and for specials fifteen animations, five skeletons by
        // three motions.
        string[] missing =
        [
            .. effects.Except(looks.effects.Keys),
            .. sounds.Where(name => !IsHeard(name)),
            .. activations.Except(looks.activates.Keys).Select(kind => $"{kind}"),
            .. Enum.GetValues<Booster.Type>().Except(looks.boosters.Keys).Select(type => $"{type}"),
            .. BlockDataFactory.SlotIDTypeHash.Values.Where(kind => looks.slots.GetValue(kind) == null).Select(kind => kind.Name),
            .. from look in Enumerable.Range(0, 3) from tile in AutoTile.Tiles where Sprites.Get($"Board{look}_{tile}") == null select $"{look} {tile}",
            .. from special in specials from name in motions where SkeletonData.Get(special).FindAnimation(name) == null select $"{special} {name}",
        ];
        Assert.Empty(missing);
    }

    /// <summary>
    /// Rounds up so that a partly filled last board is played too: 56 rows give (56 + 15) / 16 = 4
    /// boards, the last with 8 kinds.
    /// </summary>
    public static TheoryData<int> Boards => [.. Enumerable.Range(0, (kinds.Length + PerBoard - 1) / PerBoard)];

    /// <summary>
    /// Sixteen kinds, four to a row and two cells apart, fill the eight free rows. A seventeenth
    /// would land at (0, 8), among the coloured pieces.
    /// </summary>
    const int PerBoard = 16;

    /// <summary>
    /// Wears down blocks of every kind, and runs every activation, effect and booster. None of them may ask for a picture, part or
    /// sound that doesn't exist.
    /// </summary>
    [Theory]
    [MemberData(nameof(Boards))]
    public void NothingIsMissedWhileEverythingPlays(int board)
    {
        var placed = kinds.Skip(board * PerBoard).Take(PerBoard).ToArray();
        var missed = new List<string>();
        // Attached before the sounds are loaded, so that messages from loading count as misses as
        // well.
        Log.Written += (text, _, _) => missed.Add(text);
        Audio.Load(Path.Combine(AppContext.BaseDirectory, "assets", "sounds"));
        // The first string is the top row, so the colours take y 8 to 11 and the dots leave y 0 to
        // 7 free for the blocks under test.
        Play(["RGBYPRGBY", "BYPRGBYPR", "RGBYPRGBY", "BYPRGBYPR", .. Enumerable.Repeat(".........", 8)], "O1::99");
        // The spacing leaves room for blocks that cover two by two cells. Index 5, for example,
        // goes to (2, 2).
        for (int i = 0; i < placed.Length; i++) Board.CreateBlock((i % 4 * 2, i / 4 * 2), new BlockKey(placed[i].Kind));
        Frames(60);
        foreach (var cell in Board.slotList) cell.Blocks.Top?.info?.OnInteract();
        // Three rounds let blocks with several layers show more than their first stage. The pause
        // after each lets its animations and effects run before the next hit.
        for (int hit = 0; hit < 3; hit++)
        {
            foreach (var cell in Board.slotList.Where(cell => cell.index.Y < 8)) cell.info.OnCrush(new(null, specialCrush: true));
            Frames(60);
        }
        foreach (var kind in Board.objects.activates.Keys) Board.CreateActivate((4, 4), kind, ParameterOf(kind));
        foreach (string effect in Board.objects.effects.Keys) Board.CreateEffect((4, 4), effect, "N:R");
        foreach (var type in Board.objects.boosters.Keys) Board.CreateBooster((4, 4), type);
        Frames(300);
        Assert.Empty(missed);
    }

    /// <summary>
    /// Kinds without a case here start with an empty parameter, so a new activation that needs one
    /// must be added.
    /// </summary>
    static string ParameterOf(Activates kind) => kind switch
    {
        Activates.Block_LawnMower_Crush => "U-R",
        Activates.Common_BlockConvert_Normal_All => "2-O44:",
        Activates.Common_BlockConvert_Normal_Top => "2",
        _ => "",
    };
}
