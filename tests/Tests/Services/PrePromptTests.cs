using NotificationWrapper;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.Tests.Data.User;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Services;

/// <summary>The game's question whether the player wants reminders, which comes before the system's own.</summary>
public class PrePromptTests : PlayerTest
{
    public PrePromptTests()
    {
        Reminders.Service = new TestNotifications();
        Assets.Add(Velmorra.App.PopupTemplates.List());
        Start(new() { uid = 7, life = 5 });
    }

    [Fact]
    public void ItComesAtTheSecondStartAndThenOnceAWeek()
    {
        var first = new DateTime(2026, 8, 30, 9, 0, 0, DateTimeKind.Utc);
        int[] starts = [0, 0, 0, 1, 6, 7, 7, 13, 14];

        var asked = starts.Where((day, start) =>
        {
            clock.Utc = first.AddDays(day).AddMinutes(start);
            AppEventDataManager.appEventUserData.total_session_count = start;
            bool opens = PopupNotifications.IsOpenableAtSplash();
            if (opens) Ask(_ => { });
            return opens;
        });

        Assert.Equal([0, 7, 14], asked);
    }

    /// <summary>
    /// The system asks whether the game may send reminders. The back key must count as a no, and the popup that asked must hear of
    /// it.
    /// </summary>
    [Fact]
    public void TheBackKeyAnswersTheSystemWithNo()
    {
        var answers = new List<bool>();
        Enter(new SceneObject { Components = { new SceneClass() } });
        // On the game's thread, as a click is handled, so that the answer comes back there.
        MainThread.Post(() => Ask(answers.Add).OnClickAgree());
        Frames(2);

        InputQueue.Tap(Key.Escape);
        Frames(30);

        Assert.Equal([false], answers);
        Assert.Equal(NotificationPermission.Denied, NotificationsManager.Instance.GetNotificationPermission());
        Assert.False(PopupManager.Instance.IsOpendedPopup());
    }

    static PopupNotifications Ask(Action<bool> answer)
    {
        var popup = (PopupNotifications)PopupManager.Instance.Open(E_Popup.PopupNotifications);
        popup.Init(PopupNotificationsType.General, answer, null, null);
        return popup;
    }
}
