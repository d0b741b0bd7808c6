using System.Diagnostics;

namespace Zoqa.Content.Importers;

/// <summary>
/// Fonts come from the packages that fonts/fonts.json names, fetched once into a folder that is not under version
/// control. Each becomes "Font/NAME".
/// </summary>
public sealed class FontImporter(string packageFolder) : Importer
{
    const string Table = "fonts/fonts.json";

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
            yield return new($"Font/{name}", [table], _ => [("font", name, File.ReadAllBytes(PathOf(row)))]);
    }

    string PathOf(Row row) => Path.Combine(packageFolder, "node_modules", row.Package[..row.Package.LastIndexOf('@')], row.File);

    /// <summary>What went wrong, or null.</summary>
    string? Fetch(IEnumerable<string> packages)
    {
        Directory.CreateDirectory(packageFolder);
        string[] npm = OperatingSystem.IsWindows() ? ["cmd", "/c", "npm"] : ["npm"];
        string[] arguments = [.. npm[1..], "install", "--no-save", "--no-package-lock", "--no-audit", "--no-fund", "--prefix", packageFolder, .. packages];
        try
        {
            using var process = Process.Start(new ProcessStartInfo(npm[0], arguments) { RedirectStandardError = true, RedirectStandardOutput = true })!;
            var output = process.StandardOutput.ReadToEndAsync();
            var errors = process.StandardError.ReadToEnd();
            process.WaitForExit();
            return process.ExitCode == 0 ? null : $"npm could not fetch the fonts. Node.js must be installed and the network reachable.\n{errors}{output.Result}";
        }
        catch (System.ComponentModel.Win32Exception)
        {
            return "the fonts are fetched with npm, which was not found: install Node.js";
        }
    }

    /// <param name="Package">Name and exact version: "@scope/name@1.2.3".</param>
    sealed record Row(string Package, string File);
}
