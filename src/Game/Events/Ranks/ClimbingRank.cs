using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Events;

/// <summary>
/// The player's rank on the button of a contest. If it has become better, the number runs to the new rank when the points of the won level
/// arrive.
/// </summary>
sealed class ClimbingRank(Label text, Func<int, string> write)
{
    const float Seconds = 0.8f;

    /// <summary>Seconds after the lobby opens until the new rank is shown, even if no points have arrived at the button.</summary>
    const float LongestWait = 7;

    /// <summary>The rank last shown for each group, since the program's start.</summary>
    static readonly Dictionary<int, int> seen = [];

    readonly float since = Time.Now;
    int shown, rank;

    static ClimbingRank() => GameLoop.OnReset(seen.Clear);

    public void Show(int group, int rank)
    {
        if (rank == this.rank && shown > rank) return;
        this.rank = rank;
        Write(Math.Max(rank, seen.GetValueOrDefault(group)));
        seen[group] = rank;
        Climb(Math.Max(0, since + LongestWait - Time.Now));
    }

    public void Climb(float delay = 0)
    {
        if (shown <= rank) return;
        Tweens.KillAll(text);
        Tweens.Count(shown, rank, Seconds, now =>
        {
            if (now != shown) Write((int)now);
        }).After(delay).On(text).OnDone(() => text.PunchScale(0.3f, 0.4f));
    }

    void Write(int place)
    {
        shown = place;
        text.Text = write(place);
    }
}
