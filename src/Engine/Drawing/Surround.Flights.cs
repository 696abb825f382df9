using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

public sealed partial class Surround
{
    /// <summary>What is drawn over <see cref="List"/>: things that fly beyond the screen. It may change in every frame.</summary>
    public DrawList Flights { get; } = new();

    /// <summary>The distance from the screen at which <see cref="Flights"/> have faded out.</summary>
    public float Reach { get; private set; }

    /// <summary>Adds what another list has drawn on the screen from the given vertex and index on.</summary>
    internal void Fly(DrawList screen, int vertex, int index, in Outlook outlook)
    {
        Reach = Math.Max(Reach, outlook.Reach);
        Flights.Copy(screen, vertex, index, Screen.Margin, outlook.Alpha);
    }

    /// <summary>
    /// Hides what flies behind a picture that goes on outside the screen, such as the dim behind a popup. The picture's continuation was
    /// added to <see cref="List"/> from the given vertex and index on.
    /// </summary>
    internal void CoverFlights(int vertex, int index)
    {
        if (Flights.IndexCount > 0 && List.IndexCount > index) Flights.Copy(List, vertex, index, covers: true);
    }
}
