namespace Zoqa.Engine.Assets;

/// <summary>Finds the built content: in "content" next to the program, or in "out/content" of its source tree.</summary>
public static class ContentFolder
{
    public static string Find()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(beside))
            return beside;
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var built = Path.Combine(folder.FullName, "out", "content");
            if (Directory.Exists(built))
                return built;
        }
        return beside;
    }
}
