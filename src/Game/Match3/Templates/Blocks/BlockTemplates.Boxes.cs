/*
 * Registers two-by-two boxes whose contents are separate objects, so that they can be found by
 * name and changed one at a time. Box supplies the settings they share and takes a function that
 * makes the parts; BlockTemplate runs it for each scene it creates, names the parts and adds them
 * to the body. Positions are given from the centre of the body's picture, and Build shifts them to
 * the body's foot. Three drawing orders keep contents, front and cover apart.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>
    /// Body 12, contents from 14, front from 17, cover from 20. The steps of three leave room for
    /// layers within a group: contents may add up to 2 before they reach the front.
    /// </summary>
    const int InsideOrder = BlockTemplate.BlockerOrder + 2, FrontOrder = InsideOrder + 3, CoverOrder = FrontOrder + 3;

    /// <summary>Adds the looks of boxes with things in them.</summary>
    static void AddBoxes(ObjectContainer container)
    {
        // The parts show five ice cream pictures twice, with the second shelf shifted by two so
        // that equal ones don't stand above each other: 1 2 3 4 5 above 3 4 5 1 2. For number 5
        // it's (5 + 2) % 5 + 1 = 3.
        container.blocks[typeof(Block_IcecreamRefrigerator)] = Box("IcecreamRefrigerator", RefrigeratorParts, BoxEffects.Refrigerator);
        container.blocks[typeof(Block_NearCrushMulti)] = Box("NearCrushMulti", TinParts, BoxEffects.CookieTin);
        // The goal is the flower and not the house, so its icon replaces the default
        // "SunFlowerBox_Icon".
        container.blocks[typeof(Block_SunFlowerBox)] = Box("SunFlowerBox", HouseParts, BoxEffects.House, BoxClips.House, icon: "SunFlower");
        container.blocks[typeof(Block_TeddyBearBox)] = Box("TeddyBearBox", BearBoxParts, BoxEffects.BearBox, BoxClips.Bear, BoxClips.BearPoses);
        container.blocks[typeof(Block_ToolBox)] = Box("ToolBox", ToolBoxParts, BoxEffects.ToolBox);
    }

    /// <summary>
    /// What is left out falls back to fixed clips, no second layer and the icon "&lt;art&gt;_Icon".
    /// The body's only picture has an empty key and sets the foot from which Build places the
    /// parts.
    /// </summary>
    static Template Box(string art, Func<(string, SceneObject)[]> parts, Dictionary<string, Template> effects,
        Clip[]? clips = null, Clip[]? poses = null, string? icon = null) =>
        new BlockTemplate
        {
            Name = $"Block_{art}",
            Icon = icon ?? $"{art}_Icon",
            Sprites = [("", $"{art}_Body")],
            Clips = clips ?? PieceClips.Fixed,
            SecondLayer = poses ?? [],
            Order = BlockTemplate.BlockerOrder,
            Offset = new(HalfCell, HalfCell),
            Parts = parts,
            Effects = effects,
        }.Build();

    static (string, SceneObject) Part(string name, string art, int order, float x, float y)
    {
        // The shorter overload makes the renderer. The position has to be set before Build, which
        // subtracts the foot from Y.
        var (_, part) = Part(name, art, order);
        (part.X, part.Y) = (x, y);
        return (name, part);
    }

    /// <summary>The door, and ten ice creams on two shelves. The first one stays in the freezer to the end.</summary>
    static (string, SceneObject)[] RefrigeratorParts() =>
    [
        .. from ice in Enumerable.Range(0, 10)
           select Part(ice == 0 ? "Last" : $"{ice}", $"IcecreamRefrigerator_Ice{(ice + ice / 5 * 2) % 5 + 1}", InsideOrder,
               (ice % 5 - 2) * 19.3f, ice < 5 ? 25 : -22),
        Part("Door", "IcecreamRefrigerator_Door", CoverOrder),
    ];

    /// <summary>
    /// The four quarters lie 25 from the centre each way. Both covers are centred over them, with
    /// Cover2 in front of Cover1.
    /// </summary>
    static (string, SceneObject)[] TinParts() =>
    [
        Part("UL", "NearCrushMulti_UL", InsideOrder, -25, 25), Part("UR", "NearCrushMulti_UR", InsideOrder, 25, 25),
        Part("DL", "NearCrushMulti_DL", InsideOrder, -25, -25), Part("DR", "NearCrushMulti_DR", InsideOrder, 25, -25),
        Part("Cover1", "NearCrushMulti_Cover1", CoverOrder), Part("Cover2", "NearCrushMulti_Cover2", CoverOrder + 1),
    ];

    /// <summary>Where the ten sunflowers stand in their house, the back row first.</summary>
    static readonly Vector2[] flowerPlaces =
        [new(-28, -20), new(0, -18), new(28, -20), new(-34, -36), new(-12, -34), new(12, -34), new(34, -36), new(-24, -51), new(24, -51), new(0, -52)];

    static (string, SceneObject)[] HouseParts()
    {
        // Needs no name here, as Build gives it "Sunflowers" from the tuple. The flowers in it are
        // then registered under their own names as well.
        var flowers = new SceneObject();
        for (int i = 0; i < flowerPlaces.Length; i++)
        {
            var place = new Vector3(flowerPlaces[i], 0);
            // Flowers are numbered from 1. Later ones stand further forward, and i / 4 raises
            // their order to match: 14 for the first four, 15 for the next four, 16 for the last
            // two. A thirteenth would reach FrontOrder.
            flowers.Children.Add(new SceneObject($"{i + 1}")
            {
                Position = place,
                Children = { new SpriteRenderer("SunFlower") { Y = 7, Scale = new(0.26f), SortingOrder = InsideOrder + i / 4 } },
            });
            // An empty object, 14 above the flower's place, that is found as "1-F" and so on. It's
            // a sibling of the flower, so it stays put when the flower is moved or hidden.
            flowers.Children.Add(new SceneObject($"{i + 1}-F") { Position = place + new Vector3(0, 14, 0) });
        }
        return
        [
            ("Sunflowers", flowers), Part("Roof", "SunFlowerBox_Roof", CoverOrder + 1),
            Part("Door1", "SunFlowerBox_Door1", CoverOrder, -21.5f, -21), Part("Door2", "SunFlowerBox_Door2", CoverOrder, 21.5f, -21),
        ];
    }

    static (string, SceneObject)[] BearBoxParts()
    {
        var free = Part("FreeBear", "TeddyBearBox_BearFree", InsideOrder);
        // The free bear starts hidden. Build searches inactive objects too, so it's still
        // registered and can be shown later.
        free.Item2.Active = false;
        // From back to front: bear 14, collar and rope 15, scarf 16, curtain shadows 17, curtains
        // 18, nose 19, door 20. Each curtain hangs from an origin at 49 to its side, so narrowing
        // it pulls it outwards; the left picture's centre is at -49 + 25 = -24.
        return
        [
            Part("Bear", "TeddyBearBox_Bear", InsideOrder), free,
            Part("Collar", "TeddyBearBox_Collar", InsideOrder + 1), Part("Rope", "TeddyBearBox_Rope", InsideOrder + 1),
            Part("Scarf", "TeddyBearBox_Scarf", InsideOrder + 2),
            Curtain("Curtain_L_Shadow", "TeddyBearBox_CurtainShade", FrontOrder, -1, 58),
            Curtain("Curtain_R_Shadow", "TeddyBearBox_CurtainShade", FrontOrder, 1, 58),
            Curtain("Curtain_L", "TeddyBearBox_Curtain_L", FrontOrder + 1, -1, 25), Curtain("Curtain_R", "TeddyBearBox_Curtain_R", FrontOrder + 1, 1, 25),
            Part("Nose", "TeddyBearBox_Nose", FrontOrder + 2), Part("Door", "TeddyBearBox_Door", CoverOrder),
        ];
    }

    /// <summary>A curtain before the teddy bear, on the left (-1) or right (1). It's drawn aside towards its outer edge.</summary>
    static (string, SceneObject) Curtain(string name, string art, int order, int side, float inwards) => (name, new SceneObject
    {
        X = side * 49,
        Children =
        {
            new SpriteRenderer(art) { X = -side * inwards, FlipX = side > 0 && art.EndsWith("Shade", StringComparison.Ordinal), SortingOrder = order },
        },
    });

    /// <summary>
    /// ToolPlace counts from the centre of the lower left cell, but parts count from the box's
    /// centre, so half a cell is taken off both ways. Tool 1 goes from (-7, 50) to (-39, 18), and
    /// tool 4 ends at (39, 18).
    /// </summary>
    static (string, SceneObject)[] ToolBoxParts() =>
    [
        .. from tool in Enumerable.Range(1, 4)
           let place = ToolPlace(tool) - new Vector2(HalfCell, HalfCell)
           select Part($"{tool}", $"ToolBox_{tool}", InsideOrder, place.X, place.Y),
        Part("Front", "ToolBox_Front", FrontOrder),
    ];

    /// <summary>Where a tool lies, seen from the box's own cell, the lower left one.</summary>
    internal static Vector2 ToolPlace(int tool) => new(HalfCell + (tool - 2.5f) * 26, HalfCell + 18);
}
