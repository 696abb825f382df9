/*
 * Clicks into each number field of the balance panel and checks that it takes the focus only if
 * the level overrides the numbers.
 */
using Module_3Match;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Xunit;

namespace Velmorra.Tests.Maptool;

public sealed class HelpPanelTests : GameTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyALevelsOwnNumbersCanBeEdited(bool isOwn)
    {
        var panel = Enter(new MaptoolDynamicBalancePanel());
        panel.Initialize(new() { isOverride = isOwn });
        Frames(2);
        foreach (var field in panel.GetAll<TextField>())
        {
            var place = field.ToScreen(default);
            InputQueue.Press(place.X, place.Y);
            // Frames run between press and release, so that the two are handled as separate steps.
            Frames(2);
            InputQueue.Release(place.X, place.Y);
            Frames(2);
            Assert.Equal(isOwn, field.IsFocused);
        }
    }
}
