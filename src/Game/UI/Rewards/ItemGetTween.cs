using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>Flies rewards to the counter or button that receives them, over all screens.</summary>
public sealed partial class ItemGetTween : SceneSingleton<ItemGetTween>
{
    const float Stagger = 0.1f;
    const int MostIcons = 8, CoinsPerIcon = 5;

    /// <summary>The sorting order of the layer on which rewards fly.</summary>
    internal const int Order = 3000;

    Rect? layer;

    /// <summary>The layer on which rewards fly. Its units are those of the screen, with the middle at zero.</summary>
    public Rect trParentPos => layer.IsAlive() ? layer! : layer = MakeLayer();

    static Rect MakeLayer()
    {
        var made = new Rect { Name = "Flights", Layer = Layers.Screen, Components = { new Canvas { SortingOrder = Order } } };
        Scenes.Active.Children.Add(made);
        return made;
    }

    /// <summary>Converts a place on the screen into one on the layer of flights.</summary>
    public static Vector2 FromScreen(Vector2 place) => place - Screen.Size / 2;

    /// <summary>
    /// Starts a flight, and returns at once. If <see cref="CountIcons"/> gives 0, as for 0 coins, nothing flies and no callback comes.
    /// </summary>
    public void ShowGetItemffect(RewardFlight flight) => Run(Fly(flight));

    IEnumerator<Wait> Fly(RewardFlight flight)
    {
        int count = CountIcons(flight.Kind, flight.Reward, flight.Amount, flight.Icon != null);
        if (flight is { Kind: ShowGetItemType.Straight, Reward: ItemType.Coin })
        {
            SetAppearSound(ItemType.Coin);
            if (IsInLobby) PointText.Show(trParentPos, flight.Amount, flight.From);
        }
        for (int i = 0; i < count; i++)
        {
            if (flight is { Kind: not ShowGetItemType.Straight, Reward: ItemType.Star }) SetAppearSound(ItemType.Star);
            var icon = flight.Icon ?? CreateItem(flight);
            if (flight.Icon != null) Take(icon, flight);
            var landed = i == 0 ? flight.Landed : null;
            var done = i == count - 1 ? flight.Done : null;
            Move(icon, flight, () => Arrive(icon, flight, landed, done));
            yield return Wait.Seconds(Stagger);
        }
    }

    /// <summary>Plays the sound with which stars and coins appear. Other rewards have none.</summary>
    public static void SetAppearSound(ItemType type)
    {
        if (type == ItemType.Star) Audio.Play("ep_task_star_fly");
        else if (type == ItemType.Coin) Audio.Play("coin_appear");
    }

    /// <summary>
    /// How many icons fly for an amount. Stars and tiaras mostly fly one by one. For other rewards, a few icons are enough.
    /// </summary>
    public static int CountIcons(ShowGetItemType type, ItemType reward, int amount, bool isGiven)
    {
        bool isCounted = type != ShowGetItemType.Straight && reward == ItemType.Star || type == ShowGetItemType.Beizer && reward == ItemType.Tiara;
        if (isCounted) return amount;
        if (isGiven || type == ShowGetItemType.Straight && reward != ItemType.Coin) return 1;
        return Math.Min((amount + CoinsPerIcon - 1) / CoinsPerIcon, MostIcons);
    }

    void Take(SceneObject item, RewardFlight flight)
    {
        item.SetParent(trParentPos);
        item.SetLayer(Layers.Screen);
        item.Position = new(flight.From, 0);
        item.Scale = new(flight.StartScale);
        if (item.Get<RewardItem>() is not { } reward) return;
        if (flight.Flutters) reward.WingAnim();
        if (flight.Pops) reward.SetSpawnAnim();
    }

    SceneObject CreateItem(RewardFlight flight)
    {
        var reward = MNRes.CreateRewardItem(flight.Reward, trParentPos);
        var icon = reward.Object;
        // An icon that was used before may still be moved by its last flight.
        Tweens.KillAll(icon);
        icon.SetLayer(Layers.Screen);
        float radius = flight is { Kind: ShowGetItemType.Beizer, Reward: ItemType.Tiara, Amount: 1 } ? 0 : flight.Radius;
        icon.Position = new(flight.From + radius * CosmeticRandom.InsideUnitDisc(), 0);
        icon.Scale = new(flight.StartScale * (flight.Grows ? 0.7f : 1));
        if (flight.Grows) icon.ScaleTo(flight.StartScale, 0.3f);
        reward.InitData(flight.Reward, flight.Amount, flight.Pops);
        if (flight is { ShowsAmount: true, Kind: ShowGetItemType.Straight }) reward.InitText(flight.Amount, isText: true);
        if (flight.Flutters) reward.WingAnim();
        if (flight.Pops) reward.SetSpawnAnim();
        return icon;
    }

    static bool IsInLobby => SceneControlManager.IsIn(E_SCENE.Lobby);
}
