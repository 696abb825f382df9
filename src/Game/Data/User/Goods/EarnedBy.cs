namespace Velmorra.Data;

/// <summary>Why the player gained something. Reports receive this value, but send only the two texts that come with it.</summary>
public enum EarnedBy
{
    Test,
    Default,
    PurchaseByCoin,
    LevelClear,
    EpisodeClear,
    LifeShop,
    PurchaseByPackage,
    Pinata,
    Collection,
    Survey,
    League,
    Talent,
    SeasonPass,
    LifeTime,
    CS,
    Guild,
    Continue,
    Comeback,
    Attendance,
    WatchingAd,
    Cookie,
    SkipPopup,
    Notification,
}
