/*
 * Simulates 18 round pieces, with heights counted upwards from the middle of the screen. Each
 * Update applies a touch, moves all pieces, pushes overlapping pairs apart and only then places
 * the pictures. Hop and Kick change nothing but speeds, which Move then turns into places. Squash
 * alters only the picture, not the collisions.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Input;
using Velmorra.Engine.Sound;

namespace Velmorra.App;

/// <summary>Pieces that drop in, bounce off the floor, the walls and each other, and jump when touched.</summary>
sealed class BouncingPieces : Component, IStart, IUpdate
{
    /// <summary>
    /// Floor and Wall are limits for a piece's centre, hence the radius: the centre stops at -564
    /// and at 314 to either side.
    /// </summary>
    const float Radius = 46, Gravity = -2400, Floor = -610 + Radius, Wall = 360 - Radius;
    static readonly string[] kinds = ["R", "G", "B", "Y", "P", "O"];

    sealed class Piece
    {
        public required SpriteRenderer Picture;
        public Vector2 Place, Speed;
        public float Squash;
    }

    readonly List<Piece> pieces = [];

    public void Start()
    {
        for (int i = 0; i < 18; i++)
        {
            var picture = new SpriteRenderer(kinds[i % kinds.Length]);
            Object.Children.Add(picture);
            // Multiplying and taking the remainder scatters the pieces the same way each time:
            // piece 4 starts at x -208, y 1140. Steps of 95 in height exceed the diameter of 92,
            // so none overlap at first.
            pieces.Add(new() { Picture = picture, Place = new(-300 + i * 173 % 600, 760 + i * 95), Speed = new((i * 67 % 200) - 100, 0) });
        }
        Run(Hop());
    }

    /// <summary>Every now and then one of them feels like jumping.</summary>
    IEnumerator<Wait> Hop()
    {
        // 7 and 18 share no factor, so 0, 7, 14, 3 and so on reaches every piece before one
        // repeats.
        for (int next = 0; ; next = (next + 7) % pieces.Count)
        {
            yield return Wait.Seconds(0.45f);
            var piece = pieces[next];
            if (MathF.Abs(piece.Speed.Y) < 150) piece.Speed = new(-piece.Place.X * 0.8f, 1350);
        }
    }

    public void Update()
    {
        if (Pointer.WentDown()) Kick(Pointer.Position - Screen.Size / 2);
        foreach (var piece in pieces) Move(piece, Time.Delta);
        for (int i = 0; i < pieces.Count; i++)
            for (int j = 0; j < i; j++) Part(pieces[i], pieces[j]);
        foreach (var piece in pieces) Show(piece);
    }

    void Kick(Vector2 at)
    {
        Audio.Play("block_swipe");
        foreach (var piece in pieces)
        {
            var away = piece.Place - at;
            // A closer touch throws higher: 1500 at the centre, 1100 at a distance of 100.
            if (away.Length() < Radius * 3) piece.Speed = new(away.X * 6, 1500 - away.Length() * 4);
        }
    }

    static void Move(Piece piece, float time)
    {
        piece.Speed.Y += Gravity * time;
        piece.Place += piece.Speed * time;
        piece.Squash *= MathF.Exp(-9 * time);
        if (piece.Place.Y < Floor)
        {
            if (piece.Speed.Y < -200) piece.Squash = Math.Min(0.22f, -piece.Speed.Y / 6000);
            piece.Place.Y = Floor;
            // Landing at -900 rebounds at 558. Below 120 the piece stops, which ends the tiny
            // bounces.
            piece.Speed = new(piece.Speed.X * 0.96f, piece.Speed.Y < -120 ? piece.Speed.Y * -0.62f : 0);
        }
        if (MathF.Abs(piece.Place.X) <= Wall) return;
        piece.Place.X = MathF.CopySign(Wall, piece.Place.X);
        piece.Speed.X *= -0.7f;
    }

    static void Part(Piece a, Piece b)
    {
        var between = a.Place - b.Place;
        float distance = between.Length();
        // At distance 0 there is no direction to push in, and dividing would give NaN.
        if (distance is >= Radius * 2 or 0) return;
        var away = between / distance;
        // Each moves by half the overlap: at distance 80 both move 6 and end up 92 apart.
        a.Place += away * (Radius - distance / 2);
        b.Place -= away * (Radius - distance / 2);
        float closing = Vector2.Dot(a.Speed - b.Speed, away);
        if (closing >= 0) return;
        // Pieces closing at 100 part at 50, as each changes by 75.
        a.Speed -= away * closing * 0.75f;
        b.Speed += away * closing * 0.75f;
    }

    static void Show(Piece piece)
    {
        piece.Picture.Position = new(piece.Place.X, piece.Place.Y - Radius * piece.Squash, 0);
        piece.Picture.Scale = new Vector2(1 + piece.Squash, 1 - piece.Squash) * 1.6f;
    }
}
