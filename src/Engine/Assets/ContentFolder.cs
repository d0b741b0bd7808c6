namespace Zoqa.Engine.Assets;

/// <summary>Where the built content lies: beside the program, or in "out/content" of the source tree that it runs from.</summary>
public static class ContentFolder
{
    public static string Find()
    {
        var beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (Directory.Exists(beside))
            return beside;
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (Path.Combine(folder.FullName, "out", "content") is var built && Directory.Exists(built))
                return built;
        return beside;
    }
}
