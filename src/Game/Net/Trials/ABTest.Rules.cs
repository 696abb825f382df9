using System.Text.RegularExpressions;
using Velmorra.Data;

namespace Velmorra.Net;

public static partial class ABTest
{
    /// <summary>Group B starts without the prologue and gets other story jobs. It sees only the dialogs that are jobs themselves.</summary>
    public static class DialogTest
    {
        public static bool IsABTestRunning() => IsPlayed(ABTest.IsABTestRunning("DIALOG_TEST"));
    }

    /// <summary>In group B, levels get easier for players who have lost often or were away for days.</summary>
    public static class DynamicBalance
    {
        public static bool IsABTestRunning() => IsPlayed(ABTest.IsABTestRunning("DYNAMIC_TEST"));
    }

    /// <summary>Group B gets other numbers of moves in levels. The test's name ends with its date.</summary>
    public static partial class MovesTest
    {
        public const string TestName = "MOVES_TEST", RegexStr = "MOVES_TEST_......";

        [GeneratedRegex(RegexStr)]
        private static partial Regex Pattern();

        public static bool IsABTestRunning() => IsPlayed(IsABTestRunning_MovesTest());

        public static bool IsABTestRunning_MovesTest() => OptionDataManager.ABTestOn != 0 && Pattern().IsMatch(CurrentTestName);
    }

    /// <summary>Group B isn't asked whether to skip the first levels.</summary>
    public static class SkipLevel
    {
        public static bool IsABTestRunning() => IsPlayed(ABTest.IsABTestRunning("SKIPLEVEL_TEST"));
    }
}
