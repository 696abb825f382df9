using System.Text.Json.Nodes;
using Velmorra.Server.Chat;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Access;

/// <summary>Gives logged-in players a signed token for the team and chat services, and the addresses of these services.</summary>
sealed class AccessService : Service
{
    sealed record Question(string? token, Question.Extra? extra_param)
    {
        public sealed record Extra(long uid);
    }

    /// <summary>The game's number at the team and chat services. The game gets it together with its signed token.</summary>
    public const int Application = 1;

    public override string Tables => Sessions.Table + SignedName.Table;

    public override string Mending => Sessions.Mending;

    public override void AddTo(Routes routes) => routes.AddBare<Question>("auth", (question, call) =>
    {
        if (question.extra_param?.uid != call.Player) throw new Refusal(Refusal.NotAllowed, "Only for the player who is logged in");
        return new JsonObject
        {
            ["data"] = new JsonObject
            {
                ["app_id"] = Application,
                ["jwt"] = SignedName.Write(call),
                ["spec_option"] = new JsonArray(
                    Option("guild_push_url", call.Address),
                    Option("chat_guild_wss_url", $"ws{call.Address["http".Length..]}{ChatDesk.Path}")),
            },
        };
    });

    static JsonObject Option(string id, string value) => new() { ["option_id"] = id, ["option_value"] = value };
}
