using Velmorra.Engine.UI;

namespace Velmorra.Engine;

/// <summary>The program can't go on. The message says why, in the language of whoever sits in front of it.</summary>
public sealed class HopelessException(string term, string about = "", Exception? cause = null) : Exception(Say(term, about), cause)
{
    /// <summary>The texts may be what is missing.</summary>
    static string Say(string term, string about) => Texts.Has(term) ? string.Format(Texts.Culture, Texts.Get(term), about) : $"{term} {about}";
}
