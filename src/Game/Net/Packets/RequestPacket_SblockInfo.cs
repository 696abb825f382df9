namespace Velmorra.Net;

/// <summary>
/// Counts the special pieces of a level. The number in a name is the kind: 1 horizontal rocket, 2 vertical rocket, 3 helicopter, 4 bomb, 5
/// colour bomb. "user_create" counts the pieces that the player's swaps have made, and "nature_create" all others.
/// </summary>
public sealed class RequestPacket_SblockInfo
{
    public int total_create_sblock_1;
    public int total_create_sblock_2;
    public int total_create_sblock_3;
    public int total_create_sblock_4;
    public int total_create_sblock_5;

    public int nature_create_sblock_1;
    public int nature_create_sblock_2;
    public int nature_create_sblock_3;
    public int nature_create_sblock_4;
    public int nature_create_sblock_5;

    public int user_create_sblock_1;
    public int user_create_sblock_2;
    public int user_create_sblock_3;
    public int user_create_sblock_4;
    public int user_create_sblock_5;

    public int left_sblock_1;
    public int left_sblock_2;
    public int left_sblock_3;
    public int left_sblock_4;
    public int left_sblock_5;

    public int total_used_sblock_1;
    public int total_used_sblock_2;
    public int total_used_sblock_3;
    public int total_used_sblock_4;
    public int total_used_sblock_5;
}
