using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>Lets a rocket fly along its line and off the board, each time it appears.</summary>
sealed class RocketFlight(Direction way, int side, float secondsPerCell) : Component
{
    /// <summary>How far the rocket flies: out of sight from any cell, also in a tall window. Its line ends after a second.</summary>
    const int Cells = 21;

    /// <summary>
    /// Seconds until the rocket starts. Pieces burst a little after they are hit, and the rocket should pass them at that moment.
    /// </summary>
    const float Ignition = 0.05f;

    protected override void OnEnable()
    {
        var step = Directions.DirectionToVector3(way) * Global.SlotOffset;
        Object.Rotation = way switch { Direction.Up => 90, Direction.Left => 180, Direction.Down => -90, _ => 0 };
        Object.Position = new Vector3(-step.Y, step.X, 0) * side;
        Object.MoveTo(Object.Position + step * Cells, secondsPerCell * Cells).With(Ease.Linear).After(Ignition);
    }

    protected override void OnDisable() => Tweens.KillAll(Object);
}

/// <summary>Turns its object, at a speed in degrees per second.</summary>
sealed class Spinning(float speed) : Component, IUpdate
{
    public void Update() => Object.Rotation += speed * Time.Delta;
}
