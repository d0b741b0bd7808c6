/*
 * Runs the real importers on a small project in a temporary folder and checks the bundles, the
 * reported problems and the release package. xUnit makes a new instance for each test, so the
 * constructor first writes a project that builds without problems. A test then changes sources
 * with Write or File.Delete, calls Build, and looks at Problems or opens the output with a new
 * BundleStore. Each Build call creates a new ContentBuild over the same output folder, so a second
 * call in a test meets the results of the first.
 */
using System.Numerics;
using GameFrame;
using SkiaSharp;
using Zoqa.Content.Importers;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace Zoqa.Content.Tests;

public sealed class ContentBuildTests : IDisposable
{
    /// <summary>
    /// Holds the sources in "content", the bundles in "out" and, beside them, the packages and node
    /// modules that some tests add.
    /// </summary>
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("zoqa-content-");

    /// <summary>
    /// The sources depend on each other: the table needs the text "coast", the menu atlas needs
    /// ui/dot, and the template needs menu/point and the gold look. Changing one here can cause
    /// problems in tests that expect none.
    /// </summary>
    public ContentBuildTests()
    {
        // The red square fills only x 10 to 20 and y 5 to 15 of the 40 by 20 view, so a test can
        // see whether the empty margin is kept in place.
        Write("art/ui/dot.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 20"><path d="M10 5H20V15H10Z" fill="#FF0000"/></svg>""");
        Write("art/ui/bar.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 20"><path d="M2 2H58V18H2Z" fill="#0000FF"/></svg>""");
        // The pattern "b*" fits bar but not dot. Two border numbers stand for left and right, then
        // top and bottom: [8, 0] is loaded as (8, 0, 8, 0).
        Write("art/ui/atlas.json", """{ "borders": { "b*": [8, 0] }, "pivots": { "dot": [0.5, 0] }, "scales": { "dot": 2 } }""");
        Write("art/menu/atlas.json", """{ "names": { "point": "ui/dot" } }""");
        Write("textures/Bg/sky.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 30 10"></svg>""");
        Write("tables/AreaConfig.json", "{\"Datas\": [\n  {\"id\": 1, \"areaName\": \"coast\"}\n]}");
        Write("lang/en.json", """{ "coast": "Coast" }""");
        Write("lang/zh_cn.json", """{ "coast": "海岸" }""");
        Write("templates/ui/Menu.xml", "<object>\n  <image sprite=\"menu/point\" look=\"words/gold\"/>\n</object>");
        Write("looks/words/gold.look", "gradient #FFF9C2 #FFC21F\n");
        Write("sounds/sounds.json", """[{"id": 7, "name": "tap", "kind": "once", "files": ["a.ogg", "b.ogg"], "seconds": 0.1, "volume": 0.5}]""");
        // A letter is enough in place of sound, because the takes are only counted and not played.
        Write("sounds/a.ogg", "A");
        Write("sounds/b.ogg", "B");
    }

    string Output => Path.Combine(folder.FullName, "out");

    public void Dispose() => folder.Delete(true);

    [Fact]
    public void Views_are_also_built_without_their_landmark()
    {
        // The red landmark covers the blue ground completely. The middle pixel is therefore red in
        // town.png, and can be blue in town-bare.png only if the group was left out.
        Write("textures/Bg/town.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 10">
              <path d="M0 0H20V10H0Z" fill="#0000FF"/><g class="landmark"><path d="M0 0H20V10H0Z" fill="#FF0000"/></g>
            </svg>
            """);
        Assert.Empty(Build().Problems.Lines());
        var store = new BundleStore(Output);
        Assert.Equal([SKColors.Red, SKColors.Blue], new[] { "town", "town-bare" }.Select(name =>
        {
            using var pixels = store.Load<Texture>($"Textures/Bg/{name}.png").Image.PeekPixels();
            return pixels.GetPixelColor(10, 5);
        }));
    }

    [Fact]
    public void Built_content_can_be_loaded()
    {
        var build = Build();
        Assert.Empty(build.Problems.Lines());

        var store = new BundleStore(Output);
        var dot = store.Sprite("menu/point");
        // The sprite carries the name it was asked for, "point", but has the size and pivot of
        // ui/dot. The scale of 2 does not change its size.
        Assert.Equal(("point", new Vector2(40, 20), new Vector2(0.5f, 0)), (dot.Name, dot.Size, dot.Pivot));
        using (var surface = SKSurface.Create(new SKImageInfo(40, 20)))
        {
            var place = dot.Place(new(0, 0, 40, 20));
            // Place counts upwards from the bottom and Skia downwards from the top, hence 20 minus
            // the upper edge.
            var target = SKRect.Create(place.X, 20 - place.Top, place.Width, place.Height);
            surface.Canvas.DrawImage(dot.Texture.Image, dot.Source, target, Texture.Sampling);
            using var seen = surface.Snapshot();
            using var pixels = seen.PeekPixels();
            // The first two points lie inside the square near opposite corners; the others lie to
            // its left (x 7) and below it (y 17).
            Assert.Equal(
                [SKColors.Red, SKColors.Red, SKColors.Empty, SKColors.Empty],
                [pixels.GetPixelColor(11, 6), pixels.GetPixelColor(18, 13), pixels.GetPixelColor(7, 10), pixels.GetPixelColor(15, 17)]);
        }
        Assert.Equal(new Border(8, 0, 8, 0), store.Sprite("ui/bar").Border);
        Assert.Equal(30, store.Load<Texture>("Textures/Bg/sky.png").Width);
        // The language files are merged into one table with a row for each key and a column for
        // each language.
        Assert.Equal("""{"Datas":[{"id":"coast","en":"Coast","zh_cn":"海岸"}]}""", store.Load<TextAsset>("Data/Config", "LanguageConfig").Text);
        // The path is made from the kind "once" and the name "tap", not from the names of the two
        // files, which become the takes of one clip.
        var clip = store.Load<AudioClip>("Audio/Once/tap.ogg");
        Assert.Equal((7, 0.5f, 2), (clip.Id, clip.Volume, clip.Takes.Count));
        Assert.IsType<GradientLook>(store.Load<Look>("Materials/Words/Gold.mat"));
        // The template names only the menu atlas and the look. The ui atlas must be listed as
        // well, because menu/point is borrowed from it. The order is compared too.
        Assert.Equal(
            ["uiatlas/menu.spriteatlas.bundle", "uiatlas/ui.spriteatlas.bundle", "materials/words/gold.mat.bundle"],
            store.Manifest.AllDependenciesOf("ui/menu.prefab.bundle"));
    }

    [Fact]
    public void Release_lacks_assets_excluded_for_its_platform()
    {
        // One entry ends in a slash and stands for a whole folder, the other names a single asset.
        Write("RemoveABRecordAsset.json", """[{"releasePlatform": "RPWebGL", "assetPath": ["Textures/", "UI/Menu.prefab"]}]""");
        var build = Build();

        // Writes the package of one platform into a folder of its own and lists its files. Single
        // fails unless the package consists of exactly one directory there.
        List<string> Files(EReleasePlatform platform)
        {
            var release = Path.Combine(folder.FullName, $"{platform}");
            Directory.CreateDirectory(release);
            build.WritePackage(release, new JQZEncryption(), platform);
            return [.. Directory.EnumerateFiles(Directory.GetDirectories(release).Single()).Select(file => Path.GetFileName(file))];
        }

        // What remains are the files that only the Android package has. In a package the slashes
        // of bundle names become underscores. Sorting is needed because the file system promises
        // no order.
        Assert.Equal(
            ["textures_bg_sky.png.bundle", "ui_menu.prefab.bundle"],
            Files(EReleasePlatform.RPAndroid).Except(Files(EReleasePlatform.RPWebGL)).Order());
    }

    [Fact]
    public void Only_changed_bundles_are_rebuilt()
    {
        var first = Build();
        // The output folder is still empty, so all bundles have to be made; the next build finds
        // nothing to do.
        Assert.Equal(first.Total, first.Made);
        Assert.Equal(0, Build().Made);

        Write("textures/Bg/sky.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 50 10"></svg>""");
        // No other bundle contains the sky, so exactly one is made again.
        Assert.Equal(1, Build().Made);
        Assert.Equal(50, new BundleStore(Output).Load<Texture>("Textures/Bg/sky.png").Width);

        // The pattern fits no file yet. The atlas is built once in this state, so that the next
        // build has to notice a new picture although atlas.json itself is unchanged.
        Write("art/menu/atlas.json", """{ "names": { "point": "ui/dot" }, "borrow": ["ui/new-*"] }""");
        Build();
        Write("art/ui/new-dot.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"></svg>""");
        Build();
        Assert.Equal(new Vector2(9, 9), new BundleStore(Output).Sprite("menu/new-dot").Size);

        // Brings the output up to date and takes a new total, since the atlas and pictures have
        // changed since the first build.
        first = Build();
        File.Delete(PathOf("templates/ui/Menu.xml"));
        // The pattern "is var build" fits whatever Build returns; it only names the result so that
        // the second element, evaluated later, can read its total. A deleted template lowers the
        // total by one and causes no rebuilding, but its old bundle has to disappear.
        Assert.Equal((0, first.Total - 1), (Build() is var build ? build.Made : 0, build.Total));
        Assert.False(File.Exists(Path.Combine(Output, "ui/menu.prefab.bundle")));
    }

    [Fact]
    public void Errors_are_reported_with_file_and_line_until_fixed()
    {
        // Three numbers are neither one for all sides, a pair, nor one for each side.
        Write("art/menu/atlas.json", "{\n\"borders\": {\"box\": [8, 0, 8]}}");
        Write("art/ui/dot.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 40 20\">\n<path d=\"M1 1\">\n</svg>");
        Write("kits/drinks.json", """
            {"cups": {"standard": "M0 0"}, "drinks": {
              "cocoa": {"cup": "mug", "picture": [{"part": "ingredient/straw"}]}}}
            """);
        Write("tables/AreaConfig.json", "{\"Datas\": [\n  {\"id\": 1, \"areaName\": \"coats\"}\n]}");
        Write("lang/zh_cn.json", "{\n  \"coast\": \n}");
        Write("templates/ui/Menu.xml", "<object>\n  <image sprite=\"menu/pint\"/>\n</object>");
        // Shop is correct in itself and only includes the faulty menu. No line is expected for it,
        // so a fault is reported where it is and not again by those who include it.
        Write("templates/ui/Shop.xml", """<object><include template="ui/menu"/></object>""");
        // A template that includes itself must end in a problem and not in endless recursion.
        Write("templates/ui/Snake.xml", "<rect>\n\n  <include template=\"ui/snake\"/>\n</rect>");
        Write("looks/words/gold.look", "golden");
        File.Delete(PathOf("sounds/b.ogg"));

        // The second round changes no source: the same problems must come back, so a failed source
        // may not count as up to date. Collection wants exactly these lines in this order, by file
        // and line and then by text, which is why "no art" precedes "no cup".
        for (var i = 0; i < 2; i++)
            Assert.Collection(Build().Problems.Lines(),
                line => Assert.StartsWith("art/menu/atlas.json:2: the border of 'box' needs 1, 2 or 4 numbers", line),
                line => Assert.StartsWith("art/ui/dot.svg:3: ", line),
                line => Assert.StartsWith("kits/drinks.json:2: there is no art/ingredient/straw.svg", line),
                line => Assert.StartsWith("kits/drinks.json:2: there is no cup 'mug'", line),
                line => Assert.StartsWith("lang/zh_cn.json:3: ", line),
                line => Assert.StartsWith("looks/words/gold.look:1: 'golden' is no look", line),
                line => Assert.StartsWith("sounds/sounds.json:1: ", line),
                line => Assert.StartsWith("tables/AreaConfig.json:2: there is no text 'coats'", line),
                line => Assert.StartsWith("templates/ui/Menu.xml:2: there is no sprite 'menu/pint'", line),
                line => Assert.StartsWith("templates/ui/Snake.xml:3: ", line));
    }

    [Fact]
    public void Unknown_object_names_in_templates_are_reported()
    {
        // The second part has no path and yields no problem on an object without children; only
        // "head" is missing.
        Write("clips/nod.xml", """<clip><part path="head" tilt="0: 0; 1: 9"/><part move="0: 0 0"/></clip>""");
        // The list leaves it to the including template to supply "bar", so it can be judged only
        // together with that template.
        Write("templates/list.xml", "<rect>\n<ScrollRect content=\"content\" verticalScrollbar=\"bar\"/><rect name=\"content\"/></rect>");
        // Here "bar" has a Scrollbar, so no problem may be reported for this use of the same list.
        Write("templates/ui/Good.xml", """<rect><include template="list"/><image name="bar"><Scrollbar/></image></rect>""");
        // In this template "bar" exists but lacks the Scrollbar. The states do find it, although
        // it is a sibling and not a child, and miss only "gift"; the minus is not part of the
        // name.
        Write("templates/ui/Menu.xml", """
            <rect>
              <include template="list"/><image name="bar"/>
              <rect><StateComponent states="on: bar -gift"/></rect>
              <rect name="cat"><Animation clips="nod"/></rect>
            </rect>
            """);

        Assert.Collection(Build().Problems.Lines(),
            line => Assert.Equal(
                "templates/list.xml:2: verticalScrollbar: there is no Scrollbar 'bar' in templates/ui/Menu.xml", line, ignoreCase: true),
            line => Assert.Equal("templates/ui/Menu.xml:3: the states of 'rect' find no 'gift'", line),
            line => Assert.Equal("templates/ui/Menu.xml:4: the clip 'nod' finds no 'head' below 'cat'", line));
    }

    [Fact]
    public void Wrong_types_and_missing_rows_in_tables_are_reported()
    {
        // "2" is a string and 1.0 has a decimal point, so neither passes as a whole number. In the
        // third row 8 is missing from MilkTeaConfig, whereas 0 yields no line.
        Write("tables/CityConfig.json", """
            {"Datas": [
              {"id": 1, "cityLevel": "2", "milkTeaId": [7]},
              {"id": 2, "cityLevel": 1.0, "milkTeaId": 7},
              {"id": 3, "cityLevel": 3, "milkTeaId": [7, 8, 0], "areaNumber": 1}
            ]}
            """);
        Write("tables/MilkTeaConfig.json", """{"Datas": [{"id": 7}, {"id": 7}]}""");
        // Of these rewards only "0_5" leads to a problem, about row 5; "1_4" and "1_9" yield none.
        Write("tables/ChristmasLevelConfig.json", """{"Datas": [{"id": 1, "passReward": ["0_5/1_4", "1_9"]}]}""");
        Write("tables/ChristmasMilkTeaConfig.json", """{"Datas": [{"id": 4, "levelID": 1}]}""");
        Write("tables/GameItemConfig.json", """{"Datas": [{"id": 5, "typ1": 2, "paramInt": 1}]}""");
        // This table is a single object without "Datas". The wrong "2" deep inside is reported
        // under the name of the outer column.
        Write("tables/SettingConfig.json", """{"StorePageData": [{"datas": [1, "2"]}], "JumpWeiboItemID": 5, "fadeTime": 1}""");
        Write("tables/VideoBtnConfig.json", """{"Datas": [{"id": 1, "showType": "2"}]}""");

        Assert.Collection(Build().Problems.Lines(),
            line => Assert.Equal("tables/ChristmasLevelConfig.json:1: there is no row 'ChristmasMilkTeaConfig/5'", line),
            line => Assert.Equal("tables/CityConfig.json:2: 'cityLevel' should be a whole number", line),
            line => Assert.Equal("tables/CityConfig.json:3: 'cityLevel' should be a whole number", line),
            line => Assert.Equal("tables/CityConfig.json:3: 'milkTeaId' should be a list", line),
            line => Assert.Equal("tables/CityConfig.json:4: there is no row 'MilkTeaConfig/8'", line),
            line => Assert.Equal("tables/GameItemConfig.json:1: GameItemConfig has no column 'typ1'", line),
            line => Assert.Equal("tables/MilkTeaConfig.json:1: there is a row '7' already", line),
            line => Assert.Equal("tables/SettingConfig.json:1: 'StorePageData' should be a whole number", line),
            line => Assert.Equal("tables/SettingConfig.json:1: SettingConfig has no column 'fadeTime'", line),
            line => Assert.Equal("tables/VideoBtnConfig.json:1: 'showType' should be a whole number", line));
    }

    [Fact]
    public void Missing_texts_and_unknown_columns_are_reported()
    {
        Write("tables/AreaConfig.json", "{\"Datas\": [\n  {\"id\": 1, \"areaNam\": \"coast\"}\n]}");
        Write("tables/SettingConfig.json", "{\n  \"StorePageData\": [{\"datas\": [1]}],\n  \"putMaxNumber\": 15\n}");
        // The Chinese text lacks {1}, so the two languages show different values.
        Write("lang/en.json", "{\n  \"coast\": \"{0} of {1} coasts\",\n  \"cityname_1\": \"Port\"\n}");
        Write("lang/zh_cn.json", "{\n  \"coast\": \"{0}处海岸\"\n}");
        // "ja" is a language of the game and yields no line although it lacks "coast", whereas
        // zh_cn is reported for a missing text.
        foreach (var language in (string[])["ja", "de", "id"])
            Write($"lang/{language}.json", """{ "cityname_1": "P" }""");

        Assert.Collection(Build().Problems.Lines(),
            line => Assert.StartsWith("lang/de.json: the game has no language 'de'", line),
            line => Assert.Equal("lang/en.json:3: the city 'cityname_1' has no name for the map", line),
            line => Assert.StartsWith("lang/id.json: the game has no language 'id'", line),
            line => Assert.Equal("lang/zh_cn.json: there is no text 'cityname_1'", line),
            line => Assert.Equal("lang/zh_cn.json:2: the text 'coast' shows other values than in 'en'", line),
            line => Assert.Equal("tables/AreaConfig.json:2: AreaConfig has no column 'areaNam'", line),
            line => Assert.Equal("tables/SettingConfig.json:3: SettingConfig has no column 'putMaxNumber'", line));
    }

    [Fact]
    public void Fonts_can_be_reduced_to_the_letters_of_some_texts()
    {
        var package = Directory.CreateDirectory(Path.Combine(folder.FullName, "node_modules/signs")).FullName;
        // Borrows a font from the game's own content and stores it as if a package had been
        // installed, so the test needs no font file of its own.
        using (var whole = BundleStore.Content.Load<Font>("Font/Fredoka-Medium").Typeface.OpenStream())
        {
            var bytes = new byte[whole.Length];
            whole.Read(bytes, bytes.Length);
            File.WriteAllBytes(Path.Combine(package, "signs.ttf"), bytes);
        }
        Write("lang/en.json", """{ "coast": "Café" }""");
        Write("fonts/fonts.json", """{"Signs": {"package": "signs@1.0.0", "file": "signs.ttf", "letters": ["lang/en.json"]}}""");
        Assert.Empty(Build().Problems.Lines());

        using var font = new SKFont(new BundleStore(Output).Load<Font>("Font/Signs").Typeface);
        // The letters of "Café" come from the listed file. Digits, the dollar sign and the point
        // are kept although that text lacks them, and "ö" is dropped.
        Assert.Equal((true, true, false), (font.ContainsGlyphs("Café"), font.ContainsGlyphs("$5.20"), font.ContainsGlyphs("ö")));
    }

    /// <summary>
    /// Builds the present sources and also checks, for each test, that Run returns true exactly
    /// when there are no problems. Tests about errors can therefore use it too.
    /// </summary>
    ContentBuild Build()
    {
        // The font importer gets the folder above "content", where node_modules lies.
        var build = new ContentBuild(folder.FullName + "/content", Output,
        [
            new FontImporter(folder.FullName), new AtlasImporter(), new TextureImporter(), new TableImporter(),
            new SoundImporter(), new LookImporter(), new TemplateImporter(), new ClipImporter(),
        ]);
        Assert.Equal(build.Run(), build.Problems.Count == 0);
        return build;
    }

    string PathOf(string file) => Path.Combine(folder.FullName, "content", file);

    /// <summary>
    /// Replaces a file that exists already, which lets tests spoil the sources written by the
    /// constructor.
    /// </summary>
    void Write(string file, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(PathOf(file))!);
        File.WriteAllText(PathOf(file), text);
    }
}
