namespace Velmorra.Server.Players;

/// <summary>
/// What other players see of a player. Triggers update it when the player's record changes, so that long lists needn't read whole records.
/// The tiaras come from <see cref="Rankings.Tiaras"/>.
/// </summary>
static class Profile
{
    /// <summary>The highest level that a record can have. The game will never have so many levels.</summary>
    public const int HighestLevel = 100_000;

    /// <summary>The stored number of tiaras for a player who isn't in the league.</summary>
    public const int NoTiara = -1;

    /// <param name="lastLevel">
    /// The game's last level. In rankings, players are at most one level above it, even if a game reports more.
    /// </param>
    public static string Table(int lastLevel)
    {
        return $"""
            create table if not exists profile (uid integer primary key references player, name text not null, level integer not null, has_pass integer not null, joined integer not null, ranked_level integer not null default 1, league integer not null default 0, tiara integer not null default {NoTiara});
            update profile set ranked_level = {Ranked("level")} where ranked_level != {Ranked("level")};
            create index if not exists profile_by_level on profile (ranked_level desc, tiara desc, joined);
            create index if not exists profile_joined on profile (joined);
            create trigger if not exists profile_begins after insert on player begin {Follow("new", "where json_valid(new.record)")}; end;
            create trigger if not exists profile_changes after update of record on player begin {Follow("new", "where json_valid(new.record)")}; end;
            {Follow("player", "from player where not exists (select 1 from profile) and json_valid(record)")};
            """;

        string Ranked(string level) => $"min({level}, {lastLevel + 1})";

        string Follow(string row, string from)
        {
            string level = $"max(1, min({row}.record ->> 'gid', {HighestLevel}))";
            return $"""
                insert into profile (uid, name, level, has_pass, joined, ranked_level)
                select {row}.uid, coalesce({row}.record ->> 'nickname', ''), coalesce({level}, 1), coalesce({row}.record ->> 'is_season_pass' = 1, 0), {row}.created, coalesce({Ranked(level)}, 1) {from}
                on conflict (uid) do update set name = excluded.name, level = excluded.level, has_pass = excluded.has_pass, ranked_level = excluded.ranked_level
                """;
        }
    }
}
