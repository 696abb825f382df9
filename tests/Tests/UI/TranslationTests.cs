using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Gallery;
using Xunit;

namespace Velmorra.Tests.UI;

public sealed class TranslationTests : GameTest
{
    /// <summary>The smallest letters, in units, that are read without coming closer.</summary>
    const float Legible = 15;

    const float Tolerance = 0.5f;

    /// <summary>Groups of gallery scenes that players never see like that, or that say next to nothing.</summary>
    static readonly string[] leftOut =
    [
        "animation", "art", "blockers", "board", "cast", "dialog", "effects", "input", "lists", "maptool", "moves", "rooms", "scenes", "sheets",
        "skeletons", "special", "sprites", "stored", "ui", "widgets",
    ];

    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    [InlineData("ja")]
    [InlineData("ko")]
    public void EveryTextIsThereAndFitsItsPlace(string language)
    {
        var faults = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var scene in Screens())
        {
            scene.Enter(language: language);
            Frames((int)(scene.After * 60));
            // Popups aren't part of the scene. They stay when the scene changes.
            foreach (var label in Scenes.Active.GetAll<Label>(inactiveToo: true).Concat(Scenes.Persistent.GetAll<Label>(inactiveToo: true)))
                if (label.Text != "" && label.LetterSize < Legible) faults.Add($"{scene.Name}, {label.Term ?? label.Name}: \"{label.Text}\"");
                else if (label.Text != "" && LeavesItsFrame(label)) faults.Add($"{scene.Name}, {label.Term ?? label.Name}: \"{label.Text}\" leaves its frame");
                else if (label.Term is { Length: > 0 } term && term.Contains('_') && !Texts.Has(term)) faults.Add($"{scene.Name}: nothing says {term}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Whether a text reaches beyond the panel or button on which it stands, if there is one.</summary>
    static bool LeavesItsFrame(Label label)
    {
        var size = label.TextSize;
        float share = label.Style.Align switch { TextAlign.Left => 0, TextAlign.Right => 1, _ => 0.5f };
        float start = label.Corner.X + (label.Width - size.X) * share;
        var (left, right) = (label.ToWorld(new(start, 0)), label.ToWorld(new(start + size.X, 0)));
        for (var at = label.Parent as Rect; at != null; at = at.Parent as Rect)
            if (at is Panel or Button && IsWithin(at.WorldArea, (left + right) / 2))
                return left.X < at.WorldArea.X - Tolerance || right.X > at.WorldArea.X + at.WorldArea.Width + Tolerance;
        return false;
    }

    static bool IsWithin(ClipRect area, Vector2 place) =>
        place.X > area.X && place.X < area.X + area.Width && place.Y > area.Y && place.Y < area.Y + area.Height;

    /// <summary>
    /// The gallery's scenes that are checked. Scenes whose names differ only in a number have the same texts, so one of them is
    /// enough.
    /// </summary>
    static IEnumerable<GalleryScene> Screens() =>
        GalleryScene.All.Where(scene => !leftOut.Contains(scene.Name.Split('/')[0])).DistinctBy(scene => scene.Name.TrimEnd([.. "0123456789. "]));
}
