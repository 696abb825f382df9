namespace Velmorra.Server.Rankings;

/// <summary>English letters only, as the names of people.</summary>
static class RivalNames
{
    public static readonly string[] Teams =
    [
        "AtticOwls", "TeapotClub", "LampLighters", "BroomBrigade", "PaintPals", "KeyholeClub",
        "ParquetPirates", "CurtainCallers", "SundaySanders", "GardenGate", "SecondCoat", "VelvetHammers",
    ];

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
}
