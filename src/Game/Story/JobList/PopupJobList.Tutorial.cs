using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>The lesson that shows where to spend the very first star.</summary>
public sealed partial class PopupJobList
{
    readonly Spotlight pnTutorial = new();

    public void StartTutorial()
    {
        if (listItemJob is not [.., var row]) return;
        pages[0].Content.Get<VerticalLayout>()!.Arrange();
        pnTutorial.Show(OverAll, row);
        pnTutorial.Point(row.PayButton, new(0, -124), 0);
        pnTutorial.Say("Tutorial_Lobby_Main_4", -330);
    }

    public void EndTutorial() => pnTutorial.Hide();

    /// <summary>
    /// Closes the list, but not during a lesson or a payment. This has to be checked here, since the back key works even while touches are
    /// off.
    /// </summary>
    public override void OnClickBackKey()
    {
        if (!pnTutorial.Active && UIManagerLobby.Instance.HasInput) OnPopupClose();
    }

    protected override void OnPopupClosed() => EndTutorial();
}
