using Module_3Match;

namespace Velmorra.Balance;

/// <summary>
/// Groups blockers that a player handles alike: they differ only in size, layers or colours, or in whether they fall. Only the
/// first of a family that players meet is new to them. A kind that isn't named here is a family of its own.
/// </summary>
static class Families
{
    static readonly Type[][] all =
    [
        [typeof(Block_Box), typeof(Block_Vase), typeof(Block_WeddingPhotoFrame), typeof(Block_Chick), typeof(Block_NearCrushMoveable),
            typeof(Block_NearCrushMulti), typeof(Block_IcecreamRefrigerator), typeof(Block_SunFlowerBox), typeof(Block_SunFlower), typeof(Block_TeddyBearBox)],
        [typeof(Block_ColorBox), typeof(Block_ToyBlock), typeof(Block_DropableColorBox)],
        [typeof(Block_OnlyCrushMoveable), typeof(Block_BoosterOnly), typeof(Block_ToolBox), typeof(Overlay_Plate)],
        [typeof(Block_PopcornBag), typeof(Block_Post), typeof(Block_CandyBottle)],
        [typeof(Block_JewelBox), typeof(Block_ArmorPinata)],
        [typeof(Block_FireworkBox), typeof(Block_BombSwitch)],
        [typeof(Block_HoneyBottle), typeof(Block_JamBottle)],
    ];

    static readonly Dictionary<Type, Type> first = all.SelectMany(family => family.Select(kind => (kind, family[0]))).ToDictionary();

    public static Type Of(string id)
    {
        var kind = BlockDataFactory.BlockIDTypeHash[id];
        return first.GetValueOrDefault(kind, kind);
    }
}
