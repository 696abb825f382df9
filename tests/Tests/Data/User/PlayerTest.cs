using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Tests.Data.Spec;

namespace Velmorra.Tests.Data.User;

/// <summary>A player on a device of the test's own, with a server that answers at once.</summary>
public abstract class PlayerTest : SpecTest
{
    private protected readonly TestClock clock = new();
    private protected readonly FakePlayerServer server = new();
    private protected readonly TestReports reports = new();

    protected PlayerTest() => Connect();

    protected static UserData Record => PlayerDataManager.userData!;

    /// <summary>The record as the device has stored it.</summary>
    protected static UserData Saved()
    {
        Preferences.Flush();
        Preferences.Reset();
        return PlayerDataManager.GetLocalUserData();
    }

    /// <summary>Starts the game with this record on the device, up to the login step.</summary>
    protected void Start(UserData? record = null)
    {
        if (record != null) Preferences.SetString("UserData", Json.Write(record));
        PlayerDataManager.LoadLocalData();
    }

    /// <summary>The login step as the first scene runs it.</summary>
    protected void Login(bool offline = false, bool abused = false)
    {
        PlayerDataManager.LoginSuccess(offline ? null : server.Reply(), null, null, abused);
        PlayerDataManager.UploadUserData();
    }

    /// <summary>Ends a frame and waits for the disk.</summary>
    protected static void EndFrame()
    {
        Frames(1);
        Preferences.Flush();
    }

    /// <summary>The program dies and starts again; only what was flushed is left.</summary>
    protected void Restart()
    {
        Preferences.Reset();
        PlayerDataManager.Reset();
        LocalUserDataManager.Reset();
        Connect();
        PlayerDataManager.LoadLocalData();
    }

    void Connect()
    {
        SpecNeeds.Calendar = clock;
        PlayerNeeds.Clock = clock;
        PlayerNeeds.Calendar = clock;
        PlayerNeeds.Server = server;
        PlayerNeeds.Reports = reports;
    }
}
