using SkiaSharp;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.Assets;

public sealed class AtlasExtensionTests : AssetTest
{
    readonly Image image = GameObject.Rect("Icon").AddComponent<Image>();

    [Fact]
    public void A_picture_shows_what_it_was_last_asked_for_however_long_atlases_take()
    {
        Atlas("Fruits", "plum");
        Atlas("Teas", "oolong");
        Begin();
        var answers = new List<string?>();

        image.SetSpriteNew("plum", "Fruits", true, Answer);
        Frames(6);
        image.SetSpriteNew("oolong", "Teas", false, Answer);
        image.SetSpriteNew("PLUM", "fruits", false, Answer);
        Frames(6);

        Assert.Equal(["plum", "plum", "plum"], answers);
        Assert.Equal(8, image.RectTransform.Size.X);

        void Answer() => answers.Add(image.Sprite?.Name);
    }

    [Fact]
    public void A_picture_can_be_there_in_the_same_frame_whatever_is_still_loading()
    {
        Atlas("Fruits", "plum");
        Atlas("Teas", "oolong");
        Begin();

        image.SetSpriteNew("plum", "Fruits");
        image.SetSpriteNow("oolong", "Teas", autoSetSize: true);
        Assert.Equal(("oolong", 8), (image.Sprite?.Name, image.RectTransform.Size.X));
        Frames(6);
        Assert.Equal("oolong", image.Sprite?.Name);
    }

    [Fact]
    public void What_code_shows_or_hides_itself_stays_so_whatever_is_still_loading()
    {
        Atlas("Fruits", "plum");
        Begin();
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        using var own = surface.Snapshot();

        image.SetSpriteNew("plum", "Fruits");
        (image.Sprite, image.Enabled) = (new Sprite(new Texture("own", own)) { Name = "own" }, false);
        Frames(6);
        Assert.Equal(("own", false), (image.Sprite.Name, image.Enabled));
    }

    [Fact]
    public void A_missing_atlas_changes_nothing_and_nobody_is_called()
    {
        Begin();
        var answers = 0;

        image.SetSpriteNew("plum", "Gone", false, () => answers++);
        Frames(6);

        Assert.Equal((0, null), (answers, image.Sprite));
        Assert.Single(Errors);
    }

    [Fact]
    public void Nobody_misses_an_atlas_that_was_still_to_be_read_when_its_bundle_was_closed()
    {
        Atlas("Fruits", "plum");
        var bundle = BundleStore.Content.Open(AssetPath.Bundle(AssetPath.Atlas("Fruits")))!;

        var reading = bundle.LoadAsync<SpriteAtlas>("Fruits");
        bundle.Unload(withObjects: false);
        Frames(2);

        Assert.True(reading.IsCompletedSuccessfully);
        Assert.Empty(Errors);
    }

    void Atlas(string name, string sprite)
    {
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        using var picture = surface.Snapshot();
        using var png = picture.Encode();
        var page = new Texture("page", picture);
        Bundle(AssetPath.Atlas(name), [],
            ("spriteatlas", name, SpriteAtlasReader.Write([new Sprite(page) { Name = sprite }], new Dictionary<string, string>())),
            ("texture", "page", TextureReader.Write(8, 8, 1, png.Span)));
    }
}
