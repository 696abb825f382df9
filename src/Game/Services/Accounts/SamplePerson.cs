/*
 * Defines the people whom both the sample network and the sample sign-in offer, and the dialog
 * that picks one of them.
 */
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Services;

sealed record SamplePerson(string Id, string Name, string ShortName, uint Sky, uint Hair)
{
    /// <summary>
    /// Choose shows the names in this order with the cancel button behind them, so answers 0 to 3
    /// pick a person, and 4 lies outside the array and gives null.
    /// </summary>
    public static readonly SamplePerson[] All =
    [
        new("1001", "Nora Lindqvist", "Nora", 0xff8fd0f5, 0xff6a3a18), new("1002", "Tomas Brandt", "Tomas", 0xffffd48a, 0xff2c2430),
        new("1003", "Mei Sato", "Mei", 0xffc7e8a0, 0xff1c1a24), new("1004", "Iris Okoro", "Iris", 0xfff6b0c8, 0xff4a2a1c),
    ];

    /// <summary>Lets the player choose one of the four people. Null if the player cancels.</summary>
    public static async Task<SamplePerson?> Choose(string title, string description) =>
        All.ElementAtOrDefault(await SystemDialog.Ask(
            Texts.Get(title), Texts.Get(description), [.. All.Select(static person => person.Name), Texts.Get("Account_Cancel")]));
}
