namespace GameFrame;

public static class LayoutUtil
{
    /// <summary>Returns the horizontal positions of objects in a row that is centred at 0.</summary>
    public static List<float> GetCenterLocalPosXList(float spacing, int count) =>
        [.. Enumerable.Range(0, count).Select(i => (i - (count - 1) / 2f) * spacing)];
}
