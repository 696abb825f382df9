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
/// Also those that no screen shows in its first moments, such as what a toast says. They are known by how they begin: "Popup_Quit"
/// is a text since there are others of that kind.
/// </summary>
public sealed partial class TextNameTests : GameTest
{
    /// <summary>Keys of what the device remembers.</summary>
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

    /// <summary>Everything that stands between quotation marks in its code.</summary>
    static IEnumerable<string> WordsIn(string assembly)
    {
        using var file = new PEReader(File.OpenRead(assembly));
        var content = file.GetMetadataReader();
        for (var word = content.GetNextHandle(default(UserStringHandle)); !word.IsNil; word = content.GetNextHandle(word)) yield return content.GetUserString(word);
    }

    [GeneratedRegex("^[A-Za-z0-9]+(_[A-Za-z0-9]+)+$")]
    private static partial Regex Name();
}
