/*
 * Shows a job's price as stars that fly from the counter to a target, and reports back once the
 * final one has arrived.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;

namespace Velmorra.Story;

public sealed partial class PopupJobList
{
    const float StarSeconds = 0.5f, StarStep = 0.1f;

    /// <summary>One after the other, from the counter into the row.</summary>
    internal void FlyStars(int count, Rect target, Action landed)
    {
        // With 3 stars the delays are 0, 0.1 and 0.2 seconds, so the last lands after 0.7. A count
        // of 0 never calls landed.
        for (int i = 0; i < count; i++)
        {
            bool isLast = i == count - 1;
            var star = new Image("Icon_Star", 70, 70);
            Object.Children.Add(star);
            star.WorldPosition = stars.Picture.WorldPosition;
            Vector3 end = target.WorldPosition, bend = Vector3.Lerp(star.WorldPosition, end, 0.5f) + new Vector3(90, 60, 0);
            star.PathTo([bend, end], StarSeconds).With(Ease.InQuad).After(i * StarStep).Unscaled().OnStart(() => Audio.Play("ep_task_star_fly")).OnDone(() =>
            {
                Audio.Play("ep_task_star_hit");
                star.Destroy();
                if (isLast) landed();
            });
        }
    }
}
