namespace Zoqa.Engine.Drawing;

/// <summary>The names of the layers in which renderers are drawn, from back to front.</summary>
public static class SortingLayers
{
    static string[] names = ["Default"];

    public static IReadOnlyList<string> Names => names;

    public static void Define(params string[] backToFront) => names = backToFront;

    /// <summary>Position of a layer. An unknown name is logged as an error and counts as the rearmost layer.</summary>
    public static int IndexOf(string name)
    {
        var index = Array.IndexOf(names, name);
        if (index < 0)
            Log.Error($"Sorting layer '{name}' is not defined");
        return Math.Max(index, 0);
    }
}
