namespace Velmorra.Data;

/// <summary>Which of the photo album's stories come next. Not part of the player's record.</summary>
public sealed class UserCommonData
{
    public bool dirty;
    public int bts_id;

    public bool isClearBts => false;

    public void SaveBtsId() => bts_id++;
}
