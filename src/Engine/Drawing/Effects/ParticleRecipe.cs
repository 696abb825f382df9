using System.Numerics;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>The shape of the area in which particles appear, around the emitter. From a disc or ring they fly outwards.</summary>
public enum EmitShape : byte { Point, Disc, Ring, Box }

/// <summary>
/// Describes a particle effect. Any number of <see cref="Particles"/> can play the same recipe. Lengths are in units, times in seconds, and
/// angles in degrees, counted counter-clockwise from the right. Curves run from the start of a particle's life (0) to its end (1).
/// </summary>
public sealed record ParticleRecipe
{
    public string Name { get; init; } = "";

    /// <summary>The names of the pictures. Each particle gets a random one.</summary>
    public string[] Sprites { get; init; } = ["Fx_Dot"];

    /// <summary>
    /// How many particles appear at the start, in each second, and for each unit that the emitter
    /// moves. A looping effect repeats the first number after each <see cref="Duration"/>.
    /// </summary>
    public int Burst { get; init; }
    public float Rate { get; init; }
    public float PerUnit { get; init; }

    public float Delay { get; init; }
    public float Duration { get; init; } = 1;
    public bool Loops { get; init; }
    public Between Life { get; init; } = 1;

    public EmitShape Shape { get; init; }

    /// <summary>The radius of the disc or ring, or half the width and height of the box.</summary>
    public Vector2 Area { get; init; }

    /// <summary>The middle of the angle in which particles fly off, and the size of that angle.</summary>
    public float Direction { get; init; } = 90;
    public float Spread { get; init; } = 360;
    public Between Speed { get; init; }

    /// <summary>Downward acceleration, in units per second squared.</summary>
    public float Gravity { get; init; }

    /// <summary>How much the air slows particles down. After 1 / Drag seconds, about a third of the speed is left.</summary>
    public float Drag { get; init; }

    public Between Rotation { get; init; }
    public Between Spin { get; init; }

    /// <summary>Turns per second around the particle's own vertical axis, like paper that flutters down.</summary>
    public Between Tumble { get; init; }
    public bool FacesFlight { get; init; }

    public Between Size { get; init; } = 1;
    public Curve? SizeOverLife { get; init; }
    public Curve? AlphaOverLife { get; init; }

    /// <summary>Each particle starts with a random one of these colours.</summary>
    public Color[] Colors { get; init; } = [Color.White];

    /// <summary>The colour that each particle gradually takes on during its life. Null if it keeps its first one.</summary>
    public Color? LastColor { get; init; }

    public bool Additive { get; init; }

    /// <summary>The sorting order of the effect. In a child recipe it is relative to that of the parent.</summary>
    public int Order { get; init; }

    /// <summary>Particles move along with the emitter instead of staying where they came out.</summary>
    public bool IsAttached { get; init; }

    /// <summary>Whether the effect starts by itself each time its object becomes active.</summary>
    public bool PlaysAtOnce { get; init; }

    /// <summary>Further emitters that play, stop and clear with this one.</summary>
    public ParticleRecipe[] Children { get; init; } = [];
}
