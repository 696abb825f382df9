namespace Velmorra.Data;

public sealed class ResponsePacket_GameStart
{
    /// <summary>The number of this attempt at a level, which the report at its end repeats; never 0.</summary>
    public int game_id;
    public bool open_talent_show;
}
