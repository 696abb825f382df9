using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Velmorra.Data;
using Velmorra.Server.Tables;

namespace Velmorra.Server.Players;

/// <summary>
/// Assigns players to the groups of a trial (an A/B test), if the table of options has switched one on. The group depends only on the
/// trial's name and the player's uid, so it is the same on every device.
/// </summary>
sealed class Trial(ShippedTables tables)
{
    const string Groups = "abcde";

    public ResponsePacket_ABTestInfo Of(int player)
    {
        string name = tables.Option("ABTEST_NAME", "");
        if (tables.Option("ABTEST_ON", 0) == 0 || name == "") return new() { uid = player, test_type = "none", test_name = "" };
        int groups = Math.Clamp(tables.Option("ABTEST_POOL_COUNT", 2), 1, Groups.Length);
        uint drawn = BinaryPrimitives.ReadUInt32BigEndian(SHA256.HashData(Encoding.UTF8.GetBytes($"{name}:{player}")));
        return new() { uid = player, test_type = $"{Groups[(int)(drawn % groups)]}", test_name = name };
    }
}
