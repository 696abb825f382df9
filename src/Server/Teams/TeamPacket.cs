namespace Velmorra.Server.Teams;

/// <summary>All fields that requests about teams can have. Each request sends only the fields that it needs.</summary>
/// <param name="uid">The member to remove. The sender is known from the token.</param>
sealed record TeamPacket(
    int guild_id = 0, int uid = 0, int target_uid = 0, int logo = 0, string name = "",
    string comment = "", int type = 0, int minimum_level = 0, string search_name = "");
