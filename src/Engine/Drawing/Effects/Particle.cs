/*
 * Holds one particle's state as a value, which the cloud copies between slots.
 */
using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

struct Particle
{
    public Vector2 Place, Speed;
    public float Age, Life, Size, Rotation, Spin, Flip, Tumble;
    public Color Color;
    public Sprite Sprite;
}
