using Velmorra.Chat.Feature;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.Data;

public class BadWordTests : GameTest
{
    /// <summary>
    /// A team's name is checked against the bad words of all languages. So the bad words of one language must not match harmless
    /// words of another.
    /// </summary>
    [Theory]
    [InlineData("I am in, my class is great, es ist gut", false)]
    [InlineData("Scunthorpe, Yamashita, Fukuoka, Siriporn, Amina, Essex", false)]
    [InlineData("We play at 8.30. No rush...ok.me too!", false)]
    [InlineData("On est souvent en retard. Forza nazionale! Das schwankt absolut.", false)]
    [InlineData("Du bist ein Ass! Der Bonner Kater ist dick von der Pute, die Tischlampe hin.", false)]
    [InlineData("Moby Dick, the whittler's fodder. Good night xxx", false)]
    [InlineData("パチンコとワンマンコンサート、約束したよ", false)]
    [InlineData("보지 마세요, 시발점은 여기", false)]
    [InlineData("what a FUCKING team", true)]
    [InlineData("EatShiiiitNow", true)]
    [InlineData("so eine Scheiße!", true)]
    [InlineData("Kiss my ass", true)]
    [InlineData("너는병신이야", true)]
    [InlineData("hi🖕you", true)]
    [InlineData("free coins at cheap-coins.example.com/now", true)]
    public void OnlyCrudeWordsAndWebAddressesAreRefused(string text, bool isRefused) => Assert.Equal(isRefused, BadWords.AreIn(text));

    [Fact]
    public void NothingThatMatesSayIsRefused() => Assert.DoesNotContain(Texts.TermsWith("Mate_").Select(Texts.Get), BadWords.AreIn);

    /// <summary>The lists of bad words are missing, as in an incomplete copy of the program. Players can still chat.</summary>
    [Fact]
    public void WhereNoListsLiePeopleTalkAllTheSame()
    {
        string folder = AppFolders.Writable;
        AppFolders.Use(folder, assetsFolder: Path.Combine(folder, "empty"));
        Assert.Equal((false, "fuck ***********"), (BadWords.AreIn("fuck"), BadWords.Hide("fuck example.com")));
        AppFolders.Use(folder);
        Assert.Equal("**** ***********", BadWords.Hide("fuck example.com"));
    }

    /// <summary>The chat hides the bad words of English and of the player's own language, no others.</summary>
    [Theory]
    [InlineData("en", "shit, look: www.coins.com Scheiße", "****, look: ************* Scheiße")]
    [InlineData("de", "shit, Scheiße", "****, *******")]
    [InlineData("ko", "너는병신이야", "너는**이야")]
    [InlineData("th", "너는병신이야", "너는병신이야")]
    public async Task TheChatHidesThemInThePlayersLanguage(string language, string text, string shown)
    {
        BadWordFilter.SetSource(language);

        Assert.Equal(shown, await BadWordFilter.AsyncFilter(text));
    }
}
