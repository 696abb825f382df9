using Velmorra.Engine.UI;

namespace Velmorra.Engine;

/// <summary>Thrown when the program can't go on. The message tells the player why, in the player's language.</summary>
public sealed class HopelessException(string term, string about = "", Exception? cause = null) : Exception(Say(term, about), cause)
{
    /// <summary>
    /// The text of this name, with the details filled in. If the text files are missing, the player sees the name itself.
    /// </summary>
    static string Say(string term, string about) => Texts.Has(term) ? string.Format(Texts.Culture, Texts.Get(term), about) : $"{term} {about}";
}
