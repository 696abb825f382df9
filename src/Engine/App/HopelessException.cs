using Velmorra.Engine.UI;

namespace Velmorra.Engine;

/// <summary>Thrown when the program can't go on. The message tells the player why, in the player's language.</summary>
public sealed class HopelessException(string term, string about = "", Exception? cause = null) : Exception(Say(term, about), cause)
{
    /// <summary>The message of a term. If the texts themselves are missing, the bare term has to do.</summary>
    static string Say(string term, string about) => Texts.Has(term) ? string.Format(Texts.Culture, Texts.Get(term), about) : $"{term} {about}";
}
