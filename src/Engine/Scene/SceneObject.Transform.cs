/*
 * Keeps an object's position, rotation and scale relative to its parent and derives its place in
 * the world on demand. A local setter ignores an equal value; otherwise it marks the cached matrix
 * and depth as stale down the subtree. The next read of World or WorldZ rebuilds both, refreshing
 * stale ancestors on the way. The world setters convert their values to local ones and go through
 * the local setters. World rotation and scale aren't cached but combined up the parent chain at
 * each read.
 */
using System.Numerics;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine;

/// <summary>Where an object is. y is up, angles are degrees counter-clockwise, smaller z is in front.</summary>
public partial class SceneObject
{
    Vector3 position;
    Vector2 scale = Vector2.One;
    float rotation;
    Matrix3x2 world = Matrix3x2.Identity;
    float worldZ;
    bool worldStale = true;

    public float X { get => position.X; set => Position = position with { X = value }; }
    public float Y { get => position.Y; set => Position = position with { Y = value }; }
    public float Z { get => position.Z; set => Position = position with { Z = value }; }

    /// <summary>The position within the parent.</summary>
    public Vector3 Position
    {
        get => position;
        set
        {
            if (position == value) return;
            if (position.Z != value.Z) Picture.OrderChanged();
            position = value;
            InvalidateWorld();
        }
    }

    public float Rotation
    {
        get => rotation;
        set
        {
            if (rotation == value) return;
            rotation = value;
            InvalidateWorld();
        }
    }

    public Vector2 Scale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            InvalidateWorld();
        }
    }

    /// <summary>The matrix that turns positions within this object into positions in the world.</summary>
    public ref readonly Matrix3x2 World
    {
        get
        {
            if (worldStale) RefreshWorld();
            return ref world;
        }
    }

    public float WorldZ
    {
        get
        {
            if (worldStale) RefreshWorld();
            return worldZ;
        }
    }

    public Vector3 WorldPosition
    {
        get => new(World.Translation, WorldZ);
        set
        {
            if (Parent == null) { Position = value; return; }
            var local = Parent.ToLocal(new Vector2(value.X, value.Y));
            Position = new(local, value.Z - Parent.WorldZ);
        }
    }

    public float WorldRotation
    {
        get => (Parent?.WorldRotation ?? 0) + rotation;
        // Under a parent turned by 30 degrees, setting 90 stores 60.
        set => Rotation = value - (Parent?.WorldRotation ?? 0);
    }

    public Vector2 WorldScale => scale * (Parent?.WorldScale ?? Vector2.One);

    public Pose WorldPose
    {
        get => new(WorldPosition, WorldRotation, WorldScale);
        set
        {
            WorldPosition = value.Position;
            WorldRotation = value.Rotation;
            var outer = Parent?.WorldScale ?? Vector2.One;
            // A world scale of 3 under a parent scale of 2 stores 1.5. Where the parent's scale is
            // 0, the given value is stored undivided.
            Scale = new(outer.X == 0 ? value.Scale.X : value.Scale.X / outer.X, outer.Y == 0 ? value.Scale.Y : value.Scale.Y / outer.Y);
        }
    }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, World);

    /// <summary>
    /// A zero scale here or in an ancestor leaves the matrix without an inverse; the result is then
    /// (0, 0).
    /// </summary>
    public Vector2 ToLocal(Vector2 place) =>
        Matrix3x2.Invert(World, out var inverse) ? Vector2.Transform(place, inverse) : Vector2.Zero;

    public Vector2 DirectionToWorld(Vector2 local) => Vector2.TransformNormal(local, World);

    void RefreshWorld()
    {
        float turn = float.DegreesToRadians(rotation);
        float sin = turn == 0 ? 0 : MathF.Sin(turn), cos = turn == 0 ? 1 : MathF.Cos(turn);
        // Scales, then turns, then moves. With rotation 90, scale (2, 1) and position (5, 0), the
        // local point (1, 0) lands at (5, 2).
        world = new(cos * scale.X, sin * scale.X, -sin * scale.Y, cos * scale.Y, position.X, position.Y);
        worldZ = position.Z;
        if (Parent != null)
        {
            // The own matrix stands on the left because System.Numerics applies the left factor
            // first.
            world *= Parent.World;
            worldZ += Parent.WorldZ;
        }
        worldStale = false;
    }

    /// <summary>
    /// Marks the world matrices of this object and all below it as out of date. If this object is marked already, so are all
    /// below it.
    /// </summary>
    void InvalidateWorld()
    {
        // Stopping here relies on RefreshWorld bringing the ancestors up to date before it clears
        // this flag.
        if (worldStale) return;
        worldStale = true;
        Picture.Changed();
        for (int i = 0; i < Children.Count; i++) Children[i].InvalidateWorld();
    }
}
