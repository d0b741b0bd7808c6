/*
 * Tests how content from a server replaces the content a program was shipped with, through whole
 * patches and through packages whose parts are loaded on demand. The constructor lays out a
 * program whose note says "old" at version 1 and publishes "new" as version 2. Most tests then
 * call Fetch to download and Start to begin again, and read Note to see which content won; a
 * download alone must not change it. Nearly everything under test is static and lives on between
 * tests, so Dispose has to put it back.
 */
using System.Text;
using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.Tests.Net;

public sealed class PatchTests : ServerTest
{
    /// <summary>
    /// Has to be a constant because attribute arguments and a default parameter value use it. In a
    /// package the slash becomes an underscore, which gives ui_note.bundle.
    /// </summary>
    const string Patched = "ui/note.bundle";

    /// <summary>
    /// Only lends its data folder and device services. Its Open is never called here, so its
    /// Dispose just deletes the folder.
    /// </summary>
    readonly Machine machine;
    /// <summary>
    /// Kept so that one test can publish identical bytes under a higher version.
    /// </summary>
    readonly byte[] news;

    public PatchTests()
    {
        AddText("UI/Note", "old");
        // AddText must come first, because this line reads the bundle it made to record the digest
        // and length.
        File.WriteAllText(Path.Combine(Folder, "ABFiles.txt"), $"1|content|\n{Line(File.ReadAllBytes(Path.Combine(Folder, Patched)), 1)}");
        news = Bytes("new");
        machine = new(Server);
        // The folder and services have to be in place before HttpManager.Init and before any path
        // under GamePath is used.
        Platform.UserFolder = machine.Folder;
        SdkBridge.Services = machine.Device;
        HttpManager.Init();
        Publish(2, news);
    }

    static string Note => BundleStore.Content.Load<TextAsset>("UI/Note").Text;

    static string PackageOnServer => TestServer.VersionFolder + "package/";

    static string Info => TestServer.VersionFolder + "AppVersionInfo.txt";

    public override void Dispose()
    {
        // Pending saves are written first, so that none lands in a folder that is already deleted.
        // Install then runs without any saved patch, which keeps this test's patch out of the next
        // one, and only after that do the folders go.
        SaveQueue.Flush();
        FileManager.DelFolder(GamePath.RootPath);
        PatchManager.Install();
        machine.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Newer_content_is_used_from_the_next_start()
    {
        // Filled through Note, so it shows whether cached values are renewed by a start and left
        // alone by a download.
        ContentCache<string> cached = new(static () => Note);
        Fetch();
        Assert.Equal(("old", "old"), (Note, cached.Value));

        Start();
        Assert.Equal(("new", "new"), (Note, cached.Value));
        // With version 2 already present, another fetch may cost a single request; the list and
        // the bundle are not asked for again.
        var asked = Server.Requests.Count;
        Fetch();
        Assert.Equal(asked + 1, Server.Requests.Count);

        // An extra line break alters the program's own list but none of its entries. That is
        // enough to count as another program, so the patch is dropped and its files are removed.
        File.AppendAllText(Path.Combine(Folder, "ABFiles.txt"), "\n");
        Start();
        Assert.Equal("old", Note);
        Assert.Empty(Directory.GetFiles(GamePath.PatchAseetsPath));
    }

    [Fact]
    public void Interrupted_download_is_resumed()
    {
        // Only the first request for the bundle is cut off. One Fetch must therefore cover both
        // the break and the resumed rest.
        Server.FaultOf = path =>
            path.EndsWith(Patched, StringComparison.Ordinal) && Server.Requests.Count(path.Equals) == 1 ? Fault.Half : Fault.None;
        Fetch();
        Start();
        Assert.Equal(("new", 1), (Note, Server.Resumed));
    }

    /// <summary>The download may end before the game has accepted the previous patch.</summary>
    [Fact]
    public void Newer_patch_can_arrive_before_the_last_is_accepted()
    {
        Fetch();
        Start();
        PatchManager.Accept();
        // Version 3 is published while 2 is in use. The next start still runs 2, the fetch brings
        // 3, and Accept then concerns the running 2 without losing the waiting 3.
        Publish(3, Bytes("newest"));
        Start();
        Fetch();
        PatchManager.Accept();
        Start();
        Assert.Equal("newest", Note);
    }

    /// <summary>A library is usually large, and most players never need all of it.</summary>
    [Fact]
    public void New_library_bundle_is_downloaded_when_needed()
    {
        const string extra = "ui/extra.bundle";
        var picture = Bytes("picture", extra, "Extra");
        Fetch();
        Start();
        // Names no core version, and the installed patch must survive that: Note still gives "new"
        // below. Library files lie directly under their address, without a folder for the version.
        Server.Files[Info] = """{"CommonResVersion":1,"CommonResURL":"library/"}"""u8.ToArray();
        Server.Files["/library/ABFiles.txt"] = Encoding.UTF8.GetBytes(
            $"1|content|\n{extra}|{extra}|{MD5Utils.MD5ByteFile(picture)}|{picture.Length}|1");
        Server.Files["/library/" + extra] = picture;
        Fetch();
        Start();
        Assert.DoesNotContain("/library/" + extra, Server.Requests);
        Assert.Equal("new", Note);

        // The second round must be served from what the first one downloaded, hence the single
        // request.
        for (var i = 0; i < 2; i++)
            Assert.Equal("picture", Await(AssetBundleManager.LoadAssetAsync<TextAsset>(extra, "Extra"))!.Text);
        Assert.Single(Server.Requests, "/library/" + extra);
    }

    [Fact]
    public void Speed_is_measured_over_ten_seconds()
    {
        var now = 0L;
        // The clock is passed in, so no real time goes by. Adding 50,000 every 500 ms is 100,000 a
        // second, and the range allows for one entry more or less at the edge of the window: 5,000
        // a second.
        DownloadCounter counter = new(() => now);
        for (; now < 20_000; now += 500)
            counter.Add(50_000);
        Assert.InRange(counter.CurrentSpeed, 95_000, 105_000);
        // The clock is now at 30,000 and the last entry was at 19,500, so nothing is left in the
        // window.
        now += 10_000;
        Assert.Equal(0, counter.CurrentSpeed);
    }

    [Fact]
    public void Damaged_program_file_is_detected()
    {
        Assert.True(PatchManager.IsWhole());
        File.AppendAllText(Path.Combine(Folder, Patched), "!");
        Assert.False(PatchManager.IsWhole());
    }

    /// <summary>The text "UI/Note" is in a part that the program does not contain.</summary>
    [Fact]
    public void Missing_package_parts_are_downloaded_when_needed()
    {
        var (package, served) = (Path.Combine(Folder, "ResPackage"), Directory.CreateTempSubdirectory("zoqa").FullName);
        AssetPackage.Write(package, Folder, [Patched], new JQZEncryption());
        // Uploads the package as it is, so it must run before the part is deleted. The text is
        // unused for version 1, and the note stays "old".
        Serve("first", 1);
        File.Delete(Path.Combine(package, "ui_note.bundle"));
        File.Delete(Path.Combine(Folder, Patched));
        Startup.Prepare(Startup.FirstScene);
        // Succeeds without bringing the note, as the next line shows; only a load of the bundle
        // itself downloads it.
        Assert.True(Await(Patch().Fetch("shop")));
        Assert.Null(BundleStore.Content.Open(Patched));
        Assert.NotNull(Await(AssetBundleManager.LoadAssetBundleAsync(Patched)));
        Assert.Equal("old", Note);

        Serve("newer", 2);
        Assert.True(Await(Patch().Update(PatchProcess.V1)));
        Assert.Equal("old", Note);
        Start();
        Assert.Equal("newer", Note);
        Assert.False(Await(Patch().Update(PatchProcess.V1)));

        // With this file gone and no host, Fetch has to fail and pass a reason to Refused.
        File.Delete(Assert.Single(Directory.GetFiles(GamePath.PatchMainfestPath + "Package")));
        (machine.Host, var refusal) = ("", "");
        HttpManager.Init();
        Assert.False(Await(new PackagePatch(AssetPackage.Current) { Refused = text => refusal = text }.Fetch("ui")));
        Assert.NotEqual("", refusal);
        foreach (var folder in (string[])[served, package])
            Directory.Delete(folder, true);

        // Makes a new object for each call, because a start may have replaced
        // AssetPackage.Current.
        static PackagePatch Patch() => new(AssetPackage.Current);

        void Serve(string text, int version)
        {
            if (version > 1)
            {
                Directory.CreateDirectory(Path.Combine(served, "ui"));
                File.WriteAllBytes(Path.Combine(served, Patched), Bytes(text));
                AssetPackage.Write(served, served, [Patched], new JQZEncryption(), version);
            }
            // Takes top-level files only, so the loose bundle in the "ui" folder is not uploaded.
            foreach (var file in Directory.GetFiles(version > 1 ? served : package))
                Server.Files[PackageOnServer + Path.GetFileName(file)] = File.ReadAllBytes(file);
        }
    }

    /// <summary>The list is saved, so an invalid one would break all later starts.</summary>
    [Theory]
    [InlineData("""{"version":9}""")]
    [InlineData("""{"version":9,"files":{"ui_note.bundle":{"form":0,"digest":"?","size":4,"tags":[]}}}""")]
    public void Invalid_package_list_is_ignored(string list)
    {
        // This package has version 1. The lists above claim 9, so they would win if the version
        // alone decided.
        var package = StartWithoutNote();
        Server.Files[PackageOnServer + "DefaultPackage.json"] = Encoding.UTF8.GetBytes(list);

        Await((Task)new PackagePatch(AssetPackage.Current).Update(PatchProcess.V1));
        Start();

        Assert.Equal(1, AssetPackage.Current.List.version);
        Directory.Delete(package, true);
    }

    /// <summary>The download may take longer than an unused bundle stays open.</summary>
    [Fact]
    public void Bundle_stays_open_while_a_dependency_is_downloaded()
    {
        AddText("UI/Page", "page", "UI/Note");
        StartFramework();
        var package = StartWithoutNote();
        // Holds back the note, so the page stays half loaded while UnloadUnused runs.
        Downloads.Paused = true;
        var page = AssetBundleManager.LoadAssetAsync<TextAsset>("ui/page.bundle", "Page");
        RunFrames(4);
        Assert.False(page.IsCompleted);

        AssetBundleManager.UnloadUnused();
        Downloads.Paused = false;

        Assert.Equal("page", Await(page)?.Text);
        Directory.Delete(package, true);
    }

    [Theory]
    [InlineData("/core/2/" + Patched, "half of it")]
    [InlineData("/core/2/ABFiles.txt", "2|content|\nui/note.bundle|../../../../evil|0123456789abcdef0123456789abcdef|4")]
    [InlineData("/core/2/ABFiles.txt", "2|content|\nui/note.bundle|evil|../../../../../0123456789abcd|4")]
    [InlineData("/core/2/ABFiles.txt", "<html>")]
    [InlineData("", """{"CoreResVersion":2,"CoreResURL":"//example.org/"}""")]
    [InlineData("", "[]")]
    public void Invalid_patch_is_ignored(string path, string content)
    {
        // Replaces one file of the valid version 2. An empty path stands for Info, which is no
        // constant and so cannot be an attribute argument.
        Server.Files[path == "" ? Info : path] = Encoding.UTF8.GetBytes(content);

        Fetch();
        // Written after the fetch, as a leftover that the start has to clear away.
        FileManager.SaveFile(GamePath.PatchAseetsPath + "interrupted.download", "half of it");
        Start();

        Assert.Equal("old", Note);
        Assert.Empty(Directory.GetFiles(GamePath.PatchAseetsPath));
    }

    [Fact]
    public void Damaged_patch_file_is_downloaded_again()
    {
        Fetch();
        var file = Assert.Single(Directory.GetFiles(GamePath.PatchAseetsPath));
        File.WriteAllText(file, "damaged");
        Start();
        Assert.Equal("old", Note);

        // The version is still 2, so the fetch must notice the missing content and not just
        // compare versions.
        Fetch();
        Start();
        Assert.Equal("new", Note);
    }

    /// <summary>The list may come from another player, whose data folder was copied.</summary>
    [Theory]
    [InlineData("{0},{0}")]
    [InlineData("{0},null")]
    public void Invalid_patch_list_does_not_stop_the_start(string files)
    {
        Fetch();
        var state = Assert.Single(Directory.GetFiles(GamePath.PatchMainfestPath));
        var list = File.ReadAllText(state);
        // Cuts out what stands between the brackets, here a single entry X. The list [X] then
        // becomes [X,X] or [X,null].
        var file = list[(list.IndexOf('[') + 1)..list.IndexOf(']')];
        File.WriteAllText(state, list.Replace(file, string.Format(files, file)));
        Start();
        Assert.Equal("old", Note);

        Fetch();
        Start();
        Assert.Equal("new", Note);
    }

    [Fact]
    public void Patch_is_no_longer_used_after_three_failed_starts()
    {
        Fetch();
        Start();
        PatchManager.Accept();
        // A start without Accept counts as failed. Three of them still use the patch, the fourth
        // does not, and fetching version 2 again does not bring it back.
        for (var start = 0; start < 3; start++)
        {
            Start();
            Assert.Equal("new", Note);
        }
        Start();
        Assert.Equal("old", Note);
        Fetch();
        Start();
        Assert.Equal("old", Note);

        // The bytes are the same as before, so it is the version that was refused and not the
        // content.
        Publish(3, news);
        Fetch();
        Start();
        Assert.Equal("new", Note);
    }

    /// <summary>An exception at this moment would keep the player at the title.</summary>
    [Fact]
    public void Patch_can_be_accepted_without_writing_its_state()
    {
        Fetch();
        Start();
        var note = Assert.Single(Directory.GetFiles(GamePath.PatchMainfestPath));
        File.Delete(note);
        // A folder in place of the state file makes writing fail. Accept must log a warning
        // instead of throwing.
        Directory.CreateDirectory(note);
        PatchManager.Accept();
        Assert.Contains(Lines, static line => line.StartsWith("Warning A good start", StringComparison.Ordinal));
    }

    void Fetch() => Await((Task)PatchManager.Fetch());

    T Await<T>(Task<T> work)
    {
        // Without the cast this would pick the generic overload and call itself forever.
        Await((Task)work);
        return work.Result;
    }

    /// <summary>
    /// Runs frames instead of blocking, so work that needs the game loop can go on. A failed task
    /// also ends the wait; its exception appears only where the other overload reads Result.
    /// </summary>
    void Await(Task work)
    {
        while (!work.IsCompleted)
            RunFrames(1);
    }

    /// <summary>
    /// Imitates a new launch within the same process.
    /// </summary>
    void Start()
    {
        Startup.Prepare(Startup.FirstScene);
        RunFrames(2);
    }

    /// <summary>
    /// Starts from a package without the text "UI/Note", which only the server has. Returns the folder of the package.
    /// </summary>
    string StartWithoutNote()
    {
        var package = Path.Combine(Folder, "ResPackage");
        AssetPackage.Write(package, Folder, [Patched], new JQZEncryption());
        // The upload needs the complete package, so the part is deleted only afterwards.
        foreach (var file in Directory.GetFiles(package))
            Server.Files[PackageOnServer + Path.GetFileName(file)] = File.ReadAllBytes(file);
        File.Delete(Path.Combine(package, "ui_note.bundle"));
        Startup.Prepare(Startup.FirstScene);
        return package;
    }

    /// <summary>
    /// Fields are bundle, file, MD5 digest, length and version.
    /// </summary>
    static string Line(byte[] content, int version) => $"{Patched}|{Patched}|{MD5Utils.MD5ByteFile(content)}|{content.Length}|{version}";

    static byte[] Bytes(string text, string bundle = Patched, string name = "Note")
    {
        using var file = new MemoryStream();
        BundleFile.Write(file, bundle, [("text", name, Encoding.UTF8.GetBytes(text))]);
        return file.ToArray();
    }

    /// <summary>
    /// Overwrites Info, but each version has its own folder, so files of earlier ones stay on the
    /// server.
    /// </summary>
    void Publish(int version, byte[] content)
    {
        Server.Files[Info] = Encoding.UTF8.GetBytes($$"""
            {"CoreResVersion":{{version}},"CoreResURL":"core/","CommonResURL":null,"AppVersion":null,"AppDownloadURL":null}
            """);
        Server.Files[$"/core/{version}/ABFiles.txt"] = Encoding.UTF8.GetBytes($"{version}|content|\n{Line(content, version)}");
        Server.Files[$"/core/{version}/{Patched}"] = content;
    }
}
