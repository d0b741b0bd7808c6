/*
 * Checks that a missing or unreadable asset of any listed kind leads to one log message and
 * something visible in its place. Kinds pairs each entry of the table of uses with "missing" and
 * "broken". The test writes a broken bundle if needed, runs the use, lets the world run for a
 * while and then examines the log and a pixel.
 */
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;
using Zoqa.Engine.Tests.Drawing;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.Assets;

/// <summary>Uses one missing and one broken asset of each kind.</summary>
public sealed class PlaceholderTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("zoqa-missing-");
    readonly Picture picture = new();
    readonly List<string> log = [];

    public PlaceholderTests() => Log.Written += Note;

    public void Dispose()
    {
        Log.Written -= Note;
        picture.Dispose();
        folder.Delete(true);
    }

    /// <summary>
    /// Each entry loads the asset "thing" and puts it to use. The first word of a key is the kind
    /// that WriteBroken writes, so "template on a canvas" shares its broken file with "template".
    /// </summary>
    static readonly Dictionary<string, Action<BundleStore>> uses = new()
    {
        ["texture"] = store => OnCanvas<RawImage>().Texture = store.Load<Texture>("thing"),
        ["sprite"] = store => Picture.Add(store.Load<Sprite>("thing")),
        ["spriteatlas"] = store => Picture.Add(store.Sprite("thing/pearl")),
        ["template"] = store => store.Load<Template>("thing").Instantiate(),
        ["template on a canvas"] = store => store.Load<Template>("thing").Instantiate(OnCanvas<Image>().Transform),
        ["particle"] = store => new GameObject("stars").AddComponent<ParticleSystem>().Effect = store.Load<ParticleEffect>("thing"),
        ["font"] = store =>
        {
            Fonts.Define("thing", [store.Load<Font>("thing")]);
            var text = new GameObject("text").AddComponent<TextRenderer>();
            (text.Font, text.FontSize, text.Value) = ("thing", 300, "o");
        },
        ["clip"] = store =>
        {
            var animation = Picture.Add(Picture.Plain(SKColors.Red)).GameObject.AddComponent<Animation>();
            animation.Clips = [store.Load<AnimationClip>("thing")];
            animation.Play("thing");
        },
        ["audio"] = store => Audio.PlayOnce(store.Load<AudioClip>("thing")),
        ["text"] = store => Assert.Equal("", store.Load<TextAsset>("thing").Text),
    };

    public static IEnumerable<object[]> Kinds =>
        uses.Keys.SelectMany(static _ => (bool[])[false, true], static (kind, isBroken) => (object[])[kind, isBroken]);

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Missing_and_broken_assets_are_logged_and_get_a_visible_placeholder(string kind, bool isBroken)
    {
        var store = new BundleStore(folder.FullName);
        // Otherwise the folder stays empty, which is the missing case.
        if (isBroken)
            WriteBroken(kind.Split(' ')[0]);

        uses[kind](store);
        // Half a second at 60 frames, which gives particles and animations time to show. A message
        // repeated in each frame would be noticed below.
        for (var i = 0; i < 30; i++)
        {
            picture.World.Step(1 / 60.0);
            picture.World.EndFrame();
        }

        Assert.Contains("thing", Assert.Single(log));
        // Sounds and texts leave nothing to see.
        if (kind is not ("audio" or "text"))
            Assert.NotEqual(0, picture[0.2f, 0.2f].Alpha);
    }

    /// <summary>Writes an asset that cannot be read.</summary>
    void WriteBroken(string kind)
    {
        var name = AssetPath.Bundle(kind == "spriteatlas" ? AssetPath.Atlas("thing") : "thing");
        var path = Path.Combine(folder.FullName, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = File.Create(path);
        // Plain text has no form that "<x" could break, so its entry gets an unknown type instead.
        BundleFile.Write(file, name, [(kind == "text" ? "unknown" : kind, "thing", "<x"u8.ToArray())]);
    }

    static T OnCanvas<T>() where T : Graphic, new()
    {
        var canvas = GameObject.Rect("Canvas");
        canvas.AddComponent<CanvasScaler>();
        canvas.AddComponent<Canvas>();
        var graphic = GameObject.Rect("graphic", canvas.Transform).AddComponent<T>();
        // An Image serves only as the parent of a template. It is clear, so that the pixel can get
        // its colour only from the placeholder.
        graphic.Color = graphic is Image ? Color.Clear : Color.White;
        return graphic;
    }

    /// <summary>
    /// Keeps messages of all levels, so an extra warning fails the test too.
    /// </summary>
    void Note(LogLevel level, string message) => log.Add(message);
}
