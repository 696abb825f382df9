/*
 * Places a bubble next to a row and decides when it closes. Show stores the row, its position and
 * the current frame, and Update compares against these until it calls Hide.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>
/// Keeps a bubble beside its row. The bubble closes when the player touches elsewhere, or when the row moves, disappears or shows somebody
/// else.
/// </summary>
sealed class RowBubble(Rect arrow) : Component, IUpdate
{
    const float Near = 1, Overlap = 12;

    Rect row = null!;
    Vector2 place;
    int shownIn;

    Rect Bubble => (Rect)Object;

    public void Show(Rect row)
    {
        (this.row, place, shownIn) = (row, PlaceOf(row), Time.Frame);
        bool isAbove = place.Y < 0;
        // Half of both heights, less the overlap: a row of 100 and a bubble of 124 give 112 - 12 =
        // 100. Rows below the parent's origin get the bubble above them, others below.
        float away = (row.Height + Bubble.Height) / 2 - Overlap;
        Bubble.AnchoredPosition = place + new Vector2(0, isAbove ? away : -away);
        (arrow.Anchors, arrow.Rotation) = isAbove ? (Anchors.Bottom, 0) : (Anchors.Top, 180);
        arrow.AnchoredPosition = new(0, isAbove ? -8 : 8);
        Bubble.Active = true;
        Tweens.KillAll(Bubble);
        Bubble.PopIn(0.6f, 0.2f).Unscaled();
    }

    public void Hide() => Bubble.Active = false;

    public void Update()
    {
        bool isGone = !row.IsRunning || Vector2.Distance(PlaceOf(row), place) > Near;
        // The frame check keeps the touch that opened the bubble from closing it at once.
        if (isGone || Time.Frame > shownIn && Pointer.WentDown() && !IsTouched) Hide();
    }

    Vector2 PlaceOf(Rect row) => Bubble.Parent!.ToLocal(new(row.World.Translation.X, row.World.Translation.Y));

    bool IsTouched
    {
        get
        {
            var touch = Bubble.FromScreen(Pointer.PressPlace) - Bubble.Corner;
            return touch.X >= 0 && touch.Y >= 0 && touch.X < Bubble.Width && touch.Y < Bubble.Height;
        }
    }
}
