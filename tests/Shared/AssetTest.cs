/*
 * Gives each test a temporary bundle folder and swaps the global content store for one that reads
 * from it. A test adds its bundles first, then calls `StartFramework`, which writes the manifest
 * and starts the modules, and then runs frames. `Dispose` undoes the global changes.
 */
using System.Text;
using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.Tests;

/// <summary>Base of tests that need content: each test has its own folder of bundles, and runs frames on demand.</summary>
public abstract class AssetTest : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("zoqa-assets-");
    /// <summary>
    /// Field initializers run before the constructor body, so this still holds the store that
    /// `Dispose` must put back.
    /// </summary>
    readonly BundleStore contentBefore = BundleStore.Content;
    readonly SynchronizationContext? contextBefore = SynchronizationContext.Current;
    readonly List<BundleInfo> bundles = [];
    readonly World world = new();

    protected AssetTest()
    {
        BundleStore.Content = new(folder.FullName) { IsDeterministic = true };
        MainThread.Claim();
        Log.Written += Note;
    }

    protected List<string> Errors { get; } = [];

    protected string Folder => folder.FullName;

    public virtual void Dispose()
    {
        // Shutdown comes first, while `Note` still listens and the test's store and folder are in
        // place.
        GameFrameEntry.Shutdown();
        Log.Written -= Note;
        SynchronizationContext.SetSynchronizationContext(contextBefore);
        BundleStore.Content = contentBefore;
        folder.Delete(true);
    }

    /// <summary>Starts the framework's modules with the bundles that were written so far.</summary>
    protected void StartFramework()
    {
        // The manifest lists only bundles added before this call, and is written before the
        // modules are initialized.
        Write(BundleManifest.BundleName, ("manifest", BundleManifest.AssetName, BundleManifestReader.Write(new(bundles))));
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<AssetbundleModule>());
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<ResourcesModule>());
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<ObjectPoolManager>());
        GameFrameEntry.Start();
    }

    protected void AddTemplate(string path, string xml) =>
        AddBundle(AssetPath.Template(path), [], ("template", AssetPath.Name(path), Encoding.UTF8.GetBytes(xml)));

    protected void AddText(string path, string text, params string[] needs) =>
        AddBundle(path, needs, ("text", AssetPath.Name(path), Encoding.UTF8.GetBytes(text)));

    protected void AddBundle(string path, string[] needs, params (string, string, byte[])[] assets)
    {
        var name = AssetPath.Bundle(path);
        Write(name, assets);
        // `needs` holds asset paths, which are converted to bundle names here as `path` is above.
        bundles.Add(new(name, "", 0, [.. needs.Select(AssetPath.Bundle)]));
    }

    protected void RunFrames(int count, double seconds = 1 / 60.0)
    {
        for (; count > 0; count--)
        {
            // The world steps first, so that the modules receive the times of the new frame.
            world.Step(seconds);
            GameFrameEntry.Update(Time.DeltaTime, Time.UnscaledDeltaTime);
            world.EndFrame();
        }
    }

    /// <summary>Runs frames for whole seconds, each as long as a frame can be.</summary>
    protected void RunSeconds(int count) => RunFrames(count * 10, Time.MaxDeltaTime);

    void Write(string name, params (string, string, byte[])[] assets)
    {
        var path = Path.Combine(Folder, name);
        // Bundle names may contain folders, which must exist before the file is created.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = File.Create(path);
        BundleFile.Write(file, name, assets);
    }

    void Note(LogLevel level, string message)
    {
        // Errors are only collected; a test that cares must check `Errors` itself.
        if (level == LogLevel.Error)
            Errors.Add(message);
    }
}
