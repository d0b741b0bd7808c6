using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using GameFrame;
using Zoqa.Content.Importers;
using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.Content;

/// <summary>Builds the bundles of a content folder. Only builds those whose inputs have changed.</summary>
public sealed class ContentBuild(string contentFolder, string outputFolder, IReadOnlyList<Importer> importers)
{
    /// <summary>
    /// Version of the bundle format and of the code that builds bundles. If it has changed, everything is rebuilt.
    /// </summary>
    static readonly string toolVersion = BundleFile.Version + typeof(ContentBuild).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .Single(static data => data.Key == "Makers").Value;

    /// <summary>
    /// Version of this tool and of the game's code, whose components templates name. If it has changed, everything is checked
    /// again.
    /// </summary>
    static readonly string programVersion = string.Join('-',
        new[] { typeof(ContentBuild), typeof(Startup), typeof(Utility), typeof(World) }.Select(static type => type.Module.ModuleVersionId));

    int made;

    /// <summary>Number of bundles that were built by this run.</summary>
    public int Made => made;

    /// <summary>Number of all bundles.</summary>
    public int Total { get; private set; }

    public Problems Problems { get; } = new();

    /// <summary>Updates the output folder. Returns whether it is complete and free of errors.</summary>
    public bool Run()
    {
        Directory.CreateDirectory(outputFolder);
        using var turn = WaitForTurn();
        var content = new ContentTree(contentFolder);
        var last = BuildRecord.Read(outputFolder);
        var key = Key(programVersion, content.All);
        if (last.Key != key || !last.Bundles.Keys.All(name => File.Exists(PathOf(name))))
            last = Build(content, last, key);
        Total = last.Bundles.Count;
        return Problems.Count == 0;
    }

    /// <summary>Writes the bundles into a folder for a release, flat and encrypted.</summary>
    public void WritePackage(string folder, IBundleEncryption encryption, EReleasePlatform platform)
    {
        var bundles = RemoveABRecordAsset.Filter(BuildRecord.Read(outputFolder).Bundles.Keys, contentFolder, platform)
            .Append(BundleManifest.BundleName);
        var keyword = MD5Utils.MD5(AppSetting.MineGameName)[..8];
        AssetPackage.Write(Path.Combine(folder, keyword), outputFolder, bundles, encryption,
            (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds());
        KeywordEncryption.Save(folder, (AssetPackage.FolderName, keyword));
        File.Copy(PathOf(AppSetting.ABFiles), Path.Combine(folder, AppSetting.ABFiles), overwrite: true);
    }

    BuildRecord Build(ContentTree content, BuildRecord last, string key)
    {
        var catalogue = new Catalogue();
        var plans = importers.SelectMany(importer => importer.Plan(content, catalogue, Problems)).ToList();
        catalogue.Check(Problems);
        var bundles = plans.SelectOnAllCores(plan => (plan.Name, Bundle: Build(plan, last.Bundles.GetValueOrDefault(plan.Name))))
            .Where(result => result.Bundle != null).ToDictionary(result => result.Name, result => result.Bundle!);
        foreach (var gone in last.Bundles.Keys.Except(bundles.Keys))
            File.Delete(PathOf(gone));

        var record = new BuildRecord(Problems.Count == 0 ? key : "", new(bundles, StringComparer.Ordinal));
        WriteManifest(record.Bundles);
        Write(BuildRecord.FileName, record.ToBytes());
        return record;
    }

    /// <summary>Builds a bundle. Returns the last good one if nothing has changed, or if there are errors.</summary>
    BuiltBundle? Build(BundlePlan plan, BuiltBundle? last)
    {
        if (last != null && !File.Exists(PathOf(plan.Name)))
            last = null;
        var key = Key(toolVersion + plan.Recipe, plan.Inputs);
        if (last?.Key == key)
            return last with { Needs = plan.Needs };

        var problems = new Problems();
        var assets = plan.Make(problems);
        Problems.Add(problems);
        if (problems.Count > 0)
            return last;
        Interlocked.Increment(ref made);
        var bytes = ToBytes(plan.Name, assets);
        Write(plan.Name, bytes);
        return new(key, Convert.ToHexStringLower(MD5.HashData(bytes)), bytes.Length, plan.Needs);
    }

    void WriteManifest(SortedDictionary<string, BuiltBundle> bundles)
    {
        var infos = new List<BundleInfo>();
        foreach (var (name, bundle) in bundles)
            infos.Add(new(name, bundle.Hash, bundle.Size, [.. bundle.Needs.Select(AssetPath.Bundle)]));
        var manifest = ToBytes(BundleManifest.BundleName, [("manifest", BundleManifest.AssetName, BundleManifestReader.Write(new(infos)))]);
        Write(BundleManifest.BundleName, manifest);

        // The list of files for a release also contains the manifest itself.
        infos.Add(new(BundleManifest.BundleName, Convert.ToHexStringLower(MD5.HashData(manifest)), manifest.Length, []));
        var lines = infos.Select(info => $"{info.Name}|{info.Name}|{info.Hash}|{info.Size}").Prepend($"{BundleFile.Version}|content|");
        Write(AppSetting.ABFiles, Encoding.UTF8.GetBytes(string.Join('\n', lines) + "\n"));
    }

    static byte[] ToBytes(string name, IReadOnlyList<StoredAsset> assets)
    {
        using var stream = new MemoryStream();
        BundleFile.Write(stream, name, assets);
        return stream.ToArray();
    }

    /// <summary>A hash of a version and of the paths and contents of files.</summary>
    static string Key(string version, IEnumerable<ContentFile> files)
    {
        var text = string.Join('\n', files.Select(file => file.Path + file.Hash).Prepend(version));
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
    }

    string PathOf(string name) => Path.Combine(outputFolder, name);

    // A game that is running sees either the old file or the new one, never a part of it.
    void Write(string name, byte[] bytes) => AtomicFile.Write(PathOf(name), bytes);

    /// <summary>
    /// Waits until no other build is writing into the output folder. Fails after five minutes, because then the folder is
    /// probably not writable at all.
    /// </summary>
    FileStream WaitForTurn()
    {
        for (var waited = 0; ; waited++)
            try
            {
                return new(PathOf(".turn"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (waited < 3000)
            {
                Thread.Sleep(100);
            }
    }
}
