/*
 * Changes the girl's portrait with the game's events. Start subscribes to spawns and state
 * changes; each calls Feel, which replaces the running mood, and Show returns to the resting face
 * when the time is up. It must sit on an Image, since Portrait casts its owner.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using static Module_3Match.InGameManager;

namespace Velmorra.Level;

/// <summary>The girl feels with the player: glad of special pieces, worried about the last moves.</summary>
sealed class PortraitMood(InGameManager level) : Component, IStart
{
    const int WorriedAt = 5;

    Engine.Routine? changing;

    Image Portrait => (Image)Object;

    public void Start()
    {
        level.AddEvent(EventType.Spawn, info =>
        {
            if (info.block is SpecialBlock && level.state == GameState.Play) Feel("_Happy", 1.4f);
        });
        level.AddEvent(EventType.StateChange, _ =>
        {
            if (level.state == GameState.Success) Feel("_Cheer", 60);
            else if (level.state == GameState.Fail) Feel("_Worried", 60);
        });
        Sprites.Prefetch("Girl_Portrait_Happy", "Girl_Portrait_Cheer", "Girl_Portrait_Worried");
        Portrait.Show("Girl_Portrait" + Resting);
    }

    /// <summary>
    /// With 5 moves left or fewer she rests worried, with 6 she looks calm.
    /// </summary>
    string Resting => level.state == GameState.Play && level.move.Count <= WorriedAt ? "_Worried" : "";

    void Feel(string mood, float seconds)
    {
        // Otherwise the earlier mood would run out during the new one and reset the face too soon.
        changing?.Stop();
        changing = Run(Show(mood, seconds));
    }

    IEnumerator<Wait> Show(string mood, float seconds)
    {
        Portrait.Show("Girl_Portrait" + mood);
        // A punch cut off midway would leave a wrong size, so the scale starts again from 1.
        Tweens.KillAll(Portrait);
        Portrait.Scale = new(1);
        Portrait.PunchScale(0.12f, 0.4f, 2, 0.5f);
        yield return Wait.Seconds(seconds);
        Portrait.Show("Girl_Portrait" + Resting);
    }
}
