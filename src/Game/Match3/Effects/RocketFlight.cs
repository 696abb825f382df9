using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>Flies off the board along a line, each time its activation begins.</summary>
sealed class RocketFlight(Direction way, int side, float secondsPerCell) : Component
{
    const int Cells = 14;

    /// <summary>Pieces burst a little after their hit: the rocket passes them then.</summary>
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

/// <summary>Turns by so many degrees a second.</summary>
sealed class Spinning(float speed) : Component, IUpdate
{
    public void Update() => Object.Rotation += speed * Time.Delta;
}
