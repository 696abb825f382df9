using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using ObjectGenerator = Velmorra.Framework.ObjectGenerator;

namespace Velmorra.Story;

/// <summary>Where the characters of a scene stand: up to two on each side, in front of a dark strip.</summary>
sealed class DialogStage : Rect
{
    const float Floor = 240, PobbleStandsHigher = 50, BeyondEdge = 260, StripSeconds = 0.1f;

    /// <summary>Distances from the middle. Alone is for the only character on a side, Outer and Inner are for two characters.</summary>
    const float Alone = 176, Outer = 240, Inner = 12;

    /// <summary>
    /// Three or more characters share a row of this width. The speaker gets ArmSpan of the row, to have room for both arms.
    /// </summary>
    const float Row = 720, ArmSpan = 370;

    readonly record struct Role(CharacterType Who, DialogCharPos Side, float Place, AnimationType Mood);

    readonly List<DialogRigCharacter> listCharacter = [];
    readonly Image blackPnBg = new("Speech_Shade") { Anchors = Anchors.BottomEdge, Pivot = new(0.5f, 0), Active = false };
    bool isStripOpen;

    public DialogStage()
    {
        Name = "Stage";
        Anchors = Anchors.Fill;
        Children.Add(blackPnBg);
    }

    /// <summary>
    /// Brings the characters of a line to their places. Characters who are already on that side of the stage walk there, all others come in
    /// from the edge. Characters who aren't in the line leave.
    /// </summary>
    public void SearchShowCharacter(SpecDialogData line)
    {
        var roles = Roles(line);
        foreach (var other in listCharacter.ToArray())
            if (!roles.Exists(role => role.Who == other.Who && role.Side == other.Side)) Leave(other);
        foreach (var role in roles)
        {
            var place = new Vector2(role.Place, role.Who == CharacterType.Pobble ? Floor + PobbleStandsHigher : Floor);
            var found = Find(role.Who);
            if (found != null) found.MoveOver(place.X);
            else
            {
                found = (DialogRigCharacter)ObjectGenerator.Instance.GenerateObject(DialogRigCharacter.Template, this)!;
                found.Enter(role.Who, role.Side, place, Edge(role.Side));
                listCharacter.Add(found);
            }
            found.StandIn(line.background is null or "" or DialogBackground.Room ? EpisodeRigManager.Instance?.skeletonGraphic : null);
            found.SetCharAllAnimation(role.Mood);
        }
        // This comes last. Otherwise a character who has just entered would stand in front of the speaker.
        foreach (var character in listCharacter) character.ShowCharacterRigSpeeker(character.Who.ToString() == line.talker_name, roles.Count);
    }

    /// <summary>A character's distance from the middle; null if they aren't on the stage.</summary>
    public float? PlaceOf(string? name) => listCharacter.Find(character => character.Who.ToString() == name)?.Place;

    /// <summary>
    /// The place with the most room for a portrait, as a distance from the middle. Prefers the given side if several places are equal.
    /// </summary>
    public float RoomOn(DialogCharPos side)
    {
        float own = side == DialogCharPos.Left ? -Outer : Outer;
        return new[] { own, 0, -own }.MaxBy(place => listCharacter.Select(character => Math.Abs(character.Place - place)).DefaultIfEmpty().Min());
    }

    public void Talk(string? talker, bool isTalking)
    {
        foreach (var character in listCharacter) character.Talk(isTalking && character.Who.ToString() == talker);
    }

    /// <summary>Opens the dark strip behind the characters. False if it was open already.</summary>
    public bool OpenStrip()
    {
        if (isStripOpen) return false;
        isStripOpen = true;
        // Stops the strip if it is still closing.
        Tweens.KillAll(blackPnBg);
        blackPnBg.Active = true;
        blackPnBg.Scale = new(1, 0);
        blackPnBg.ScaleTo(new Vector2(1, 1), StripSeconds);
        return true;
    }

    /// <summary>Removes all characters from the stage. With isDisappear they vanish at once, otherwise they walk out.</summary>
    public void InitRigCharacter(bool isDisappear)
    {
        isStripOpen = false;
        if (isDisappear)
        {
            // This includes characters who are still walking out.
            foreach (var character in GetAll<DialogRigCharacter>()) character.Vanish();
            listCharacter.Clear();
            blackPnBg.Active = false;
            return;
        }
        foreach (var character in listCharacter.ToArray()) Leave(character);
        blackPnBg.ScaleTo(new Vector2(1, 0), StripSeconds).OnDone(() => blackPnBg.Active = false);
    }

    DialogRigCharacter? Find(CharacterType who) => listCharacter.Find(character => character.Who == who);

    void Leave(DialogRigCharacter character)
    {
        listCharacter.Remove(character);
        character.Leave(Edge(character.Side));
    }

    /// <summary>Where the characters of a side come in and leave: beyond the edge of the screen, however wide it is.</summary>
    float Edge(DialogCharPos side) => (Width / 2 + BeyondEdge) * (side == DialogCharPos.Left ? -1 : 1);

    /// <summary>
    /// Reads from a line where each character stands. A single character stands on the side that the line gives. Otherwise the first two
    /// stand on the left, the others on the right.
    /// </summary>
    static List<Role> Roles(SpecDialogData line)
    {
        string[] names = (line.show_charcter_name ?? "").Split('_'), moods = (line.cha_anim ?? "").Split('_');
        var roles = new List<Role>();
        int people = names.Count(IsSomebody);
        float speaks = names.Contains(line.talker_name) ? ArmSpan * DialogRigCharacter.SizeAmong(people) : 0, edge = -Row / 2;
        float listen = (Row - speaks) / names.Sum(name => name == line.talker_name ? 0 : Breadth(name));
        for (int i = 0; i < names.Length; i++)
        {
            if (!Enum.TryParse(names[i], out CharacterType who)) continue;
            Enum.TryParse(moods.ElementAtOrDefault(i), out AnimationType mood);
            var side = names.Length == 1 ? line.posType : (DialogCharPos)(i / 2);
            bool isAlone = names.Length == 1 || !IsSomebody(names.ElementAtOrDefault(i ^ 1));
            float place = isAlone ? Alone : i is 1 or 2 ? Inner : Outer;
            float room = names[i] == line.talker_name ? speaks : listen * Breadth(names[i]);
            roles.Add(new(who, side, people > 2 ? edge + room / 2 : side == DialogCharPos.Left ? -place : place, mood));
            edge += room;
        }
        return roles;
    }

    static bool IsSomebody(string? name) => Enum.TryParse(name, out CharacterType _);

    /// <summary>How much room a character needs in a row: 1 for most, more for Quilla with her hat, 0 for an empty place.</summary>
    static float Breadth(string name) => name == nameof(CharacterType.Quilla) ? 1.4f : IsSomebody(name) ? 1 : 0;
}
