/*
 * Puts out lights as hits lower level, which is both the hit points and the number still lit.
 * OnEnable subscribes to swaps and taps; each successful one starts a routine that waits, fades
 * the lights out, moves color on and fades them in again. Crush and HasPart both read color, so
 * which pieces count depends on when they arrive.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>Four lights of one colour, which changes with every move. Pieces of that colour put them out.</summary>
public sealed class Block_BulbBox : PartedBlock
{
    const float FadeOut = 0.1f, FadeIn = 0.4f;

    BlockColor color;
    bool isColorChanging;

    public Block_BulbBox() => level = PartCount;

    public override string BlockID => "O43";
    public override string Parameter => ParameterNumber.Text(level);
    public override Block Clone() => new Block_BulbBox { level = level };
    public override int GetMissionWeight() => 1;
    public override bool HasPart(BlockColor lit) => lit == color;

    /// <summary>False: its lights were collected one by one, so the box itself doesn't count.</summary>
    public override bool CanCollect => false;
    public override int GetMapToolAutoTrackingCount => PartCount;
    public override int CountFor(string collectKey) => collectKey == CollectKey ? level : 0;

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        isColorChanging = false;
        color = BlockColor.R;
        base.Initialize(obj, parameter);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // OnDespawn must remove these same handlers, or a despawned box would go on getting moves.
        InGameManager.Instance.AddEvent(InGameManager.EventType.Swap, OnMove);
        InGameManager.Instance.AddEvent(InGameManager.EventType.Click, OnMove);
        FadeLights(1, 0);
    }

    public override void OnDespawn()
    {
        InGameManager.Instance.RemoveEvent(InGameManager.EventType.Swap, OnMove);
        InGameManager.Instance.RemoveEvent(InGameManager.EventType.Click, OnMove);
        base.OnDespawn();
    }

    public override void OnInteract()
    {
        base.OnInteract();
        Audio.Play("ob_bulb_light_touch");
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        for (int i = 0; i < PartCount; i++)
        {
            visual.SpriteAssistant?.SetSprite(color.ToString(), i);
            // Lights go out from index 0 up: at level 3, index 0 needs 4 and is hidden, while 1 to
            // 3 stay lit.
            visual.Entity?.SetActive(ParameterNumber.Text(i + 1), level >= PartCount - i);
        }
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        // A colour bomb or a piece of another colour does nothing; a hit without a colour, such as
        // a rocket's, passes.
        if (info.block is Block_5x1 || ColorOf(info.block) is { } other && other != color) yield break;
        int before = level;
        ReduceHp(ref info);
        int lost = before - level;
        ShowShape();
        Vibrate(info);
        PlayState("Crush");
        Audio.Play("ob_cup_break");
        // Level is already lowered here: a drop from 4 to 3 gives part 0, the light that goes dark
        // at that level.
        PlayPartEffect("Crush-Bulb", PartCount - 1 - level);
        if (level < 1)
        {
            PlayEffect("Crush-All");
            Leave(info);
        }
        // Raises one event per light, so a drop from 4 to 2 raises two.
        for (int i = 0; i < lost; i++) InvokeCrushEvent(info);
    }

    void OnMove(EventInfo move)
    {
        if (move.isSuccess && IsOnBoard) obj!.Run(ColorChangeRoutine());
    }

    /// <summary>
    /// Changes the colour a moment after a move, so that the pieces crushed by the move itself still act on the old colour.
    /// </summary>
    IEnumerator<Wait> ColorChangeRoutine()
    {
        yield return Wait.Seconds(Global.Normal3MatchCrushDelay);
        // Checked after the wait, as the box may have left the board meanwhile. A move whose wait
        // ends during another's 0.1 second fade-out changes nothing.
        if (!IsOnBoard || isColorChanging) yield break;
        isColorChanging = true;
        FadeLights(0, FadeOut);
        Audio.Play("ob_bulb_light_on");
        yield return Wait.Seconds(FadeOut);
        // Done once the fade-out time is over, so the sprites are swapped while the lights are
        // dark.
        ColorChange();
        ShowShape();
        FadeLights(1, FadeIn);
        isColorChanging = false;
    }

    public void ColorChange() => color = color switch
    {
        BlockColor.R => BlockColor.Y,
        BlockColor.Y => BlockColor.G,
        BlockColor.G => BlockColor.B,
        BlockColor.B => BlockColor.R,
        _ => color,
    };

    void FadeLights(float alpha, float seconds)
    {
        if (obj?.resourceObject?.SpriteAssistant is not { } sprites) return;
        for (int i = 0; i < PartCount; i++)
        {
            // Stops a fade still running, such as the 0.4 second fade-in, before another starts on
            // the same sprite.
            Tweens.KillAll(sprites.sr[i]);
            if (seconds > 0) sprites.sr[i].FadeTo(alpha, seconds).With(Ease.InOutQuad);
            else sprites.SetAlpla(i, alpha);
        }
    }
}
