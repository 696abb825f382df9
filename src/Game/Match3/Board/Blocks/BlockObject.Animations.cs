using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>The small motions of a piece: when a move is refused, when something pulls at it, and as a hint.</summary>
public sealed partial class BlockObject
{
    Sequence? hintAnimation, pullAnimation;

    SceneObject? Visual => resourceObject?.Object;

    public void ShowPullMovementAnimation(Direction direction, float duration, float strength = 1)
    {
        if (Visual is not { } visual || info is not ({ IsDropable: true } or { IsSwapable: true })) return;
        visual.Position = Vector3.Zero;
        pullAnimation = new Sequence()
            .Append(visual.MoveTo(Directions.DirectionToVector3(direction) * strength, duration * 0.25f).With(Ease.OutExpo))
            .Append(visual.MoveTo(Vector3.Zero, duration * 0.5f));
    }

    /// <summary>Shows that a move is refused: the piece leans in its direction and comes back.</summary>
    public void ShowNonSwapAbleAnimation(Direction direction, float duration = 0.2f, float strength = 10)
    {
        if (Visual is not { } visual || info is not { IsSwapable: true }) return;
        visual.Position = Vector3.Zero;
        var offset = Directions.DirectionToVector3(direction);
        float half = duration * 0.5f;
        pullAnimation = new Sequence()
            .Append(visual.MoveTo(offset * strength, half).With(Ease.InBack))
            .Join(visual.ScaleTo(new Vector2(1 - 0.1f * offset.X, 1 - 0.1f * offset.Y), half).With(Ease.InBack))
            .Append(visual.MoveTo(Vector3.Zero, half))
            .Join(visual.ScaleTo(Vector2.One, half));
        Audio.Play("block_nonSwapAble");
        Haptics.Play(Haptic.Rigid);
    }

    /// <summary>Shakes the block from side to side, to show that nothing can be done with it.</summary>
    public void ShakeHead()
    {
        if (Visual is not { } visual) return;
        StopNonSwapAbleAnimation();
        pullAnimation = new();
        foreach (float x in new[] { -9f, 9, -6, 6, 0 }) pullAnimation.Append(visual.MoveTo(new Vector3(x, 0, 0), 0.06f).With(Ease.InOutSine));
    }

    public void StopNonSwapAbleAnimation()
    {
        pullAnimation?.Kill();
        pullAnimation = null;
        if (Visual is not { } visual) return;
        visual.Position = Vector3.Zero;
        visual.Scale = Vector2.One;
    }

    /// <summary>Shows a hint: nudges the piece three times towards the cell where it should go, in front of its neighbours.</summary>
    public void ShowHintMovementAnimation(Vector3 direction, float delay)
    {
        if (Visual is not { } visual) return;
        Object.Position = new(0, 0, -1);
        visual.Position = Vector3.Zero;
        Tweens.KillAll(Object);
        var home = Object.WorldPosition;
        hintAnimation = new Sequence();
        for (int i = 0; i < 3; i++)
            hintAnimation.Append(visual.MoveToWorld(home + direction, delay)).Append(visual.MoveToWorld(home, delay));
    }

    public void StopHintMovementAnimation()
    {
        hintAnimation?.Kill();
        hintAnimation = null;
        if (Visual is { } visual) visual.Position = Vector3.Zero;
    }

    public void ShowHintGlowAnimation() => PlayIfThere("hint");

    public void StopHintGlowAnimation()
    {
        if (resourceObject?.Animator is { IsActive: true }) PlayIfThere("idle");
    }
}
