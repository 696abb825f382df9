namespace Velmorra.Data;

/// <summary>What the player spent something on. Reports receive this value, but send only the two texts that come with it.</summary>
public enum ConsumeBy
{
    Test,
    PreBooster,
    UseBooster,
    BuyBooster,
    Continue,
    LifeShop,
    LevelPlay,
    PopReady,
    PopFail,
    Album,
}
