namespace Velmorra.Data;

/// <summary>A weighted count of a draw.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecPinyataProb
{
    public int id;
    public int gatcha_group_id;
    public float probability;
    public int reward_count;
}
