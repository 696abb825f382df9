namespace Module_3Match;

/// <summary>The blast of a time bomb or fuel bomb that the player has set off. It hits every cell of the board.</summary>
static class BoardBlast
{
    /// <param name="paint">Paint that the blast lays on the cells. Null for none.</param>
    public static void Strike(Block? paint = null)
    {
        var hit = new CrushInfo(null, paint, nearCrush: false, specialCrush: true);
        foreach (var cell in BoardManager.Instance.slotList) cell.info.OnCrush(hit);
        InGameManager.Instance.CameraShake(1);
    }
}
