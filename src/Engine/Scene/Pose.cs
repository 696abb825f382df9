using System.Numerics;

namespace Velmorra.Engine;

/// <summary>How an object lies in its parent or the world: position, rotation in degrees counter-clockwise, and scale.</summary>
public readonly record struct Pose(Vector3 Position, float Rotation, Vector2 Scale);
