using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>The icon of a collected block, flying to its goal or to a blocker that collects such blocks.</summary>
public sealed class CollectAnimation : Component
{
    const float SecondsPerCell = 0.06f, Acceleration = 2;

    public SpriteRenderer sr = null!;
    Vector3 origin, target, point;
    Effect? trailEff;

    public void Initialize(Vector3 origin, Vector3 point, Vector3 target, Sprite? sprite, float delay, Action? onEnd, Effect? trailEff)
    {
        sr.Sprite = sprite;
        Get<Animator>()?.Play("Wait");
        Tweens.KillAll(Object);
        Object.Scale = Vector2.One;
        (this.origin, this.point, this.target, this.trailEff) = (origin, point, target, trailEff);
        float first = Vector3.Distance(origin, point), second = Vector3.Distance(point, target);
        float animTime = (first + second) / Global.SlotOffset * SecondsPerCell;
        Run(MoveRoutine(animTime, first + second == 0 ? 0 : first / (first + second), delay, onEnd));
    }

    /// <summary>Flies the icon along its path: at an even pace for the first part of the way, then faster and faster.</summary>
    IEnumerator<Wait> MoveRoutine(float animTime, float pointRatio, float delay, Action? onEnd)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        Get<Animator>()?.Play("Fly");
        float moveTime = 0, speedUp = 1;
        while (moveTime <= animTime)
        {
            yield return Wait.NextFrame;
            float share = animTime == 0 ? 1 : moveTime / animTime;
            Object.WorldPosition = Util.Bezier(share, origin, point, target);
            if (share >= pointRatio) speedUp += Acceleration * Time.Delta;
            moveTime += speedUp * Time.Delta;
        }
        onEnd?.Invoke();
        trailEff?.OnDespawn();
        ObjectGenerator.Instance.UnActiveObject(Object);
    }
}
