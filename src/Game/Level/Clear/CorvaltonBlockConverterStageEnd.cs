using System.Globalization;
using System.Numerics;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>The fireworks after a win. They bring coins: some for the level, and more for each special piece that goes off.</summary>
public sealed class CorvaltonBlockConverterStageEnd : BlockConverterStageEnd
{
    const float FlightDelay = 0.2f, CountDelay = 1;

    static readonly int[] baseCoins = [10, 100, 150];
    static readonly Dictionary<string, int> coinsOf = new() { ["S1"] = 2, ["S2"] = 1, ["S3"] = 3, ["S4"] = 5 };

    IngameMoveCountPanel? moveCountPanel;
    int gameEndSpecialCoin, coinsInFlight;
    bool isOver;

    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        isOver = false;
        coinsInFlight = 0;
        moveCountPanel = InGameManager.Instance.ModePanel as IngameMoveCountPanel;
        if (moveCountPanel != null)
        {
            moveCountPanel.ShowCoinUI();
            moveCountPanel.Initialize();
            moveCountPanel.CoinUI.Count = BaseCoins();
        }
        gameEndSpecialCoin = CoinsOfBoard();
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
        Earn(LeastCoins);
    }

    /// <summary>The coins that the player gets even if the program ends now.</summary>
    int LeastCoins => gameEndSpecialCoin + randomSpecialKeyList.Sum(CoinsFor);

    /// <summary>
    /// The coins that a win brings at least, before the fireworks begin. The fireworks turn each move that is left into a rocket or
    /// something better.
    /// </summary>
    public static int LeastCoinsWith(int movesLeft) => CoinsOfBoard() + Math.Max(0, movesLeft) * CoinsFor(new BlockKey("S1").GetNewBlock());

    static int CoinsOfBoard() => BaseCoins() + BoardManager.Instance.GetSpecialBlocks().Sum(special => CoinsFor(special.info));

    static int BaseCoins()
    {
        int difficulty = (SceneControlManager.IsIn(E_SCENE.Game)
            ? CorvaltonIngameManager.gameStartMapData
            : SpecDataManager.Instance.GetMapData())?.difficulty ?? 0;
        int league = CorvaltonIngameManager.PlaysLeague ? 1 : 0;
        string option = string.Create(CultureInfo.InvariantCulture, $"CLEAR_COIN_DEFAULT_BY_DIFFICULTY_{league}_{difficulty}");
        return OptionDataManager.GetOptionFromSpec_Int(option, baseCoins[Math.Clamp(difficulty, 0, baseCoins.Length - 1)]);
    }

    static int CoinsFor(Block? special) => special != null && coinsOf.TryGetValue(special.BlockID, out int coins)
        ? OptionDataManager.GetOptionFromSpec_Int("CLEAR_COIN_SPECIAL_BLOCK_" + special.BlockID, coins)
        : 0;

    protected override void OnBlockCrush(BlockObject block)
    {
        if (CoinsFor(block.info) is not (> 0 and var coins)) return;
        coinsInFlight += coins;
        Run(FlyCoins(block.Object.WorldPosition, coins));
    }

    IEnumerator<Wait> FlyCoins(Vector3 from, int coins)
    {
        yield return Wait.Seconds(FlightDelay);
        if (moveCountPanel is not { CoinUI: { } counter } || InGameManager.Instance.CameraAssistant is not { } cameras) yield break;
        ItemGetTween.Instance.ShowGetItemffect(new()
        {
            Kind = ShowGetItemType.Straight, Reward = ItemType.Coin, Amount = coins,
            From = ItemGetTween.FromScreen(cameras.MainCam.WorldToScreen(new(from.X, from.Y))),
            To = ItemGetTween.FromScreen(cameras.UICam.WorldToScreen(counter.picture.World.Translation)),
            StartScale = 0.6f, EndScale = 0.6f, Seconds = 0.6f, StepBack = 0.3f, Flutters = true, Pops = true,
        });
        yield return Wait.Seconds(CountDelay);
        coinsInFlight -= coins;
        counter.Count += coins;
    }

    /// <summary>Skips the rest after a tap, for players who have seen the fireworks often enough.</summary>
    public override void Update()
    {
        if (isOver || !WinShow.IsSkipped) return;
        isSkip = true;
        OnDespawn();
    }

    /// <summary>Ends the fireworks. Does nothing the second time, since a tap may skip fireworks that have just ended.</summary>
    public override void OnDespawn()
    {
        if (isOver) return;
        isOver = true;
        base.OnDespawn();
        // The last coins may still be flying to the counter.
        int coins = Math.Max(LeastCoins, moveCountPanel?.CoinUI.Count + coinsInFlight ?? 0);
        Earn(coins);
        if (moveCountPanel != null) moveCountPanel.CoinUI.Count = coins;
    }

    static void Earn(int coins)
    {
        CorvaltonIngameManager.gameEndInfo.coinCount = coins;
        if (CorvaltonIngameManager.Current is { isGameClear: true }) Dues.Keep(CorvaltonIngameManager.gameEndInfo);
    }
}
