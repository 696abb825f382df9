/*
 * Reports how far a new player has come. SendLevelFunnel turns a won level into a step, and
 * SendAppEventFunnel sends the step both as progress and as an event, unless AppEventDataManager
 * already lists it. That list outlasts the run only once AppEventDataManager.SaveData has written
 * it.
 */
using Velmorra.Analytics;
using Velmorra.Data;

namespace Velmorra.Services;

public static partial class AppEventManager
{
    /// <summary>The steps of a new player's way into the game.</summary>
    public enum FunnelStep
    {
        /// <summary>
        /// The order matters, since a step's number is sent and also picks its text from
        /// termString: LevelCleared5 is 8, which gives "1-6. Level 5 Cleared".
        /// </summary>
        AppLaunched, TitleScreenDisplayed, CutSceneDisplayed, Level1Entered, Level1Cleared, Ep1Task1Cleared, LevelCleared2,
        LevelCleared3, LevelCleared5, LevelCleared10, LevelCleared15, LevelCleared25, LevelCleared50,
    }

    static readonly string[] termString =
    [
        "0-1. App Launched", "0-2. Title Screen Displayed", "1-0. Cut Scene Displayed", "1-1. Level 1 Entered",
        "1-2. Level 1 Cleared", "1-3. Ep1 Task 1 Cleared", "1-4. Level 2 Cleared", "1-5. Level 3 Cleared", "1-6. Level 5 Cleared",
        "1-7. Level 10 Cleared", "1-8. Level 15 Cleared", "1-9. Level 25 Cleared", "1-10. Level 50 Cleared",
    ];

    /// <summary>Reports that the player has reached a step, once for each installation.</summary>
    public static void SendAppEventFunnel(FunnelStep step)
    {
        if (AppEventDataManager.IsSendedStep(step)) return;
        // Marked before anything is sent, so a step whose report throws is not tried again.
        AppEventDataManager.AddSenededStep(step);
        VelmoEvent.ReportProgress((int)step, isFirstPlay: true);
        // Before the login succeeds the event goes without the player's common values.
        Send("LAUNCH_FUNNEL", [("step", (int)step), ("step_desc", termString[(int)step])], withCommon: PlayerDataManager.isLoginSuccess);
    }

    /// <summary>Reports a won level, if it is one of the steps.</summary>
    public static void SendLevelFunnel(int clearedLevel)
    {
        FunnelStep? step = clearedLevel switch
        {
            1 => FunnelStep.Level1Cleared,
            2 => FunnelStep.LevelCleared2,
            3 => FunnelStep.LevelCleared3,
            5 => FunnelStep.LevelCleared5,
            10 => FunnelStep.LevelCleared10,
            15 => FunnelStep.LevelCleared15,
            25 => FunnelStep.LevelCleared25,
            50 => FunnelStep.LevelCleared50,
            _ => null,
        };
        // A level between the steps, such as 4, gives null and sends nothing.
        if (step is { } cleared) SendAppEventFunnel(cleared);
    }
}
