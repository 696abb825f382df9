using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>How the characters of the story look, and what they are called.</summary>
public static partial class MNRes
{
    /// <summary>The animated figure of a character; null if there is none.</summary>
    public static SkeletonData? GetSpinCharacterData(CharacterType who) => HasFigure(who) ? SkeletonData.Get(who.ToString()) : null;

    /// <summary>
    /// The name of a mood in the animations of the figures. The opening gesture has this name with "_start", the pose that follows has it
    /// with "_idle".
    /// </summary>
    public static string NameOf(AnimationType mood) => mood == AnimationType.Basic ? "normal" : mood.ToString().ToLowerInvariant();

    public static void Prefetch(CharacterType who)
    {
        if (HasFigure(who)) SkeletonData.Load(who.ToString()).Forget();
    }

    static bool HasFigure(CharacterType who) => SkeletonData.Names.Contains(who.ToString());

    /// <summary>What a character is called in the player's language.</summary>
    public static string GetCharacterName(string? who) => Texts.Translate(who ?? "", $"Character_{who}");

    /// <summary>The round portrait of a character.</summary>
    public static string GetSpriteCharacterProfileData(CharacterType who) => who == CharacterType.Vexa ? "Girl_Portrait" : $"{who}_Portrait";

    /// <summary>The colour behind the name of a character, on their speech bubble.</summary>
    public static Color GetSpriteCharacterTagData(CharacterType who) => who switch
    {
        CharacterType.Vexa => Color.Hex(0xf0568a),
        CharacterType.Pobble => Color.Hex(0xd88a34),
        CharacterType.Orvin => Color.Hex(0x4a9a5a),
        CharacterType.Mom => Color.Hex(0x9a5ad0),
        CharacterType.Lireth => Color.Hex(0x3a86d8),
        CharacterType.Quilla => Color.Hex(0xe0603a),
        CharacterType.Caskel => Color.Hex(0x34508e),
        CharacterType.Darvel => Color.Hex(0xc8323c),
        CharacterType.Tibra => Color.Hex(0x78b020),
        CharacterType.Rosmeth => Color.Hex(0xa03474),
        CharacterType.Vantor => Color.Hex(0x6c668c),
        CharacterType.Gummel => Color.Hex(0xd8a010),
        CharacterType.Bastrow => Color.Hex(0x9a5a34),
        CharacterType.Yolwen => Color.Hex(0x3a9aa8),
        _ => Color.Hex(0x8a6a5a),
    };

    // Nothing in the game calls these yet.

    /// <summary>Whether a character has a figure that can show a mood.</summary>
    /// <param name="anim">The name of an <see cref="AnimationType"/>.</param>
    public static bool IsGetSpinCharacterData(CharacterType who, string anim) =>
        Enum.TryParse(anim, out AnimationType mood) && GetSpinCharacterData(who)?.FindAnimation(NameOf(mood) + "_start") != null;

    /// <summary>The portrait of a character who has an animated figure; empty for all others.</summary>
    public static string GetSpriteCharacterData(CharacterType who) => HasFigure(who) ? GetSpriteCharacterProfileData(who) : "";
}
