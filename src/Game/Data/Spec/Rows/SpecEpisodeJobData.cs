namespace Velmorra.Data;

public enum EpisodeJobType { Room, Dialog }

/// <summary>A renovation job of an episode.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecEpisodeJobData
{
    public int id;
    public int episode_id;
    public string? type;

    /// <summary>Number of the prop within the episode.</summary>
    public int prob_id;

    /// <summary>Price in stars.</summary>
    public int star;
    public string? name;
    public string? name_ko;

    /// <summary>The props to build first.</summary>
    public string? precede_build_id;
    public int prob_variation;
    public string? prob_variation_color;
    public int prob_variation_job;
    public string? idle_anim;
    public string? touch;
    public int reward_group_id;
    public string? click;
    public string? loop;
    public string? remove;

    public EpisodeJobType job_type => Enum.Parse<EpisodeJobType>(type!);
}
