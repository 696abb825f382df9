using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>Where to spend the very first star.</summary>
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

    public override void OnPopupClose()
    {
        EndTutorial();
        base.OnPopupClose();
    }
}
