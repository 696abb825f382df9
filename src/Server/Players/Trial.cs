using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Velmorra.Data;
using Velmorra.Server.Tables;

namespace Velmorra.Server.Players;

/// <summary>
/// The one trial that the options switch on. A player's group follows from the trial's name and the player's number alone: it is the
/// same on every device and after every start.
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
