using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>One entry of <see cref="Dues"/>: whose it is, and of what kind.</summary>
sealed class Due
{
    public string kind = "";

    /// <summary>0 until the server has given the player a number.</summary>
    public int uid;
    public JsonNode? content;

    /// <summary>The content as its owner knows it, once somebody has asked for it.</summary>
    [JsonIgnore] public object? Thing;
}
