namespace Velmorra.Data;

/// <summary>The answers to one question of a survey.</summary>
public sealed class UserSubmitData
{
    public int question_id;
    public List<UserSurveyAnswer> answer_set = [];
}

public sealed class UserSurveyAnswer
{
    public int option_id;
    public string? option_value;
}
