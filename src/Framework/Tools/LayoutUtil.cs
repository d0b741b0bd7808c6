namespace GameFrame;

public static class LayoutUtil
{
    /// <summary>Places in a row around 0.</summary>
    public static List<float> GetCenterLocalPosXList(float spacing, int count) =>
        [.. Enumerable.Range(0, count).Select(i => (i - (count - 1) / 2f) * spacing)];
}
