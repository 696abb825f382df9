using Velmorra.Data;

namespace Velmorra.UI;

/// <summary>The names of the pictures that stand for what the game counts and gives.</summary>
public static partial class MNRes
{
    /// <summary>The picture of a reward; empty if it has none.</summary>
    public static string GetRewardSprite(ItemType rewardType) => rewardType switch
    {
        ItemType.Life => "Icon_Life",
        ItemType.LifeUnlimitedSec => "Icon_LifeUnlimited",
        ItemType.Coin => "Icon_Coin",
        ItemType.Star => "Icon_Star",
        ItemType.BoosterHammer => "Icon_Hammer",
        ItemType.BoosterHBomb => "Icon_Dart",
        ItemType.BoosterVBomb => "Icon_Roller",
        ItemType.BoosterShuffle => "Icon_Shuffle",
        ItemType.PreBoosterHBomb or ItemType.IngameS1V => "S1V",
        ItemType.PreBoosterSimpleBomb or ItemType.IngameS3 => "S3",
        ItemType.PreBoosterRainbow or ItemType.IngameS4 => "S4",
        ItemType.PreBoosterHBombUnlimitedSec => "Icon_RocketUnlimited",
        ItemType.PreBoosterSimpleBombUnlimitedSec => "Icon_BombUnlimited",
        ItemType.PreBoosterRainbowUnlimitedSec => "Icon_DiscoBallUnlimited",
        ItemType.IngameS1H => "S1H",
        ItemType.IngameS2 => "S2",
        ItemType.photo_album_ticket => "Icon_Ticket",
        ItemType.Tiara => "Icon_Tiara",
        ItemType.SeasonPass => "Icon_Key",
        ItemType.RewardBox => GetRewardBoxSprite(1),
        _ => "",
    };

    /// <summary>A closed box of a grade from 1 to 3.</summary>
    public static string GetRewardBoxSprite(int grade) => $"Box{Math.Clamp(grade, 1, 3)}";

    /// <summary>The background for props of a style: 1 country, 2 modern, 3 playful.</summary>
    public static string GetBuildColor(int idx) => $"Style_{idx}";
}
