/*
 * Checks how sprites from atlas bundles reach an Image when loads overlap, fail or are overtaken
 * by other code. Atlas writes the bundles a test needs, before the framework starts. SetSpriteNew
 * finishes over later frames and SetSpriteNow within the call, so tests issue requests, run frames
 * and then see which sprite has stayed.
 */
using SkiaSharp;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace Zoqa.Framework.Tests.Assets;

public sealed class AtlasExtensionTests : AssetTest
{
    readonly Image image = GameObject.Rect("Icon").AddComponent<Image>();

    [Fact]
    public void Image_shows_the_sprite_that_was_requested_last()
    {
        Atlas("Fruits", "plum");
        Atlas("Teas", "oolong");
        StartFramework();
        var answers = new List<string?>();

        image.SetSpriteNew("plum", "Fruits", true, Answer);
        RunFrames(6);
        image.SetSpriteNew("oolong", "Teas", false, Answer);
        // Overtakes the request for oolong before a frame has run, and finds the sprite despite
        // the different case. Both callbacks still run, but each sees plum on the image.
        image.SetSpriteNew("PLUM", "fruits", false, Answer);
        RunFrames(6);

        Assert.Equal(["plum", "plum", "plum"], answers);
        // Only the first request asked for the sprite's size, 8 by 8; the later ones leave it
        // alone.
        Assert.Equal(8, image.RectTransform.Size.X);

        void Answer() => answers.Add(image.Sprite?.Name);
    }

    [Fact]
    public void SetSpriteNow_shows_the_sprite_in_the_same_frame()
    {
        Atlas("Fruits", "plum");
        Atlas("Teas", "oolong");
        StartFramework();

        image.SetSpriteNew("plum", "Fruits");
        // The pending load of plum must not replace this sprite when it finishes during the frames
        // below.
        image.SetSpriteNow("oolong", "Teas", autoSetSize: true);
        Assert.Equal(("oolong", 8), (image.Sprite?.Name, image.RectTransform.Size.X));
        RunFrames(6);
        Assert.Equal("oolong", image.Sprite?.Name);
    }

    [Fact]
    public void Loaded_sprite_does_not_replace_one_set_by_code()
    {
        Atlas("Fruits", "plum");
        StartFramework();
        // Both Skia objects live until the end of the test, because the sprite draws from the
        // snapshot.
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        using var own = surface.Snapshot();

        image.SetSpriteNew("plum", "Fruits");
        (image.Sprite, image.Enabled) = (new Sprite(new Texture("own", own)) { Name = "own" }, false);
        RunFrames(6);
        Assert.Equal(("own", false), (image.Sprite.Name, image.Enabled));
    }

    [Fact]
    public void Missing_atlas_is_logged_without_a_callback()
    {
        StartFramework();
        var answers = 0;

        image.SetSpriteNew("plum", "Gone", false, () => answers++);
        RunFrames(6);

        // A missing atlas leaves the image without a sprite and logs one error; a caller cannot
        // count on the callback to learn of the failure.
        Assert.Equal((0, null), (answers, image.Sprite));
        Assert.Single(Errors);
    }

    [Fact]
    public void Closing_a_bundle_while_its_atlas_loads_is_no_error()
    {
        Atlas("Fruits", "plum");
        var bundle = BundleStore.Content.Open(AssetPath.Bundle(AssetPath.Atlas("Fruits")))!;

        var reading = bundle.LoadAsync<SpriteAtlas>("Fruits");
        // Unloads while the read is under way. The task must still complete normally, neither
        // faulted nor cancelled, so that whoever awaits it sees no exception.
        bundle.Unload(withObjects: false);
        RunFrames(2);

        Assert.True(reading.IsCompletedSuccessfully);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Writes a bundle with an atlas of one 8 by 8 sprite, together with the page texture it refers
    /// to. The atlas finds its page by name, so the texture entry has to be called "page" too.
    /// </summary>
    void Atlas(string name, string sprite)
    {
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        using var picture = surface.Snapshot();
        using var png = picture.Encode();
        var page = new Texture("page", picture);
        AddBundle(AssetPath.Atlas(name), [],
            ("spriteatlas", name, SpriteAtlasReader.Write([new Sprite(page) { Name = sprite }], new Dictionary<string, string>())),
            ("texture", "page", TextureReader.Write(8, 8, 1, png.Span)));
    }
}
