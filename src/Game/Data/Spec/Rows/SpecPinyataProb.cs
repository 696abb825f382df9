namespace Velmorra.Data;

/// <summary>A number of rewards that a random draw can bring, and its weight.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecPinyataProb
{
    public int id;
    public int gatcha_group_id;
    public float probability;
    public int reward_count;
}
