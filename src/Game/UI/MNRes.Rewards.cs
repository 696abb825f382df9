using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>The icons of rewards that fly, and the effects where they land.</summary>
public static partial class MNRes
{
    static readonly Dictionary<ItemType, Template> rewardItems = [], arrivals = [];

    /// <summary>Takes the icon of a reward from the pool. The caller gives it back.</summary>
    public static RewardItem CreateRewardItem(ItemType type, SceneObject parent) =>
        ObjectGenerator.Instance.GenerateObject<RewardItem>(IconOf(type), parent)!;

    static Template IconOf(ItemType type) => rewardItems.TryGetValue(type, out var known) ? known : rewardItems[type] = RewardItem.MakeTemplate(type);

    /// <summary>Prepares the pictures that the flight of a reward needs.</summary>
    public static void Prefetch(ItemType type)
    {
        _ = IconOf(type).Prototype;
        _ = GetArrivalEffect(type)?.Prototype;
        GetRewardPicture(type);
    }

    /// <summary>The picture of a reward, sharp enough to be shown alone on the screen.</summary>
    public static Sprite? GetRewardPicture(ItemType type) => Sprites.Large(GetRewardSprite(type), 200);

    public static string GetEventSprietData(GameEndInfo.EventType type) => type switch
    {
        GameEndInfo.EventType.TalentShow => "Icon_Cup",
        GameEndInfo.EventType.SeasonPass => "Icon_Key",
        GameEndInfo.EventType.League => "Icon_Tiara",
        GameEndInfo.EventType.DidavezArerur => "Icon_Cookie",
        _ => SpecDataManager.Instance.GetCollectMission() == "S2" ? "S2" : "R",
    };

    /// <summary>The effect where a reward lands, a burst in its colour. Null for a reward without a picture.</summary>
    public static Template? GetArrivalEffect(ItemType type)
    {
        if (GetRewardSprite(type) == "") return null;
        if (arrivals.TryGetValue(type, out var template)) return template;
        var (light, deep) = ColoursOf(type);
        var burst = Recipes.Sparkle with { Burst = 14, Colors = [light, deep] };
        var ring = Recipes.RingOf(light);
        // Coins land by the handful: together their rings would hide the counter.
        return arrivals[type] = type == ItemType.Coin
            ? new($"Arrival {type}", () => new() { Children = { new Particles(burst with { Burst = 4, Rate = 0 }) { InCanvas = true } } })
            : new($"Arrival {type}", () => new() { Children = { new Particles(ring) { InCanvas = true }, new Particles(burst) { InCanvas = true } } });
    }

    static (Color Light, Color Deep) ColoursOf(ItemType type) => type switch
    {
        ItemType.Coin or ItemType.Star => (Color.Hex(0xfff0a0), Color.Hex(0xffb32a)),
        ItemType.Life or ItemType.LifeUnlimitedSec => (Color.Hex(0xffc0d4), Color.Hex(0xff4a7a)),
        ItemType.Tiara => (Color.Hex(0xe6d4ff), Color.Hex(0xa862ff)),
        _ => (Color.Hex(0xc8f0ff), Color.Hex(0x4aa8ff)),
    };
}
