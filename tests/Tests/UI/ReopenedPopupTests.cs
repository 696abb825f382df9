/*
 * Opens a popup in a gallery scene and records what can be seen of it, then opens another use of
 * the same popup, ends that one, and opens the first scene again. Both records must be equal.
 * LookAfter runs the frames and makes the record as sorted lines of text, which Collect gathers by
 * walking down the popup's tree.
 */
using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Gallery;
using Xunit;

namespace Velmorra.Tests.UI;

/// <summary>Popups are used again. However the last opening ended, the next one looks like the first.</summary>
public sealed class ReopenedPopupTests : GameTest
{
    /// <summary>
    /// Popups are compared only this far above and below their middle, in units. Beyond that, lists may hold other rows.
    /// </summary>
    const float InView = 500;

    /// <param name="last">The gallery's scene that was open before, for so many seconds.</param>
    [Theory]
    [InlineData("story/box tells", 2.5f, "story/jobs")]
    [InlineData("story/first star", 2.5f, "story/jobs")]
    [InlineData("pass/level up", 1, "pass/middle vip")]
    [InlineData("pass/level up", 1.8f, "pass/middle vip")]
    [InlineData("pass/bubble down", 1.8f, "pass/middle")]
    [InlineData("events/cookies open all", 3.8f, "events/cookies 16")]
    [InlineData("events/cookies inside", 3.4f, "events/cookies 16")]
    [InlineData("events/daily stamp 3", 2.1f, "events/daily 4")]
    [InlineData("level popups/again", 3, "level popups/start boosters")]
    [InlineData("level popups/clear league", 5.5f, "level popups/clear 12 12")]
    public void NothingIsLeftOfTheLastOpening(string last, float seconds, string next)
    {
        var scene = GalleryScene.Find(next);
        scene.Enter(language: "en");
        var expected = LookAfter(scene.After);

        foreach (bool isSwept in new[] { false, true })
        {
            GalleryScene.Find(last).Enter(language: "en");
            var popup = LookAfter(seconds).Popup;
            // The first round lets the popup close by itself, the second deletes it while it is
            // still open.
            if (!isSwept) Close(popup);
            PopupManager.Instance.DeleteAllPopup();
            // The loop runs over a copy, since destroying an object can change the list of
            // children.
            foreach (var old in Scenes.Active.Children.ToArray()) old.Destroy();
            Frames(1);

            CosmeticRandom.Repeat(seed: 1);
            Scenes.Active.Children.Add(scene.Build());
            var again = LookAfter(scene.After);
            // Unless the very same popup came back, equal records would prove nothing about
            // leftovers.
            Assert.Same(popup, again.Popup);
            Assert.Equal(expected.Parts, again.Parts);
        }
    }

    static void Close(Popup popup)
    {
        PopupManager.Instance.CloseAll();
        // Waits for the closing to finish, but for 60 frames at most, so a popup that never stops
        // can't hang the test.
        for (int i = 0; i < 60 && popup.Object.IsRunning; i++) Frames(1);
    }

    static (Popup Popup, string Parts) LookAfter(float seconds)
    {
        Frames((int)(seconds * 60));
        var popup = PopupManager.Instance.GetCurrentPopup()!;
        var parts = new List<string>();
        Collect(popup.Object, popup.Object, 1, parts);
        // Sorting makes the record independent of the order of the children.
        return (popup, string.Join('\n', parts.Order(StringComparer.Ordinal)));
    }

    /// <summary>All texts and pictures that can be seen, with their places.</summary>
    static void Collect(SceneObject popup, SceneObject part, float alpha, List<string> parts)
    {
        if (!part.Active) return;
        alpha *= part.Get<Group>()?.Alpha ?? 1;
        string what = part switch { Label label => label.Text, Image image => image.Sprite?.Name ?? "", _ => "" };
        // A group's alpha is handed down to the children, but a visual's own alpha counts for
        // itself alone. Under two groups of 0.5, a picture with alpha 0.04 gets 0.01 and is left
        // out.
        float seen = alpha * ((part as Visual)?.Alpha ?? 1);
        var place = popup.ToLocal(part.World.Translation);
        if (what != "" && seen > 0.02f && Math.Abs(place.Y) < InView)
            parts.Add(string.Create(CultureInfo.InvariantCulture, $"{what} in {part.Parent} at {place.X:0} {place.Y:0}, {seen:0.0}"));
        foreach (var child in part.Children) Collect(popup, child, alpha, parts);
    }
}
