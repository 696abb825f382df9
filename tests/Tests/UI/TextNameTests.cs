using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.UI;

/// <summary>
/// Every text that the code names must exist, also those that no screen shows at first, such as what a toast says. A word in the
/// code counts as a text's name if it begins like one: "Popup_Quit" does, since there are others of that kind.
/// </summary>
public sealed partial class TextNameTests : GameTest
{
    /// <summary>Words that begin like a text's name, but are keys of what the device remembers.</summary>
    static readonly string[] others = ["Popup_PobbleCookie"];

    [Fact]
    public void EveryTextThatTheProgramNamesIsThere()
    {
        List<string> texts = [.. Texts.TermsWith("")];
        var kinds = texts.Where(static text => text.Contains('_')).Select(KindOf).ToHashSet();
        var missing = new[] { typeof(GameStart), typeof(GameLoop) }.SelectMany(static part => WordsIn(part.Assembly.Location))
            .Where(word => Name().IsMatch(word) && kinds.Contains(KindOf(word)) && !texts.Exists(text => text.StartsWith(word, StringComparison.Ordinal)))
            .Except(others).Where(static word => Sprites.Get(word) == null);
        Assert.Empty(missing);
    }

    static string KindOf(string name) => name.Split('_')[0];

    /// <summary>All strings in the code of an assembly.</summary>
    static IEnumerable<string> WordsIn(string assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly));
        var content = file.GetMetadataReader();
        for (var word = content.GetNextHandle(default(UserStringHandle)); !word.IsNil; word = content.GetNextHandle(word))
            yield return content.GetUserString(word);
    }

    [GeneratedRegex("^[A-Za-z0-9]+(_[A-Za-z0-9]+)+$")]
    private static partial Regex Name();
}
