/*
 * Checks the title screen by itself: its loading bar, its button and the memory for its picture.
 * Instead of opening the whole game, each test creates just the title in its own world, so loading
 * ends exactly when the test calls FinishLoading. RunFor then moves the time on for the
 * animations.
 */
using SkiaSharp;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.Tests.Flow;

public sealed class LoadingScreenTests : GameRun
{
    readonly World world = new();

    /// <summary>Discards calls that other tests have left for the main thread.</summary>
    public LoadingScreenTests()
    {
        MainThread.Claim();
        // The game is not started here, so the test defines this layer itself.
        SortingLayers.Define("Top");
    }

    static float Filled => WXStartUI.instance!.Fill.FillAmount;

    static bool CanEnter => WXStartUI.instance!.Open.GameObject.ActiveInHierarchy;

    [Fact]
    public void Shop_can_be_opened_when_the_game_has_loaded()
    {
        BundleStore.Content.Load<Template>("zov/entergamecanvas.prefab").Instantiate(null);
        RunFor(3);
        var before = Filled;
        RunFor(0.5);
        // The bar still grows after three seconds but stays below its end, as nothing has reported
        // that loading is finished.
        Assert.InRange(Filled, before + 0.0001f, 0.97f);
        Assert.False(CanEnter);

        // Another attempt to log in restarts the bar.
        MsgDispatcher.SendMessage(GlobalEventType.WXStartUI_RefreshLoadShow, 1);
        RunFor(0.3);
        // The bar was further on before, so a low value shows that it began again.
        Assert.InRange(Filled, 0.01f, 0.5f);

        WXStartUI.instance!.FinishLoading();
        RunFor(2.5);
        Assert.True(CanEnter);
        WXStartUI.instance.Open.Click();
        RunFor(0.6);
        Assert.Null(WXStartUI.instance);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Opening_the_shop_loads_no_larger_textures()
    {
        BundleStore.Content.Load<Template>("zov/entergamecanvas.prefab").Instantiate(null);
        var shop = BundleStore.Content.Sprite("brand/title-shop").Texture;
        using var surface = SKSurface.Create(new SKImageInfo(Screen.Width, Screen.Height));
        WXStartUI.instance!.FinishLoading();
        RunFor(2.5);
        world.Draw(surface.Canvas, Screen.Width, Screen.Height);
        // The size is taken after a first drawing, so it includes what the title needs at rest.
        var before = shop.Bytes;
        WXStartUI.instance.Open.Click();
        // The title is still opening after 0.3 seconds, so this draws its picture in the middle of
        // the animation.
        RunFor(0.3);
        world.Draw(surface.Canvas, Screen.Width, Screen.Height);
        Assert.Equal(before, shop.Bytes);
    }

    void RunFor(double seconds)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end;)
        {
            world.Step(1 / 60.0);
            world.EndFrame();
        }
    }
}
