namespace Module_3Match;

/// <summary>One hit for every cell of the board.</summary>
static class BoardBlast
{
    /// <param name="paint">What the hit lays on all that it reaches.</param>
    public static void Strike(Block? paint = null)
    {
        var hit = new CrushInfo(null, paint, nearCrush: false, specialCrush: true);
        foreach (var cell in BoardManager.Instance.slotList) cell.info.OnCrush(hit);
        InGameManager.Instance.CameraShake(1);
    }
}
