namespace Velmorra.Data;

/// <summary>
/// Everything a player can own or be given, and the special pieces of the board, which nobody can own. Of the unlimited kinds, such
/// as unlimited lives, the record holds the end time, not a count.
/// </summary>
public enum ItemType
{
    None,
    Life,
    Coin,
    Star,
    PreBoosterHBomb,
    PreBoosterSimpleBomb,
    PreBoosterRainbow,
    BoosterHammer,
    BoosterHBomb,
    BoosterVBomb,
    BoosterShuffle,
    LifeUnlimitedSec,
    PreBoosterHBombUnlimitedSec,
    PreBoosterSimpleBombUnlimitedSec,
    PreBoosterRainbowUnlimitedSec,
    RewardBox,
    Max,
    IngameS2,
    IngameS1H,
    IngameS1V,
    IngameS3,
    IngameS4,
    photo_album_ticket,
    SeasonPass = 30,
    Tiara,
}
