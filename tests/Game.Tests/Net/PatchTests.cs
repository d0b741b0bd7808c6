using System.Text;
using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.Tests.Net;

public sealed class PatchTests : ServerTest
{
    const string Patched = "ui/note.bundle";

    readonly Machine machine;
    readonly byte[] news;

    public PatchTests()
    {
        Text("UI/Note", "old");
        File.WriteAllText(Path.Combine(Folder, "ABFiles.txt"), $"1|content|\n{Line(File.ReadAllBytes(Path.Combine(Folder, Patched)), 1)}");
        news = Bytes("new");
        machine = new(Server);
        Platform.UserFolder = machine.Folder;
        SdkBridge.Services = machine.Device;
        HttpManager.Init();
        Publish(2, news);
    }

    static string Note => BundleStore.Content.Load<TextAsset>("UI/Note").Text;

    static string Info => $"/zoqa/{AppInfoManager.GetVersionName()}/AppVersionInfo.txt";

    public override void Dispose()
    {
        FileManager.DelFolder(GamePath.RootPath);
        PatchManager.Install();
        machine.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Newer_content_counts_from_the_next_start_until_the_program_itself_is_newer()
    {
        Fetch();
        Assert.Equal("old", Note);

        Start();
        Assert.Equal("new", Note);
        var asked = Server.Asked.Count;
        Fetch();
        Assert.Equal(asked + 1, Server.Asked.Count);

        File.AppendAllText(Path.Combine(Folder, "ABFiles.txt"), "\n");
        Start();
        Assert.Equal("old", Note);
    }

    [Theory]
    [InlineData("/core/2/" + Patched, "half of it")]
    [InlineData("/core/2/ABFiles.txt", "2|content|\nui/note.bundle|../../../../evil|0123456789abcdef0123456789abcdef|4")]
    [InlineData("/core/2/ABFiles.txt", "2|content|\nui/note.bundle|evil|../../../../../0123456789abcd|4")]
    [InlineData("/core/2/ABFiles.txt", "<html>")]
    [InlineData("", """{"CoreResVersion":2,"CoreResURL":"//example.org/"}""")]
    [InlineData("", "[]")]
    public void What_is_not_as_it_should_be_is_not_used(string path, string content)
    {
        Server.Files[path == "" ? Info : path] = Encoding.UTF8.GetBytes(content);

        Fetch();
        Start();

        Assert.Equal("old", Note);
        Assert.Empty(Directory.Exists(GamePath.PatchAseetsPath) ? Directory.GetFiles(GamePath.PatchAseetsPath) : []);
    }

    [Fact]
    public void Damaged_files_are_left_alone_and_fetched_again()
    {
        Fetch();
        var file = Assert.Single(Directory.GetFiles(GamePath.PatchAseetsPath));
        File.WriteAllText(file, "damaged");
        Start();
        Assert.Equal("old", Note);

        Fetch();
        Start();
        Assert.Equal("new", Note);
    }

    [Fact]
    public void The_game_does_without_what_it_cannot_start_with_until_there_is_something_newer()
    {
        Fetch();
        Start();
        PatchManager.Accept();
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

        Publish(3, news);
        Fetch();
        Start();
        Assert.Equal("new", Note);
    }

    void Fetch()
    {
        var work = PatchManager.Fetch();
        while (!work.IsCompleted)
            Frames(1);
    }

    void Start()
    {
        Startup.Prepare(Startup.FirstScene);
        Frames(2);
    }

    static string Line(byte[] content, int version) => $"{Patched}|{Patched}|{MD5Utils.MD5ByteFile(content)}|{content.Length}|{version}";

    static byte[] Bytes(string text)
    {
        using var file = new MemoryStream();
        BundleFile.Write(file, Patched, [("text", "Note", Encoding.UTF8.GetBytes(text))]);
        return file.ToArray();
    }

    void Publish(int version, byte[] content)
    {
        Server.Files[Info] = Encoding.UTF8.GetBytes($$"""{"CoreResVersion":{{version}},"CoreResURL":"core/"}""");
        Server.Files[$"/core/{version}/ABFiles.txt"] = Encoding.UTF8.GetBytes($"{version}|content|\n{Line(content, version)}");
        Server.Files[$"/core/{version}/{Patched}"] = content;
    }
}
