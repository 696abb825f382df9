using Velmorra.Data;

namespace Velmorra.Events;

/// <summary>The pictures of the cookie event: a jar and an oven, which fill up as the player reaches goals.</summary>
static class CookieLook
{
    const int Stages = 4;

    public static string Jar(UserPobbleCookieData cookies) => $"Cookies_Jar{Stage(cookies)}";
    public static string Oven(UserPobbleCookieData cookies) => $"Cookies_Oven{Stage(cookies)}";

    static int Stage(UserPobbleCookieData cookies)
    {
        var goals = SpecDataManager.Instance.GetPobbleCookieCollectionSpecs();
        int ahead = goals.FindIndex(goal => goal.goal_value > cookies.mission_value);
        return ahead < 0 ? Stages : Math.Min(ahead + 1, Stages);
    }
}
