/*
 * Supplies the names that Rivals gives to its bots, where the position in a list decides which uid
 * gets which name. Players holds whole names for the first uids, and Pair joins an entry of Firsts
 * with one of Seconds for the uids after them. Nothing here is random, so a number keeps its name
 * from one start to the next.
 */
namespace Velmorra.Server.Rankings;

/// <summary>The names of the bots. They contain only English letters, like the names of people.</summary>
static class RivalNames
{
    /// <summary>
    /// Index i names uid i + 1, and the paired bots follow the last entry. Adding or removing a
    /// name therefore shifts the uids of the paired bots.
    /// </summary>
    public static readonly string[] Players =
    [
        "Maren", "JuneBug", "Tobias", "LittleOtter", "Anouk", "Fenna", "MisterPlum", "Odette", "Rafael", "Saffron",
        "Nils", "CocoaMoon", "Ingrid", "Pavel", "Marigold", "Theo", "Yuki", "SunnySide", "Bram", "Leonie",
        "Kasimir", "Pepper", "Amara", "Wren", "OldMaple", "Dario", "Linnea", "Noodle", "Greta", "Emre",
        "Clementine", "Jasper", "TeaAtFour", "Mirela", "Hugo", "Zofia", "Biscuit", "Rosalind", "Kofi", "Tilda",
        "NightOwl", "Elio", "Marta", "Pumpkin", "Soren", "Ines", "BlueKettle", "Viktor", "Hazel", "Priya",
        "Ottilie", "Lars", "Juniper", "Marco", "SnowFox", "Adele", "Ravi", "Clover", "Benedikt", "Nadia",
        "PaperBoat", "Felix", "Ilse", "Mango", "Konrad", "Salome", "Ivy", "Dmitri", "Sparrow", "Camille",
        "Henrik", "LemonPie", "Aiko", "Tomasz", "Wilma", "Rocket", "Beatriz", "Milo", "Eleni", "Thimble",
        "Oskar", "Paloma", "RainyDay", "Luca", "Frieda", "Nutmeg", "Samir", "Agnes", "Pebble", "Joaquin",
        "Sigrid", "Tulip", "Matteo", "Wanda", "HoneyBee", "Casper", "Noemi", "Acorn", "Ruben", "Dorothea",
    ];

    /// <summary>Builds a name from a first and a second word. Names with neighbouring numbers share neither word.</summary>
    public static string Pair(int i) => Firsts[(i / Seconds.Length + i % Seconds.Length) % Firsts.Length] + Seconds[i % Seconds.Length];

    /// <summary>
    /// Pair shifts this index by one after each pass through Seconds: 29 gives WoollyAcorn, 30
    /// MerryBadger.
    /// </summary>
    public static readonly string[] Firsts =
    [
        "Sunny", "Merry", "Quiet", "Copper", "Velvet", "Misty", "Dapper", "Cosy", "Lucky", "Silver",
        "Amber", "Brave", "Gentle", "Golden", "Happy", "Hidden", "Jolly", "Kind", "Lilac", "Mellow",
        "Nimble", "Olive", "Plum", "Rustic", "Scarlet", "Tiny", "Violet", "Wild", "Winter", "Woolly",
    ];

    /// <summary>
    /// With 30 words in each list, the numbers 0 to 899 give 900 different names.
    /// </summary>
    public static readonly string[] Seconds =
    [
        "Badger", "Robin", "Teapot", "Finch", "Otter", "Maple", "Pebble", "Lantern", "Button", "Hedge",
        "Magpie", "Biscuit", "Cactus", "Candle", "Heron", "Ladder", "Marble", "Mitten", "Muffin", "Pigeon",
        "Poppy", "Puffin", "Rabbit", "Ribbon", "Thistle", "Walnut", "Weasel", "Willow", "Wagon", "Acorn",
    ];
}
