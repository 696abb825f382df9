namespace Modules;

public static partial class GameUtils
{
    /// <summary>One digit of a number that isn't below 0. Places count from the right, with 0 for the last digit.</summary>
    public static int UnitsOfCount(int num, int place)
    {
        for (; place > 0; place--) num /= 10;
        return num % 10;
    }
}
