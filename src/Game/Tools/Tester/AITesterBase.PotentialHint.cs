using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Estimates how much a move does for the goals.</summary>
public abstract partial class AITesterBase
{
    /// <summary>The potential of a move that hits all that is left for the goals.</summary>
    const int Everything = 9999;

    public sealed record PotentialHint : Hint
    {
        public enum Type { SwapMatch, SwapMix, SwapSpecial, ClickSpecial }

        public readonly Type type;
        public readonly BoardState boardState;
        public readonly int potential;

        public PotentialHint(SlotObject from, SlotObject to, BoardState state) : base(from, to, new())
        {
            type = from == to ? Type.ClickSpecial : Type.SwapSpecial;
            boardState = state;
            potential = GetPotential();
        }

        public PotentialHint(Hint hint, BoardState state) : base(hint)
        {
            type = hint.mixType != null ? Type.SwapMix : Type.SwapMatch;
            boardState = state;
            potential = GetPotential();
        }

        Dictionary<Int2, BlockObject>.KeyCollection Wanted => boardState.weightfulData.Keys;

        static Int2 Size => BoardManager.Instance.map.size;

        int GetPotential() => type switch
        {
            Type.SwapMatch => OfMatch(),
            Type.SwapMix => OfMix(toSlot.index),
            Type.SwapSpecial => OfSpecial(Special, toSlot.index, toSlot.Blocks.Top?.info?.Parameter ?? ""),
            _ => OfSpecial(Special, fromSlot.index, ""),
        };

        Block? Special => fromSlot.Blocks[Layer.Block]?.info;

        int OfSpecial(Block? block, Int2 at, string parameter) => block switch
        {
            Block_2x2 => Wanted.Count == 1 ? Everything : 1,
            Block_3x3 => Within(at, 2),
            Block_4x1 { Parameter: "H" } => Wanted.Count(cell => cell.Y == at.Y),
            Block_4x1 => Wanted.Count(cell => cell.X == at.X),
            Block_5x1 => OfColour(ReferenceOf(parameter)) / 3,
            _ => 0,
        };

        int OfColour(Block? colour) => boardState.weightfulData.Values.Count(wanted => IsNearCrushable(wanted.info, colour));

        int Within(Int2 at, int reach) => Wanted.Count(cell => Math.Abs(cell.X - at.X) <= reach && Math.Abs(cell.Y - at.Y) <= reach);

        /// <summary>The colour that a colour bomb clears: that of the piece it is swapped with, or else the commonest one.</summary>
        static Block? ReferenceOf(string parameter) => (parameter == "" ? BlockConverter.GetMostNormalBlock() : BlockKey.Parse(parameter)).GetNewBlock();

        int OfMatch()
        {
            if (match.type == MatchType.Merge)
            {
                int? made = match.blockID switch { "S1" => (match.blockParam == "H" ? Size.X : Size.Y) / 2, "S2" => 2, "S3" => 5, "S4" => 10, _ => null };
                return made - boardState.specialBlocks.Count ?? 0;
            }
            var crushing = match.targetBlocks.FirstOrDefault()?.info;
            var hit = match.targetSlots.SelectMany(cell => cell.connectedSlots.Cardinals.Append(cell)).Distinct();
            return hit.Count(cell => IsNearCrushable(cell.Blocks.Top?.info, crushing));
        }

        int OfMix(Int2 at) => mixType switch
        {
            Mix_2x22x2 => Wanted.Count < 4 ? Everything : 3 + ways.Count(way => Wanted.Contains(at + Directions.DirectionToVector2Int(way))),
            Mix_3x33x3 => Within(at, 4),
            Mix_3x34x1 => Wanted.Count(cell => Math.Abs(cell.X - at.X) <= 1 || Math.Abs(cell.Y - at.Y) <= 1),
            Mix_4x14x1 => Wanted.Count(cell => cell.X == at.X || cell.Y == at.Y),
            Mix_5x15x1 => Wanted.Count,
            Mix_2x2Other => OfCarried(at),
            Mix_5x1Normal => OfSpecial(new Block_5x1(), at, ""),
            Mix_5x1Other => Size.X * Size.Y,
            _ => 0,
        };

        /// <summary>
        /// The potential of a missile swapped with another special piece. The missile carries that piece to the cell where it
        /// hits most.
        /// </summary>
        int OfCarried(Int2 at)
        {
            var other = (Special is Block_2x2 ? toSlot : fromSlot).Blocks[Layer.Block]!.info!;
            string target = other switch
            {
                Block_4x1 { Parameter: "V" } => "A-4x1V",
                Block_4x1 => "A-4x1H",
                Block_3x3 => "A-3x3",
                _ => BlockKey.ToString(other),
            };
            if (Level.TargetAssistant!.GetMostCrushableWeightSlot(at, target) is not { } landing) return 0;
            int hits = OfSpecial(other, landing.index, "");
            return hits >= Wanted.Count ? Everything : hits;
        }
    }

    /// <summary>
    /// Whether a scripted player expects a match to hit a block beside it. The answer isn't exact: the stone elephant counts although
    /// no match harms it, and many other blockers are left out.
    /// </summary>
    /// <param name="crushing">A piece of the match: some blocks are hit by their own colour only.</param>
    public static bool IsNearCrushable(Block? block, Block? crushing) => block switch
    {
        null or { IsCommonBlock: true } => false,
        Block_BoomerangJar or Block_BoosterBag or Block_Box or Block_GummyBear_Big or Block_GummyBear_Small or Block_HoneyBottle
            or Block_IcecreamRefrigerator or Block_NearCrushMoveable or Block_NearCrushMulti or Block_OnlyCrushMoveable or Block_RedBrick
            or Block_SunFlower or Block_SunFlowerBox or Block_TeddyBearBox or Block_Toast or Block_Vase or Block_WeddingPhotoFrame
            or Floor_Grass or Overlay_Slime => true,
        Block_ColorBox box => crushing is Block_Normal piece && piece.color == box.color,
        Block_ColorPotion potions => crushing is Block_Normal piece && potions.HasPart(piece.color),
        Block_ArmorPinata => block.level < 5,
        _ => false,
    };
}
