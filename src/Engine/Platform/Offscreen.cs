using SkiaSharp;

namespace Zoqa.Engine;

/// <summary>
/// Runs the game without a window, for tests and scripts. The caller runs each frame, and can take screenshots.
/// </summary>
public sealed class Offscreen : IDisposable
{
    readonly SKSurface surface;
    readonly Func<DateTime>? calendarBefore = Platform.Calendar;
    AudioRecording? recording;

    public Offscreen(int width, int height)
    {
        var area = new Letterbox(width, height).Area;
        surface = SKSurface.Create(new SKImageInfo(area.Width, area.Height));
        MainThread.Claim();
        Screen.Resize(area.Width, area.Height);
        var start = Platform.UtcNow;
        Platform.Calendar = () => start.AddSeconds(Time.RealNow);
    }

    /// <summary>Runs one frame immediately. For the game, a sixtieth of a second passes.</summary>
    public void Frame()
    {
        MainThread.Enter();
        var world = World.Current;
        world.Step(Time.SecondsPerFrame);
        world.EndFrame();
        recording?.Write(Time.SecondsPerFrame);
    }

    /// <summary>
    /// Records all sound into a WAV file from now on. A text file beside it lists when each sound began and ended.
    /// </summary>
    public void Record(string file) => recording = Audio.Record(file);

    /// <summary>Takes a screenshot. The caller disposes of it.</summary>
    public SKImage TakeScreenshot()
    {
        surface.Canvas.Clear(SKColors.Black);
        World.Current.Draw(surface.Canvas, Screen.Width, Screen.Height);
        return surface.Snapshot();
    }

    /// <summary>Draws what has changed since the last frame, as a window does.</summary>
    public void Draw() => World.Current.DrawChanges(surface.Canvas, Screen.Width, Screen.Height);

    /// <summary>Saves a screenshot as a PNG file.</summary>
    public void Save(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var picture = TakeScreenshot();
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        png.SaveTo(file);
    }

    /// <summary>Ends the game as closing its window would, so that everything is saved.</summary>
    public void Dispose()
    {
        Platform.Quitting.Raise();
        Prefs.Save();
        Audio.Disconnect();
        Platform.Calendar = calendarBefore;
        surface.Dispose();
    }
}
