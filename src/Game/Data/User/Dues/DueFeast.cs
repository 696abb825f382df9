namespace Velmorra.Data;

/// <summary>A finished room that is still to be celebrated. It stands in <see cref="Dues"/> until the feast was seen.</summary>
public sealed class DueFeast
{
    public int episode;
}
