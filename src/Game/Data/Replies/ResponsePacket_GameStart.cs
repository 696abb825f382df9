namespace Velmorra.Data;

public sealed class ResponsePacket_GameStart
{
    /// <summary>The number of this attempt at a level; never 0. The game sends it back when the level ends.</summary>
    public int game_id;
    public bool open_talent_show;
}
