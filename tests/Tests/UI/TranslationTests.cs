using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Gallery;
using Xunit;

namespace Velmorra.Tests.UI;

public sealed class TranslationTests : GameTest
{
    /// <summary>The smallest letters, in units, that are read without coming closer.</summary>
    const float Legible = 15;

    static readonly string[] rooms = ["album", "chat", "events", "league", "level popups", "lobby", "offers", "pass", "popups", "rankings", "ranks", "shop", "show", "story", "team", "teams"];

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
            // Popups outlive their scene.
            foreach (var label in Scenes.Active.GetAll<Label>(inactiveToo: true).Concat(Scenes.Persistent.GetAll<Label>(inactiveToo: true)))
                if (label.Text != "" && label.LetterSize < Legible) faults.Add($"{scene.Name}, {label.Term ?? label.Name}: \"{label.Text}\"");
                else if (label.Term is { Length: > 0 } term && term.Contains('_') && !Texts.Has(term)) faults.Add($"{scene.Name}: nothing says {term}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>What differs in a number alone holds the same texts.</summary>
    static IEnumerable<GalleryScene> Screens() =>
        GalleryScene.All.Where(scene => rooms.Contains(scene.Name.Split('/')[0])).DistinctBy(scene => scene.Name.TrimEnd([.. "0123456789. "]));
}
