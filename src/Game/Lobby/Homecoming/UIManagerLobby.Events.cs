using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;
using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Lobby;

/// <summary>Pays what a level has earned for events, and flies it to their buttons.</summary>
public sealed partial class UIManagerLobby
{
    const float KeyStagger = 0.15f;

    internal IReadOnlyList<IEventButton> eventButtons = [];

    /// <summary>The button of an event; null while none is in view.</summary>
    IEventButton? ButtonOf(EventType type) => eventButtons.FirstOrDefault(button => button.Takes == type && ((Rect)button).IsRunning);

    /// <summary>
    /// Adds the level's points to the block collection, and shows how they arrive. While the device is offline they stay in
    /// <see cref="Dues"/>, for a later visit to the lobby.
    /// </summary>
    IEnumerator<Wait> GetCollect(GameEndInfo won)
    {
        if (TakePoints(won) is { } shown) yield return Run(shown);
    }

    /// <summary>
    /// Pays the points. Returns the routine that shows how they arrive, or null if there is nothing to show. The points are paid even if
    /// the routine never runs.
    /// </summary>
    static IEnumerator<Wait>? TakePoints(GameEndInfo won)
    {
        if (IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.Offline) return null;
        int points = EarnedRewards.Pay(won, EventType.BlockCollect);
        return points == 0 || PlayerDataManager.Level < OptionDataManager.CollectionStartLevel ? null : HomeSteps.Collection(points);
    }

    IEnumerator<Wait> GetEventKey(GameEndInfo won)
    {
        var flights = new List<Engine.Routine>();
        foreach (var type in won.eventCoinCount.Keys.ToArray())
        {
            if (type is EventType.League or EventType.BlockCollect) continue;
            int count = EarnedRewards.Pay(won, type);
            if (count > 0 && ButtonOf(type) is { } button) flights.Add(Run(GetSeasonPass(button, count)));
        }
        foreach (var flight in flights) yield return flight;
        if (HomeSteps.Team() is not { } lesson) yield break;
        yield return Run(lesson);
        // The lesson leads to another page. Everything else waits until the player is back.
        yield return HandsFree;
    }

    /// <summary>Flies what was won for an event to the event's button: one piece after the other, each on its own arc.</summary>
    IEnumerator<Wait> GetSeasonPass(IEventButton button, int cnt)
    {
        var trPos = (Rect)button;
        var landing = new Landing(cnt * KeyStagger + 3);
        var home = ItemGetTween.FromScreen(trPos.ToScreen(default));
        float side = home.X < 0 ? 130 : -130;
        for (int i = 0; i < cnt; i++)
        {
            Audio.Play("progress_bar_object_in");
            var key = ObjectGenerator.Instance.GenerateObject<EvenyKey>(EvenyKey.Template, ItemGetTween.Instance.trParentPos)!;
            key.Init(button.Takes);
            var start = home + new Vector2(side + CosmeticRandom.Range(-30f, 30f), CosmeticRandom.Range(10f, 20f));
            ItemGetTween.Instance.ShowGetItemffect(new()
            {
                Kind = ShowGetItemType.Parabola, Reward = ItemType.None, Icon = key.Object, From = start, Target = trPos,
                Seconds = 0.4f, Radius = 50, Bends = true,
                Landed = i == 0 ? () => button.Count(cnt) : null, Done = i == cnt - 1 ? landing.Land : null,
            });
            yield return Wait.Seconds(KeyStagger);
        }
        yield return landing.Over;
    }
}
