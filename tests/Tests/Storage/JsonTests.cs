/*
 * Pins down the JSON text that Json writes and how it reads incomplete or loosely typed input,
 * using small classes whose fields are hidden, inherited or computed.
 */
using System.Text.Json;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Storage;

public class JsonTests
{
    class Packet
    {
        public string? platform = "pc";
        public int uid;
    }

    class SavePacket : Packet
    {
        public List<int>? items = null;
        /// <summary>
        /// Hides the base field of the same name. It is written once, with this value and in this
        /// place, after items.
        /// </summary>
        public new string platform = "own";
        public DateTime at = new(2024, 1, 2, 3, 4, 5, DateTimeKind.Utc);
        /// <summary>
        /// Has no setter and is left out by the default options, whereas Json.OwnFirst does write
        /// the similar Gift.Own.
        /// </summary>
        public int Twice => uid * 2;
    }

    class Extra
    {
        public int Inherited { get; set; } = 1;
    }

    class Gift : Extra
    {
        public int Own => 2;
        public string field = "선물 <&'>";
    }

    [Fact]
    public void MembersAreWrittenAsDeclaredBasesFirstAndARedeclaredFieldOnce() =>
        Assert.Equal("""{"uid":7,"items":null,"platform":"own","at":"2024-01-02T03:04:05Z"}""",
            Json.Write<Packet>(new SavePacket { uid = 7 }));

    [Fact]
    public void OwnMembersComeFirstWhereAsked() =>
        Assert.Equal("""{"field":"선물 <&'>","Own":2,"Inherited":1}""", Json.Write(new Gift(), Json.OwnFirst));

    [Fact]
    public void MissingMembersKeepDefaultsAndUnknownOnesAreIgnored()
    {
        // The number comes as a string and must still be read as 12, and a time without a zone
        // stays Unspecified.
        var read = Json.Read<SavePacket>("""{"unknown":{"a":[1]},"items":[3],"uid":"12","at":"2024-05-06T00:00:00"}""")!;

        Assert.Equal(("own", 12, DateTimeKind.Unspecified), (read.platform, read.uid, read.at.Kind));
        Assert.Equal([3], read.items!);
        Assert.Throws<JsonException>(() => Json.Read<SavePacket>("{\"uid\":"));
    }
}
