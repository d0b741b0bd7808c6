/*
 * Checks pictures and effects that load over several frames while the widget showing them is given
 * something else. The pictures are tiny bundles made by Picture, and the rows for brands and
 * drinks are added to the shared tables under negative keys and removed at the end.
 */
using SkiaSharp;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace Zoqa.Tests.Album;

public sealed class DrinkPictureTests : WidgetTest
{
    [Fact]
    public void Showing_a_loaded_drink_cancels_a_loading_one()
    {
        Picture("MilkTeaRes/plum");
        Picture("MilkTeaRes/oolong");
        StartFramework();
        var image = GameObject.Rect("Icon").AddComponent<Image>();
        foreach (var drink in (string[])["plum", "oolong", "plum"])
        {
            image.SetMilkTeaSprite(drink, sprite => image.Sprite = sprite);
            // Waits only for the first plum. Oolong is still loading when plum is asked for again,
            // and the frames after the loop give it the chance to arrive late.
            if (image.Sprite == null)
                RunFrames(6);
        }
        RunFrames(6);
        Assert.Equal("plum", image.Sprite?.Name);
    }

    [Fact]
    public void Brand_shows_its_effect_or_its_drink()
    {
        AddTemplate("effect/ui/panda", """<object name="panda"/>""");
        StartFramework();
        var role = Make("""<rect><DanceRoleMono rawImage="drink"/><image name="drink" active="false"/></rect>""").GetComponent<DanceRoleMono>()!;
        var (brands, drinks) = (ConfigMgr.Instance.dicBrands, ConfigMgr.Instance.dicMilkTea);
        (brands[-1], brands[-2]) = (new() { loadInfoParam = ["panda", "dance"] }, new() { brandIndex = -1 });
        drinks[-1] = new() { imgName = "cup" };

        role.SetData(-1);
        // Recycled before the effect has loaded, so it must not appear: the only child is the
        // picture.
        role.Recycle();
        RunFrames(3);
        Assert.Equal(1, role.Transform.ChildCount);
        role.SetData(-1);
        RunFrames(3);
        Assert.Equal("panda", role.Transform.GetChild(1).Name);
        // This brand has no effect and points to drink -1, so the panda goes and the cup is shown.
        role.SetData(-2);
        Assert.Equal((1, true, "cup"), (role.Transform.ChildCount, role.rawImage!.GameObject.ActiveSelf, role.rawImage.Sprite!.Name));

        brands.Remove(-1);
        brands.Remove(-2);
        drinks.Remove(-1);
    }

    void Picture(string path)
    {
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        using var picture = surface.Snapshot();
        using var png = picture.Encode();
        AddBundle(AssetPath.Picture(path), [], ("texture", AssetPath.Name(path), TextureReader.Write(8, 8, 1, png.Span)));
    }
}
