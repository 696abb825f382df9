using System.Numerics;

namespace Velmorra.Engine.UI;

/// <summary>Makes a control give way under the finger and bounce back when let go. Costs nothing at rest.</summary>
sealed class Squash : Component, IUpdate
{
    const float Stiffness = 900, Damping = 24, Pressed = 0.93f;

    Vector2 rest;
    float scale = 1, speed, goal = 1;

    public Squash() => IsOn = false;

    public void Press() => Aim(Pressed);
    public void Release() => Aim(1);

    /// <summary>A short kick, for a press that comes from code.</summary>
    public void Kick()
    {
        Aim(1);
        speed = -3;
    }

    public void Update()
    {
        const float step = 1 / 240f;
        for (float left = Time.UnscaledDelta; left > 0; left -= step)
        {
            speed += ((goal - scale) * Stiffness - speed * Damping) * step;
            scale += speed * step;
        }
        if (Math.Abs(scale - goal) < 0.001f && Math.Abs(speed) < 0.01f)
        {
            scale = goal;
            IsOn = goal != 1;
        }
        Object.Scale = rest * scale;
    }

    protected override void OnDisable()
    {
        Object.Scale = rest;
        scale = goal = 1;
        speed = 0;
    }

    void Aim(float value)
    {
        if (!IsOn) rest = Object.Scale;
        goal = value;
        IsOn = true;
    }
}
