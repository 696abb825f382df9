/*
 * Shows what pointer and keyboard input arrives, as a ring and a line of text. The Follower sits
 * on the text, adds the ring to the scene when it wakes, and rewrites both on each update.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;

namespace Velmorra.Gallery;

static class InputScenes
{
    public static readonly GalleryScene[] Scenes = [new("input/pointer", Pointing)];

    /// <summary>A ring follows the pointer, and a text names the last input by mouse or keyboard.</summary>
    static SceneObject Pointing() => new()
    {
        Children = { Backdrop.Sky(), new TextRenderer("", Look.Headline) { Y = 500, Room = new(680, 0), Components = { new Follower() } } },
    };

    sealed class Follower : Component, IUpdate
    {
        readonly SpriteRenderer ring = new("Fx_Ring");
        string last = "Point, press, type";

        /// <summary>
        /// The ring goes beside the text, not under it, so the text's Y of 500 doesn't shift it.
        /// This needs a parent.
        /// </summary>
        protected override void OnWake() => Object.Parent!.Children.Add(ring);

        public void Update()
        {
            // A pointer at half the screen's size puts the ring at 0, 0.
            ring.Position = new(Pointer.Position - Screen.Size / 2, 0);
            ring.Color = Pointer.IsHeld() ? Look.Brown : Color.White;
            // Moves are skipped, or they would replace the last key or click at once.
            foreach (var e in InputQueue.Current)
                if (e.Kind != InputKind.PointerMove) last = $"{e.Kind} {e.Key} {e.Text} {e.Wheel.Y}";
            ((TextRenderer)Object).Text = $"{Pointer.Position.X:0}, {Pointer.Position.Y:0}\n{last}";
        }
    }
}
