/*
 * Holds the star counter one below the record, flies a star image to it, and only then lets it
 * count up and update itself again.
 */
using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>The star of a cleared level appears in the middle and flies to its counter, which then counts it.</summary>
public static class StarArrival
{
    const float Size = 190, Height = 60, AppearSeconds = 0.4f, RestSeconds = 0.25f, FlightSeconds = 0.55f, CountSeconds = 0.25f;

    /// <summary>The record has the star already: only the counter waits for it.</summary>
    public static IEnumerator<Wait> Show(CounterFrame counter)
    {
        var stars = counter.Get<StarPanel>()!;
        stars.autoText = false;
        // Set before the wait below, so that the lobby doesn't come into view with the new star
        // already counted.
        stars.Show(PlayerDataManager.Star - 1);
        yield return Wait.Until(static () => !SceneControlManager.Instance.IsChanging);

        var star = new Image("Icon_Star", Size, Size) { Name = "Star", Y = Height, KeepsAspect = true };
        counter.GetUp<Canvas>()!.Object.Children.Add(star);
        yield return Wait.For(star.PopIn(0, AppearSeconds));
        yield return Wait.Seconds(RestSeconds);

        Audio.Play("ep_task_star_fly");
        var end = counter.Picture.WorldPosition;
        // The path bends at 40% of the way, moved 70 to the left: from x 0 to x -200 it passes
        // -150 instead of -80.
        var bend = Vector3.Lerp(star.WorldPosition, end, 0.4f) - new Vector3(70, 0, 0);
        // Not waited for: it shares the flight's duration and easing, so the star reaches the
        // picture's width just as it lands.
        star.ScaleTo(counter.Picture.Width / Size, FlightSeconds).With(Ease.InQuad);
        yield return Wait.For(star.PathTo([bend, end], FlightSeconds).With(Ease.InQuad));

        star.Destroy();
        Audio.Play("ep_task_star_hit");
        counter.Picture.PunchScale(0.3f, 0.4f, vibrations: 3);
        yield return Wait.For(stars.CountTo(PlayerDataManager.Star - 1, PlayerDataManager.Star, CountSeconds));
        stars.autoText = true;
        stars.Refresh();
    }
}
