using System.Diagnostics.CodeAnalysis;

namespace Module_3Match;

/// <summary>
/// Creates blocks and cells from the text ids of their kinds, and tells which class has which id. Each new kind must be added
/// here.
/// </summary>
public static class BlockDataFactory
{
    /// <summary>
    /// Makes a block of each kind. Within a layer, the level editor's palette keeps this order unless a kind asks for another
    /// place.
    /// </summary>
    static readonly Func<Block>[] blockKinds =
    [
        () => new Block_Blank(), () => new Block_Child(), () => new Block_Normal(),
        () => new Block_ArmorPinata(), () => new Block_BadgeCollection(), () => new Block_BombSwitch(), () => new Block_BoneBox(),
        () => new Block_Boom(), () => new Block_BoomerangJar(), () => new Block_BoosterBag(), () => new Block_BoosterOnly(), () => new Block_Box(),
        () => new Block_BringDown(), () => new Block_BulbBox(), () => new Block_CandyBottle(), () => new Block_Chick(),
        () => new Block_ChocolateFrog(), () => new Block_ChocolatePond(), () => new Block_ColorBox(), () => new Block_ColorPotion(),
        () => new Block_DropableColorBox(), () => new Block_FireworkBox(), () => new Block_FuelBomb(), () => new Block_FuelTank(),
        () => new Block_GummyBear_Big(), () => new Block_GummyBear_Small(), () => new Block_HoneyBottle(), () => new Block_IcecreamRefrigerator(),
        () => new Block_JamBottle(), () => new Block_JewelBox(), () => new Block_LawnMower(), () => new Block_Liquorice(),
        () => new Block_NearCrushMoveable(), () => new Block_NearCrushMulti(), () => new Block_OnlyCrushMoveable(), () => new Block_PopcornBag(),
        () => new Block_Post(), () => new Block_RedBrick(), () => new Block_Rope(), () => new Block_SunFlower(), () => new Block_SunFlowerBox(),
        () => new Block_TeddyBearBox(), () => new Block_Toast(), () => new Block_ToolBox(), () => new Block_ToyBlock(), () => new Block_Vase(),
        () => new Block_WaterBallon(), () => new Block_WeddingPhotoFrame(),
        () => new Floor_Grass(), () => new Floor_Marble(), () => new Floor_Paint(),
        () => new Overlay_Curtain(), () => new Overlay_Plate(), () => new Overlay_Slime(),
        () => new Block_2x2(), () => new Block_3x3(), () => new Block_4x1(), () => new Block_5x1(),
    ];

    static readonly Func<Slot>[] slotKinds = [() => new Slot_Normal(), () => new Slot_SpecialArea(), () => new Slot_Transparent()];

    static readonly Dictionary<string, Func<Block>> blockMakers = blockKinds.ToDictionary(make => make().BlockID);
    static readonly Dictionary<string, Func<Slot>> slotMakers = slotKinds.ToDictionary(make => make().SlotID);

    public static IReadOnlyDictionary<string, Type> BlockIDTypeHash { get; } =
        blockMakers.ToDictionary(pair => pair.Key, pair => pair.Value().GetType());

    public static IReadOnlyDictionary<Type, string> BlockTypeHashID { get; } =
        BlockIDTypeHash.ToDictionary(pair => pair.Value, pair => pair.Key);

    public static IReadOnlyDictionary<string, Type> SlotIDTypeHash { get; } =
        slotMakers.ToDictionary(pair => pair.Key, pair => pair.Value().GetType());

    public static bool TryCreateBlock(string id, [NotNullWhen(true)] out Block? block)
    {
        block = blockMakers.TryGetValue(id, out var maker) ? maker() : null;
        return block != null;
    }

    public static Slot? CreateSlot(string id) => slotMakers.TryGetValue(id, out var maker) ? maker() : null;

    /// <summary>The blocks in the level editor's palette: the top layer first, then in the order that the kinds ask for.</summary>
    public static List<Block> GetAllTypeBlocks() =>
        [.. blockKinds.Select(make => make()).Where(b => !b.IsHideFromMapTool).OrderByDescending(b => b.Layer).ThenBy(b => b.MaptoolOrder)];

    public static List<Slot> GetAllTypeSlots() => [.. slotKinds.Select(make => make()).OrderBy(s => s.MaptoolOrder)];
}
