namespace Velmorra.Data;

/// <summary>What the player spent something on.</summary>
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
