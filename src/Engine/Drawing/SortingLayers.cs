namespace Zoqa.Engine.Drawing;

/// <summary>The named layers from back to front. What shares a layer is sorted by order, then by its place in the tree.</summary>
public static class SortingLayers
{
    static string[] names = ["Default"];

    public static IReadOnlyList<string> Names => names;

    public static void Define(params string[] backToFront) => names = backToFront;

    /// <summary>Layers that nobody defined lie at the back, with a word in the log.</summary>
    public static int IndexOf(string name)
    {
        var index = Array.IndexOf(names, name);
        if (index < 0)
            Log.Error($"Sorting layer '{name}' is not defined");
        return Math.Max(index, 0);
    }
}
