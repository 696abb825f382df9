/*
 * Fills a list with the numbers 0 to 99 when it starts. Items are reused while scrolling, so
 * Refresh rewrites the label from the item's current data.
 */
using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>An example of a list: the numbers 0 to 99.</summary>
public sealed class SampleDynamicContentPanel : DynamicContentPanel<int>, IStart
{
    public Template sampleContentPrefab = null!;

    public void Start() => SetContent([.. Enumerable.Range(0, 100)], sampleContentPrefab);
}

public sealed class SampleDynamicContent : DynamicContent<int>
{
    public Label textID = null!;

    public override void Refresh() => textID.Text = data.ToString(CultureInfo.InvariantCulture);
}
