using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using Velmorra.Engine.Storage;
using Velmorra.Net;

namespace Velmorra.Server.Requests;

/// <summary>
/// Reads the game's packets from JSON without running their constructors. The constructors would fill in details of the server's own
/// device.
/// </summary>
static class Packets
{
    static readonly JsonSerializerOptions options = new(Json.Options)
    {
        TypeInfoResolver = Json.Options.TypeInfoResolver!.WithAddedModifier(type =>
        {
            if (type.Type.IsAssignableTo(typeof(ReqBase))) type.CreateObject = () => RuntimeHelpers.GetUninitializedObject(type.Type);
        }),
    };

    public static T Read<T>(JsonElement packet)
    {
        try
        {
            return packet.Deserialize<T>(options) ?? throw new Refusal(Refusal.Unreadable, "An empty packet");
        }
        catch (JsonException error)
        {
            throw new Refusal(Refusal.Unreadable, error.Message);
        }
    }
}
