using System.Diagnostics;
using System.Text;

namespace Zoqa.Content.Importers;

/// <summary>
/// Imports fonts. They come from the npm packages that fonts/fonts.json names, which are downloaded once, into a folder outside
/// version control. The game loads each as "Font/NAME".
/// </summary>
public sealed class FontImporter(string packageFolder) : Importer
{
    const string Table = "fonts/fonts.json";

    /// <summary>The letters that every font keeps, because prices and numbers use them in all languages.</summary>
    static readonly IEnumerable<Rune> plain = Enumerable.Range(' ', '~' - ' ' + 1).Select(static letter => new Rune(letter));

    public override IEnumerable<BundlePlan> Plan(ContentTree content, Catalogue catalogue, Problems problems)
    {
        if (content.Find(Table) is not { } table || Json.Read<Dictionary<string, Row>>(table, problems) is not { } rows)
            yield break;
        var missing = rows.Values.Where(row => !File.Exists(PathOf(row))).Select(row => row.Package).Distinct().ToList();
        if (missing.Count > 0 && Fetch(missing) is { } failure)
        {
            problems.Add(Table, 0, failure);
            yield break;
        }
        foreach (var (name, row) in rows)
        {
            foreach (var unknown in row.Letters.Where(path => content.Find(path) == null))
                problems.Add(Table, table.LineOf(unknown), $"there is no file '{unknown}'");
            var texts = row.Letters.Select(content.Find).OfType<ContentFile>().ToList();
            yield return new($"Font/{name}", [table, .. texts], _ => [("font", name, Read(row, texts))]);
        }
    }

    byte[] Read(Row row, List<ContentFile> texts)
    {
        var font = File.ReadAllBytes(PathOf(row));
        return texts.Count == 0 ? font : FontSubset.Make(font, texts.SelectMany(static text => text.Text.EnumerateRunes()).Concat(plain));
    }

    string PathOf(Row row) => Path.Combine(packageFolder, "node_modules", row.Package[..row.Package.LastIndexOf('@')], row.File);

    /// <summary>Downloads packages with npm. Returns null, or what went wrong.</summary>
    string? Fetch(IEnumerable<string> packages)
    {
        Directory.CreateDirectory(packageFolder);
        string[] npm = OperatingSystem.IsWindows() ? ["cmd", "/c", "npm"] : ["npm"];
        string[] options = ["--no-save", "--no-package-lock", "--no-audit", "--no-fund", "--prefix", packageFolder];
        var install = new ProcessStartInfo(npm[0], [.. npm[1..], "install", .. options, .. packages])
        {
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        };
        try
        {
            using var process = Process.Start(install)!;
            var output = process.StandardOutput.ReadToEndAsync();
            var errors = process.StandardError.ReadToEnd();
            process.WaitForExit();
            return process.ExitCode == 0 ? null
                : $"npm could not fetch the fonts. Node.js must be installed and the network reachable.\n{errors}{output.Result}";
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return "the fonts are fetched with npm, which was not found: install Node.js";
        }
    }

    /// <param name="Package">Name and exact version, such as "@scope/name@1.2.3".</param>
    /// <param name="File">Path of the font file in the package.</param>
    sealed record Row(string Package, string File)
    {
        /// <summary>Files such as "lang/ja.json", whose letters the font keeps. If there are none, it keeps all.</summary>
        public string[] Letters { get; init; } = [];
    }
}
