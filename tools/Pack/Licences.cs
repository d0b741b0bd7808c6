using System.Text;
using System.Text.Json.Nodes;

namespace Zoqa.Pack;

/// <summary>Collects the licences of the libraries and fonts that are part of the game.</summary>
/// <param name="build">The folder in which the game was built for this system.</param>
/// <param name="system">The .NET identifier of the system, such as "win-x64".</param>
sealed class Licences(string root, string build, string system)
{
    /// <summary>The names of libraries and fonts by the text of their licence, because many share one.</summary>
    readonly Dictionary<string, List<string>> texts = [];

    /// <summary>Returns the content of the file with all licences.</summary>
    public string Collect()
    {
        AddPackages();
        foreach (var font in Directory.GetFiles(Path.Combine(root, "out", "fonts", "node_modules"), "LICENSE_FONT", SearchOption.AllDirectories))
            Add($"The font {Path.GetFileName(Path.GetDirectoryName(font))}", font);

        var all = new StringBuilder("Zoqa is made with the work of others, who let everybody use it under these terms.\n");
        foreach (var (text, names) in texts)
            all.Append($"\n\n{new string('=', 80)}\n{string.Join(", ", names)}\n{new string('=', 80)}\n\n{text}\n");
        return all.ToString();
    }

    /// <summary>Adds .NET and the NuGet packages of the game, which the build has listed in project.assets.json.</summary>
    void AddPackages()
    {
        var restored = JsonNode.Parse(File.ReadAllText(Path.Combine(build, "obj", "Desktop", "project.assets.json")))!;
        var folders = restored["packageFolders"]!.AsObject().Select(static folder => folder.Key).ToList();
        var target = restored["targets"]!.AsObject().Single(target => target.Key.EndsWith('/' + system)).Value!;
        foreach (var (id, parts) in target.AsObject())
            if ((string?)parts!["type"] == "package" && (IsShipped(parts["runtime"]) || IsShipped(parts["native"])))
                Add(id.Split('/')[0], folders.Select(folder => Path.Combine(folder, id.ToLowerInvariant())));

        var frameworks = restored["project"]!["frameworks"]!.AsObject();
        foreach (var download in frameworks.SelectMany(static framework => framework.Value!["downloadDependencies"]!.AsArray()))
        {
            var name = (string)download!["name"]!;
            if (!name.StartsWith("Microsoft.NETCore.App.Runtime", StringComparison.Ordinal))
                continue;
            var version = ((string)download["version"]!).Trim('[', ']').Split(',')[0];
            Add(".NET", folders.Select(folder => Path.Combine(folder, name.ToLowerInvariant(), version)));
        }
    }

    /// <summary>Whether a package adds files to the game. "_._" stands for an empty folder.</summary>
    static bool IsShipped(JsonNode? files) =>
        files?.AsObject().Any(static file => !file.Key.EndsWith("/_._", StringComparison.Ordinal)) == true;

    /// <summary>
    /// Adds the licences in a package. If it contains none, there must be one in the folder "licences" of this tool.
    /// </summary>
    void Add(string name, IEnumerable<string> folders)
    {
        var files = folders.Append(Path.Combine(root, "tools", "Pack", "licences", name))
            .Where(Directory.Exists).SelectMany(Directory.GetFiles).Where(IsLicence).ToList();
        if (files.Count == 0)
            throw new InvalidOperationException($"The licence of {name} is missing: put it into tools/Pack/licences/{name}.");
        files.ForEach(file => Add(name, file));
    }

    static bool IsLicence(string path)
    {
        var name = Path.GetFileName(path);
        return name.StartsWith("LICENSE", StringComparison.OrdinalIgnoreCase)
            || name.StartsWith("THIRD-PARTY", StringComparison.OrdinalIgnoreCase);
    }

    void Add(string name, string file)
    {
        var text = File.ReadAllText(file).ReplaceLineEndings("\n").Trim();
        if (!texts.TryGetValue(text, out var names))
            texts.Add(text, names = []);
        names.Add(name);
    }
}
