using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>Starts the level, with the boosters that the player brings along.</summary>
public sealed partial class GameStartPanel
{
    const float CurtainSeconds = 1;

    /// <summary>The ID of the special piece that a booster puts on the board.</summary>
    public static string GetPreBoosterBlockID(ItemType itemType) => itemType switch
    {
        ItemType.PreBoosterHBomb or ItemType.PreBoosterHBombUnlimitedSec => "S1",
        ItemType.PreBoosterSimpleBomb or ItemType.PreBoosterSimpleBombUnlimitedSec => "S3",
        ItemType.PreBoosterRainbow or ItemType.PreBoosterRainbowUnlimitedSec => "S4",
        _ => throw new ArgumentOutOfRangeException(nameof(itemType), itemType, "can not found prebooset block!"),
    };

    public static PreBoosterData PreBoosterFor(ItemType itemType, int count, Func<bool>? take = null) =>
        new(new BlockKey(GetPreBoosterBlockID(itemType)).GetNewBlock()!, count) { Take = take };

    public void OnClickGameStart()
    {
        if (SceneControlManager.Instance.IsChanging || !CheckToStartGame()) return;
        LevelNeeds.Lobby.SetInput(false);
        PlayerDataManager.isLockInteration = true;
        StartGame([]);
    }

    public bool CheckToStartGame()
    {
        // There is no level if the league has ended since the popup opened, or if the level's file is damaged.
        if (SpecDataManager.Instance.GetMapData() == null)
        {
            popup.OnPopupClose();
            DamagedFiles.Remind();
            return false;
        }
        if (PlayerDataManager.CanPlayLevel()) return true;
        LevelNeeds.Shop.OfferLives();
        return false;
    }

    /// <summary>Starts the level with a random booster, after the player has watched a video to its end.</summary>
    public void OnClickGameStartWithAd()
    {
        if (SceneControlManager.Instance.IsChanging || !CheckToStartGame()) return;
        if (!AdNetworkManager.Instance.CanViewRewardedAd(checkRewardedVideoReady: true))
            SimpleAlert.ShowAlert(this, Texts.Get("Message_NoInternet_Default"), 120);
        else AdNetworkManager.Instance.ShowRewardAVIAd(isWatched =>
        {
            if (!isWatched) return;
            var gift = RandomGift();
            if (CheckToStartGame()) StartGame([gift]);
        });
    }

    /// <summary>Gives the player a random booster. It lies in the stock until the level begins, since the program may end before.</summary>
    static PreBoosterData RandomGift()
    {
        var gift = (ItemType)CosmeticRandom.Range((int)ItemType.PreBoosterHBomb, (int)ItemType.PreBoosterRainbow + 1);
        PlayerDataManager.GainItem(gift, 1, EarnedBy.WatchingAd, "PurchaseByRV", "popFail");
        return PreBoosterFor(gift, 1, () =>
        {
            PlayerDataManager.SetItemCount(gift, Math.Max(0, PlayerDataManager.GetItemCount(gift) - 1));
            AppEventManager.SendAppEventPreBoosterItemUse(gift, ConsumeBy.PopFail, 1, "PopFail", "rv");
            return true;
        });
    }

    /// <param name="presetBoosters">Boosters that the player gets besides those that were chosen here.</param>
    public void StartGame(IEnumerable<PreBoosterData> presetBoosters)
    {
        if (LevelNeeds.Lobby.IsOpen) ScreenShot.Instance.SetImage(LevelNeeds.Lobby.Room);
        InGameManager.InitPreboosters([.. presetBoosters, .. preboosterToggles.Where(toggle => toggle.IsOn).Select(BringAlong)]);
        LeveclEndTutorial();
        PlayerDataManager.isLevelTutorial = false;
        (CorvaltonIngameManager.gameStartMapData, CorvaltonIngameManager.gameStartRound) = (SpecDataManager.Instance.GetMapData(), LeagueRound.Next);
        PopupGameContinue.ClearSavedPrefs();
        SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Game, LoadingType.ToolTip, CurtainSeconds, 0);
    }

    /// <summary>
    /// Prepares a chosen booster. It is taken from the player's stock when the level begins. A booster that is free now stays free, even if
    /// its free time ends while the level loads.
    /// </summary>
    static PreBoosterData BringAlong(ItemToggle toggle)
    {
        var item = toggle.ItemType;
        bool isFree = toggle.IsKeptOn;
        var (reason, place) = SceneControlManager.IsIn(E_SCENE.Lobby) ? (ConsumeBy.PopReady, "popready")
            : SceneControlManager.IsIn(E_SCENE.Game) ? (ConsumeBy.PopFail, "popfail") : (ConsumeBy.Test, "");
        return PreBoosterFor(item, 1, () =>
        {
            // Another device may have used up the booster.
            if (!isFree && !PlayerDataManager.CanUseItem(item)) return false;
            if (!isFree) PlayerDataManager.ConsumeItem(item, ConsumeBy.PreBooster);
            AppEventManager.SendAppEventPreBoosterItemUse(item, reason, 1, reason.ToString(), place);
            return true;
        });
    }
}
