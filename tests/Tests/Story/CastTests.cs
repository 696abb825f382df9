/*
 * Checks the characters of the story in two ways: by looking up their resources, and by measuring
 * their figures in an open scene. Missing yields one sentence for each gap, and the first test
 * expects none. The second lets each person in the list speak in turn, gives the animations 120
 * frames, and compares the places of hands and faces through the transforms of their bones.
 */
using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Regional;
using Velmorra.Engine.Skeletons;
using Velmorra.Framework;
using Velmorra.Story;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Story;

public sealed class CastTests : LobbyVisit
{
    /// <summary>
    /// Palm and Nose are offsets along a bone's own y axis. FaceAndHand is a limit on the distance
    /// between the two points, and exactly 70 already fails.
    /// </summary>
    const float Palm = -40, Nose = 60, FaceAndHand = 70;

    /// <summary>A line may name anybody, in any mood, on the stage, on the phone or in a chat.</summary>
    [Fact]
    public void EverybodyHasAFigureForEachMoodAPortraitAColourAndAName()
    {
        var cast = Enum.GetValues<CharacterType>();
        Assert.Empty(cast.SelectMany(Missing));
        Assert.Distinct(cast.Select(MNRes.GetSpriteCharacterTagData));
    }

    /// <summary>
    /// Several characters stand side by side in a scene, and all of them throw up their arms. No hand may cover the face of another.
    /// </summary>
    [Theory]
    [InlineData("Vexa_None_Mom_Orvin")]
    [InlineData("Vexa_Mom_Quilla_Orvin")]
    public void NobodysHandIsBeforeTheFaceOfAnother(string people)
    {
        Enter(Player(1, 0));
        // "None" marks an empty place: "Vexa_None_Mom_Orvin" gives three speakers, and three
        // figures are expected each time.
        foreach (string speaker in people.Split('_').Except(["None"]))
        {
            var line = Line(1, "Help!");
            (line.talker_name, line.show_charcter_name, line.cha_anim) = (speaker, people, "Panic_Panic_Panic_Panic");
            SpecDataManager.Instance.specData.dialog = [line];
            var scene = (PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog);
            scene.Init(1);
            Frames(120);
            var figures = scene.Object.GetAll<Skeleton>().FindAll(static figure => figure.FindBone("Face") != null);
            Assert.Equal(people.Split('_').Count(static name => name != "None"), figures.Count);
            // Both orders of a pair are needed, because the hands of one are measured against the
            // face of the other. Three figures give six pairs.
            foreach (var (one, other) in from one in figures from other in figures where one != other select (one, other))
            {
                float nearest = new[] { "HandLeft", "HandRight" }.Min(hand => Vector2.Distance(Place(one, hand, Palm), Place(other, "Face", Nose)));
                Assert.True(nearest > FaceAndHand, $"{speaker} speaks, and a hand of {one.Data!.Name} is before {other.Data!.Name}");
            }
            PopupManager.Instance.DeleteAllPopup();
            Frames(10);
        }

        static Vector2 Place(Skeleton figure, string bone, float up) => Vector2.Transform(new(0, up), figure.FindBone(bone)!.World);
    }

    static IEnumerable<string> Missing(CharacterType who)
    {
        var figure = MNRes.GetSpinCharacterData(who);
        foreach (var mood in Enum.GetValues<AnimationType>())
        {
            string idle = MNRes.NameOf(mood) + "_idle";
            // Without a figure, the lookup of the animation gives null too, so every mood is
            // reported instead of an exception.
            if (!MNRes.IsGetSpinCharacterData(who, mood.ToString()) || figure?.FindAnimation(idle) == null) yield return $"{who} is never {mood}";
        }
        if (Sprites.Get(MNRes.GetSpriteCharacterProfileData(who)) == null) yield return $"{who} has no portrait";
        foreach (string language in new[] { "ja", "ko" })
        {
            SystemLanguage.Use(language);
            // One ASCII character, even a space, is enough to report the name as not translated.
            if (MNRes.GetCharacterName(who.ToString()) is var name && name.Any(char.IsAscii)) yield return $"{who} is called {name} in {language}";
        }
    }
}
