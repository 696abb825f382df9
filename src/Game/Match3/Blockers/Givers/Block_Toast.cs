using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// A toaster. Three hits heat it up; then it throws three slices of toast onto the board, as long as the goal still needs some.
/// </summary>
public sealed partial class Block_Toast : Blocker
{
    const string End = "BlockToastEnd";
    const int Full = 3;

    public static readonly BlockKey Slice = new("N", "O");

    /// <summary>How many hits are left until the toaster throws its toast.</summary>
    int virtualLevel = Full;
    bool isEnd, isAnimating;

    public Block_Toast() => level = Full;

    public override string BlockID => "O42";
    public override string Parameter => ParameterNumber.Text(level);
    public override Block Clone() => new Block_Toast { level = level, virtualLevel = level };
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override bool IsUnCrushable => true;
    public override bool TakesHits => !isEnd && virtualLevel > 0;
    public override bool CanCollect => false;
    public override bool IsHideFromMissionRegister => true;
    public override int CountFor(string collectKey) => collectKey == ToastKey ? int.MaxValue : 0;

    static string ToastKey => new Block_Normal { color = BlockColor.O }.CollectKey;

    /// <summary>How much toast all toasters together may still throw. A count of -1 sets no limit.</summary>
    static DropInfo? Budget => BlockGenerator.GlobalDropInfo.GetValueOrDefault(Slice);
    static bool IsUsedUp => Budget is { count: < 1 and not -1 };

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        level = virtualLevel = ParameterNumber.Read(parameter);
        isEnd = isAnimating = false;
        base.Initialize(obj, parameter);
    }

    public override void OnEnable()
    {
        int wanted = InGameManager.Instance.GetRemainMissionCount(ToastKey);
        if (Budget == null && wanted > 0)
            BlockGenerator.GlobalDropInfo[Slice] = new("") { id = Slice.id, parameter = Slice.parameter, count = wanted };
        InGameManager.Instance.AddCustomEvent(End, _ =>
        {
            if (IsOnBoard) obj!.Run(StateChange());
        });
        base.OnEnable();
    }

    /// <summary>Brings the toaster nearer to its next throw, instead of taking hit points from it.</summary>
    public override void ReduceHp(ref CrushInfo info)
    {
        int damage = Math.Min(info.power, virtualLevel);
        virtualLevel = Math.Max(0, virtualLevel - damage);
        info.power -= damage;
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        if (virtualLevel > 0)
        {
            ShowShape();
            Audio.Play("ob_toaster_1");
            Vibrate(info);
            PlayState($"Crush_{Math.Max(1, Full - virtualLevel)}");
            yield break;
        }
        yield return Wait.For(obj!.Run(SpawnToast()));
        if (IsUsedUp) InGameManager.Instance.InvokeCustomEvent(End, "");
        else ShowShape();
    }

    public override void AddTargetWeight(BlockObject target)
    {
        if (Budget != null && !IsUsedUp) target.targetWeight += 1;
    }
}
