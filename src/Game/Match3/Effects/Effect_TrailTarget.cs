using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>
/// A light that flies to a piece and stays on it while the piece trembles. The colour bomb throws such lights, and so do the
/// moves that are left at the end of a level.
/// </summary>
public sealed class Effect_TrailTarget : Effect, IUpdate
{
    /// <summary>World units per second.</summary>
    public float speed = 1500;

    SceneObject? target;

    /// <summary>The block that the target carries. Null if the target isn't a block.</summary>
    Block? piece;
    bool isRight;
    float targetRotate, t;

    /// <summary>Starts the effect without the timed routine of the base class: it lives as long as its target.</summary>
    public override void Initialize(SlotObject slot, string parameter, float createDelay, string? spreadBlockKeyID)
    {
        targetRotate = 1;
        t = 0;
        Begin(createDelay);
    }

    public void SetTarget(SceneObject? target)
    {
        Calm();
        this.target = target;
        piece = target?.Get<BlockObject>()?.info;
    }

    /// <summary>Whether the piece has left the board, and its object carries another piece.</summary>
    bool IsTargetTaken => piece != null && piece.obj?.info != piece;

    public void Update()
    {
        if (target is not { IsRunning: true } || IsTargetTaken)
        {
            OnDespawn();
            return;
        }
        var way = target.WorldPosition - Object.WorldPosition;
        float step = speed * Time.Delta, left = way.Length();
        Object.WorldPosition = left <= step ? target.WorldPosition : Object.WorldPosition + way * (step / left);
        if (new Vector2(way.X, way.Y).Length() <= Global.SlotOffset) t += 5 * Time.Delta;
    }

    public void DoScaleAnimation()
    {
        if (target == null) return;
        target.PunchScale(new Vector2(0.1f), 0.3f, 1, 1).Loop();
        DoRotate();
    }

    /// <summary>Lets the piece wobble, the more the longer the light stays on it.</summary>
    void DoRotate()
    {
        if (target is not { IsRunning: true } shaken) return;
        isRight = !isRight;
        shaken.RotateTo((isRight ? targetRotate : -targetRotate) * t, 0.05f).OnDone(DoRotate);
    }

    void Calm()
    {
        if (target != null && !IsTargetTaken)
        {
            Tweens.KillAll(target);
            target.Rotation = 0;
            target.Scale = Vector2.One;
        }
        (target, piece) = (null, null);
    }

    public override void OnDespawn()
    {
        Calm();
        base.OnDespawn();
    }
}
