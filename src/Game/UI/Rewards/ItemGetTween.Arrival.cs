/*
 * Ends an icon's flight: Fly passes Arrive to Move as the callback, so it runs once per icon, with
 * landed set only for the first and done only for the last. It bounces the target and plays
 * haptics only in the lobby. If the reward has an arrival effect, that starts after the callbacks
 * and runs on by itself for EffectSeconds.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Sound;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>What happens where a reward lands.</summary>
public sealed partial class ItemGetTween
{
    const float EffectSeconds = 1, Punch = 0.1f;

    void Arrive(SceneObject icon, RewardFlight flight, Action? landed, Action? done)
    {
        // This comes before the callbacks, so they can't count on the icon still being shown.
        if (flight.Returns) ObjectGenerator.Instance.UnActiveObject(icon);
        if (flight is { Target: not null, Reward: ItemType.Star, Kind: not ShowGetItemType.Straight }) Audio.Play("ep_task_star_hit");
        bool isStraight = flight.Kind == ShowGetItemType.Straight;
        // A straight flight must be felt to bounce its target; the other kinds need only a target.
        if (IsInLobby && flight.Target is { } target && (flight.IsFelt || !isStraight)) GetRewardItemTween(target, Punch);
        if (IsInLobby && flight.IsFelt && isStraight) Haptics.Play(Haptic.UiInteraction);
        landed.Raise(this);
        done.Raise(this);
        SetSound(flight.Reward);
        if (MNRes.GetArrivalEffect(flight.Reward) is { } effect) Run(StartEffect(effect, flight));
    }

    /// <summary>
    /// Makes a target bounce as something lands on it. First ends the previous bounce, because many bounces at once would make the target
    /// grow.
    /// </summary>
    public static void GetRewardItemTween(SceneObject target, float size)
    {
        Tweens.RewindAll(target);
        target.PunchScale(-size, 0.3f, 1, 1);
    }

    static void SetSound(ItemType type) => Audio.Play(type switch
    {
        ItemType.Life => "life_collect",
        ItemType.Coin => "coin_collect",
        ItemType.Star => "ep_task_star_hit",
        ItemType.LifeUnlimitedSec or > ItemType.PreBoosterRainbowUnlimitedSec => "",
        _ => "boost_collect",
    });

    IEnumerator<Wait> StartEffect(Template effect, RewardFlight flight)
    {
        var shown = ObjectGenerator.Instance.GenerateObject(effect, trParentPos)!;
        shown.SetLayer(Layers.Screen);
        shown.Position = new(flight.To, 0);
        // Children of an effect must all be Particles, or the cast throws.
        foreach (var part in shown.Children) ((Particles)part).Restart();
        yield return Wait.Seconds(EffectSeconds);
        ObjectGenerator.Instance.UnActiveObject(shown);
    }
}
