using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Regional;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Story;

public sealed class CastTests : GameTest
{
    /// <summary>A line may name anybody, in any mood, on the stage, on the phone or in a chat.</summary>
    [Fact]
    public void EverybodyHasAFigureForEachMoodAPortraitAColourAndAName()
    {
        var cast = Enum.GetValues<CharacterType>();
        Assert.Empty(cast.SelectMany(Missing));
        Assert.Distinct(cast.Select(MNRes.GetSpriteCharacterTagData));
    }

    static IEnumerable<string> Missing(CharacterType who)
    {
        var figure = MNRes.GetSpinCharacterData(who);
        foreach (var mood in Enum.GetValues<AnimationType>())
        {
            string name = mood == AnimationType.Basic ? "normal" : mood.ToString().ToLowerInvariant();
            if (figure?.FindAnimation($"{name}_start") == null || figure.FindAnimation($"{name}_idle") == null) yield return $"{who} is never {mood}";
        }
        if (Sprites.Get(MNRes.GetSpriteCharacterProfileData(who)) == null) yield return $"{who} has no portrait";
        foreach (string language in new[] { "ja", "ko" })
        {
            SystemLanguage.Use(language);
            if (MNRes.GetCharacterName(who.ToString()) is var name && name.Any(char.IsAscii)) yield return $"{who} is called {name} in {language}";
        }
    }
}
