/*
 * Gives each kind of activation an explicit number, so that adding or moving an entry leaves the
 * other values as they are; None is zero, the default of an unset field.
 */
namespace Module_3Match;

/// <summary>The kinds of activation, each with its template.</summary>
public enum Activates
{
    None = 0,
    Block_2x2_Crush = 1, Block_BombSwitch_Crush = 2, Block_LawnMower_Crush = 3,
    Special_2x2 = 4, Special_4x1H = 5, Special_4x1V = 6, Special_4x1_4x1 = 7,
    Special_3x3 = 8, Special_3x3_3x3 = 9, Special_3x3_4x1 = 10,
    Special_2x2_3x3 = 11, Special_2x2_4x1H = 12, Special_2x2_4x1V = 13,
    Special_5x1 = 14,
    Common_BlockConvert_Normal_Top = 15, Common_BlockConvert_Normal_All = 16, Common_BlockConvert_Param_StageEnd = 17,
    Vexa_BlockConvert_BonusSystem = 1000, Vexa_PobbleGift = 1001,
}
