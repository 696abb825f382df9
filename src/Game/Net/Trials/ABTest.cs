using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Net;

/// <summary>
/// The A/B test that the server has put the player in. The game asks for it after each login, and stores it for starts without a login.
/// </summary>
public static partial class ABTest
{
    public enum Type { None, A, B, C, D, E }

    const string NameKey = "ABTest_CurrentTestName", TypeKey = "ABTest_CurrentUserType";

    static ABTest() => GameLoop.OnReset(Reset);

    public static string CurrentTestName { get; set; } = "";
    public static Type UserType { get; set; }

    /// <summary>
    /// Asks the server which test the player is in. The callback runs once, whether an answer comes or not, unless another player logs in
    /// meanwhile.
    /// </summary>
    public static void RequestGetABTestInfo(Action? endCallback)
    {
        if (OptionDataManager.ABTestOn == 0)
        {
            SetData("", "none");
            endCallback?.Invoke();
            return;
        }
        NetworkRequest.RequestGetABTestInfo(reply =>
        {
            SetData(reply.test_name ?? "", reply.test_type ?? "");
            endCallback?.Invoke();
        }, () =>
        {
            LoadPreviousInfo();
            endCallback?.Invoke();
        });
    }

    public static void SetData(string currentTestName, string type)
    {
        CurrentTestName = currentTestName;
        SetUserType(type);
        SaveCurrentInfo(currentTestName, type);
        Report();
    }

    public static void SetUserType(string type) => UserType = type switch
    {
        "a" => Type.A,
        "b" => Type.B,
        "c" => Type.C,
        "d" => Type.D,
        "e" => Type.E,
        _ => Type.None,
    };

    public static void SaveCurrentInfo(string currentTestName, string type)
    {
        Preferences.SetString(PerServer.Key(NameKey), currentTestName);
        Preferences.SetString(PerServer.Key(TypeKey), type);
        Preferences.FlushInBackground();
    }

    public static void LoadPreviousInfo()
    {
        CurrentTestName = Preferences.GetString(PerServer.Known(NameKey));
        SetUserType(Preferences.GetString(PerServer.Known(TypeKey)));
        Report();
    }

    public static bool IsABTestRunning(string targetTestName) => OptionDataManager.ABTestOn != 0 && CurrentTestName == targetTestName;

    /// <summary>Whether a test of the game's rules applies to the player: only to group B, and not in the test scene.</summary>
    static bool IsPlayed(bool isRunning) => isRunning && UserType == Type.B && !SceneControlManager.IsIn(E_SCENE.TestScene);

    static void Report() => NetNeeds.Witness.ABTestInfo(CurrentTestName, UserType.ToString().ToLower(CultureInfo.InvariantCulture));

    static void Reset() => (CurrentTestName, UserType) = ("", Type.None);
}
