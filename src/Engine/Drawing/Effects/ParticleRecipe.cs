using System.Numerics;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>Where particles appear about their emitter. On a disc or ring they fly outward.</summary>
public enum EmitShape : byte { Point, Disc, Ring, Box }

/// <summary>
/// How particles come, move and go. One recipe serves any number of emitters. Lengths are in units, times in seconds,
/// angles in degrees from the right counter-clockwise; curves run over a particle's life from 0 to 1.
/// </summary>
public sealed record ParticleRecipe
{
    public string Name { get; init; } = "";

    /// <summary>One is picked for each particle.</summary>
    public string[] Sprites { get; init; } = ["Fx_Dot"];

    /// <summary>How many come at once when it starts, how many in each second, and how many for each unit it is moved.</summary>
    public int Burst { get; init; }
    public float Rate { get; init; }
    public float PerUnit { get; init; }

    public float Delay { get; init; }
    public float Duration { get; init; } = 1;
    public bool Loops { get; init; }
    public Between Life { get; init; } = 1;

    /// <summary>The radius, or half the width and height of a box.</summary>
    public EmitShape Shape { get; init; }
    public Vector2 Area { get; init; }

    /// <summary>The middle of the directions and how wide they fan out.</summary>
    public float Direction { get; init; } = 90;
    public float Spread { get; init; } = 360;
    public Between Speed { get; init; }

    /// <summary>Downward pull in units per second squared, and the share of speed lost to the air.</summary>
    public float Gravity { get; init; }
    public float Drag { get; init; }

    public Between Rotation { get; init; }
    public Between Spin { get; init; }

    /// <summary>Turns per second about its own upright axis, as paper does in the air.</summary>
    public Between Tumble { get; init; }
    public bool FacesFlight { get; init; }

    public Between Size { get; init; } = 1;
    public Curve? SizeOverLife { get; init; }
    public Curve? AlphaOverLife { get; init; }

    /// <summary>One is picked for each particle; it turns into the last colour if there is one.</summary>
    public Color[] Colors { get; init; } = [Color.White];
    public Color? LastColor { get; init; }

    public bool Additive { get; init; }

    /// <summary>Added to the order of the emitter, for its children's sake.</summary>
    public int Order { get; init; }

    /// <summary>Particles move along with the emitter instead of staying where they came out.</summary>
    public bool IsAttached { get; init; }

    /// <summary>Plays by itself each time it appears in a scene.</summary>
    public bool PlaysAtOnce { get; init; }

    /// <summary>Further emitters that play, stop and clear with this one.</summary>
    public ParticleRecipe[] Children { get; init; } = [];
}
