namespace Velmorra.Data;

public sealed class ResponsePacket_GameStart
{
    /// <summary>Names this attempt in its end report; never 0.</summary>
    public int game_id;
    public bool open_talent_show;
}
