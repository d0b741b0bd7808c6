/*
 * Draws the shared scenes through MonoGame's game loop, one frame for each call of RunOneFrame.
 * MeasureAll hands its input to Draw through the fields scene and frame, which it sets beforehand.
 * The first frame runs outside the measurement, because it also creates the graphics device and
 * runs LoadContent, which prepares the font and textures that Draw needs.
 */
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Texture = Zoqa.Engine.Assets.Texture;

namespace Zoqa.Bench;

/// <summary>Measures the same scenes with nothing but MonoGame's sprite batch.</summary>
sealed class MonoGameSide : Game
{
    /// <summary>
    /// Pixels per layout unit: 960 / 1920 = 0.5, so a label of size 36 is baked at 18 pixels.
    /// </summary>
    const float Scale = Scene.Height / 1920f;

    readonly Dictionary<Texture, Texture2D> textures = [];
    SpriteBatch batch = null!;
    SpriteFont font = null!;
    Scene scene = Scene.All[0];
    int frame;

    MonoGameSide()
    {
        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = Scene.Width,
            PreferredBackBufferHeight = Scene.Height,
            SynchronizeWithVerticalRetrace = false,
        };
        // With a fixed time step, the loop would wait for its next tick, and the wait would be
        // measured too.
        IsFixedTimeStep = false;
    }

    public static void MeasureAll()
    {
        using var game = new MonoGameSide();
        game.RunOneFrame();
        foreach (var scene in Scene.All)
        {
            game.scene = scene;
            Measure.Of(frame =>
            {
                game.frame = frame;
                game.RunOneFrame();
                Gl.Finish();
            }).Report(scene.Name);
        }
    }

    protected override void LoadContent()
    {
        batch = new(GraphicsDevice);
        font = BakedFont.Make(BundleStore.Content.Load<Font>("Font/Fredoka-SemiBold").Typeface, Label.Size * Scale, Upload);
        foreach (var picture in Scene.All.SelectMany(static scene => scene.Pictures))
            if (!textures.ContainsKey(picture.Sprite.Texture))
                textures.Add(picture.Sprite.Texture, Upload(picture.Sprite.Texture.Image));
    }

    protected override void Draw(GameTime time)
    {
        GraphicsDevice.Clear(Color.White);
        batch.Begin();
        for (var i = 0; i < scene.Pictures.Count; i++)
        {
            var picture = scene.Pictures[i];
            var (place, turn) = i < scene.Moving ? (picture.PlaceAt(frame), picture.TurnAt(frame)) : (picture.Place, picture.Turn);
            var source = picture.Source;
            // The angle is negated because y points down on the screen. The origin is the middle
            // of the source, so the picture turns around its centre.
            batch.Draw(textures[picture.Sprite.Texture], OnScreen(place), new Rectangle(source.Left, source.Top, source.Width, source.Height),
                Color.White, -MathHelper.ToRadians(turn), new(source.Width / 2f, source.Height / 2f), picture.Scale * Scale, SpriteEffects.None, 0);
        }
        foreach (var label in scene.Labels)
            batch.DrawString(font, label.Text, OnScreen(label.Place) - font.MeasureString(label.Text) / 2, Color.White);
        batch.End();
    }

    /// <summary>
    /// Moves the origin from the middle to the top left corner and flips y: (-393, -810) becomes
    /// (270 - 196.5, 480 + 405) = (73.5, 885).
    /// </summary>
    static Vector2 OnScreen(System.Numerics.Vector2 place) =>
        new(Scene.Width / 2 + place.X * Scale, Scene.Height / 2 - place.Y * Scale);

    Texture2D Upload(SKImage image)
    {
        // The sprite batch blends premultiplied colours by default. With four bytes per pixel,
        // each pixel becomes one uint below.
        using var pixels = new SKBitmap(new SKImageInfo(image.Width, image.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        image.ReadPixels(pixels.Info, pixels.GetPixels());
        var texture = new Texture2D(GraphicsDevice, image.Width, image.Height);
        texture.SetData(MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()).ToArray());
        return texture;
    }
}
