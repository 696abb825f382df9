namespace Velmorra.Server.Players;

/// <summary>What others see of a player. It follows the record by itself, so that lists of many needn't read all that the record holds.</summary>
static class Profile
{
    /// <summary>More than the game will ever have.</summary>
    public const int HighestLevel = 100_000;

    public static readonly string Table = $"""
        create table if not exists profile (uid integer primary key references player, name text not null, level integer not null, has_pass integer not null, joined integer not null);
        create index if not exists profile_by_level on profile (level, joined);
        create index if not exists profile_joined on profile (joined);
        create trigger if not exists profile_begins after insert on player begin insert or replace into profile {Of("new")}; end;
        create trigger if not exists profile_changes after update of record on player begin insert or replace into profile {Of("new")}; end;
        insert into profile {Of("player")} from player where json_valid(record) and not exists (select 1 from profile);
        """;

    static string Of(string row) => $"""
        select {row}.uid, {row}.record ->> 'nickname', max(1, min({row}.record ->> 'gid', {HighestLevel})), {row}.record ->> 'is_season_pass' = 1, {row}.created
        """;
}
