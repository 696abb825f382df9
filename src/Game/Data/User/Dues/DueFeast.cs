namespace Velmorra.Data;

/// <summary>
/// A finished room that is still to be celebrated. It stays in <see cref="Dues"/> until the player has seen the celebration.
/// </summary>
public sealed class DueFeast
{
    public int episode;
}
