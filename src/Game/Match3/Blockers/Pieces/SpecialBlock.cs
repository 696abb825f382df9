using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>What the four special pieces share: one hit sets them off.</summary>
public abstract class SpecialBlock : Block
{
    public override Layer Layer => Layer.Block;
    public override bool IsCommonBlock => true;
    public override int GetMissionWeight() => 1;
    public override bool IsCountMissionByBoard => false;
    public override bool IsCrushOnUserInput => true;
    public override bool IsMapToolAutoTrackable => false;

    /// <summary>
    /// Plays the sound of a special piece that a match or a booster has made. A helicopter plays its own when it appears.
    /// </summary>
    public static void PlayCreateSound(Block? kind)
    {
        if (kind is not Block_2x2 && BoardManager.Instance.objects.GetVisual(kind) is { createSoundId: { Length: > 0 } sound }) Audio.Play(sound);
    }

    /// <summary>Lights up a special piece that was just made. The glow follows the piece.</summary>
    public static void GlowAt(SlotObject cell, BlockObject? made)
    {
        if (BoardManager.Instance.CreateEffect(cell.index, "SpecialBlockMake") is Effect_FollowTarget glow) glow.target = made?.Object;
    }

    public override void MixAnimation(SwapInfo? swapInfo) => obj?.resourceObject?.SpriteAssistant?.SetSkeletonAnimation("Merge");

    protected static string? SpreadKey(in CrushInfo info) => info.spreadBlock?.BlockID;
}
