namespace Velmorra.Data;

/// <summary>The competitions that a player can be in.</summary>
public static partial class PlayerEvent
{
    public enum EventType { TalentShow = 1, League }
}
