using System.Numerics;

namespace Velmorra.Engine;

/// <summary>Place, turn in degrees counter-clockwise, and scale.</summary>
public readonly record struct Pose(Vector3 Position, float Rotation, Vector2 Scale);
