/*
 * Checks the street that is painted beside the game by reading the colour of one wall pixel.
 * GetWallColour does the main work: it runs frames, repaints when the street has changed, and
 * returns once nothing moves any more. It also counts finished drawings in "pictures", which the
 * season test uses to prove that no wrong picture came first.
 */
using System.Diagnostics;
using SkiaSharp;
using Zoqa.Engine;
using Zoqa.MainMenu;
using Zoqa.Surroundings;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Surroundings;

public sealed class StreetTests : GameRun
{
    static readonly SKSizeI window = new(160, 90);
    /// <summary>
    /// The game fills x from 55 to 106, so the pixel read at x 15 lies in the street to its left.
    /// </summary>
    static readonly SKRectI game = SKRectI.Create(55, 0, 51, 90);

    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(window.Width, window.Height));
    readonly Street street = new();
    int pictures;

    public override void Dispose()
    {
        surface.Dispose();
        base.Dispose();
    }

    [Fact]
    public void The_street_matches_the_city_and_darkens_with_the_game()
    {
        OpenLevel();
        var light = GetWallColour();
        Assert.Equal((StreetMood.Day, Color.Parse(ConfigMgr.Instance.dicCityLook[1].awning)), StreetLook.Current);

        var settings = GameFrameEntry.GetModule<UIModule>().Show<NewSettingUI>();
        var dark = GetWallColour();
        // The lower limit rules out plain black: the wall must be darker but still visible.
        Assert.InRange(dark.Red, 1, light.Red * 2 / 3);

        settings.CloseSelf();
        Assert.Equal(light, GetWallColour());
    }

    [Fact]
    public void A_place_changes_the_street_until_it_is_left()
    {
        Open();
        Enter();
        var day = GetWallColour();
        var party = new GameObject("party");
        party.AddComponent<StreetLook>().Mood = StreetMood.Evening;
        var evening = GetWallColour();
        Assert.True(evening.Red < day.Red && evening.Blue > evening.Red, $"{day} became {evening}");
        party.Destroy();
        Assert.Equal(day, GetWallColour());
    }

    [Fact]
    public void The_first_picture_already_shows_the_season()
    {
        // The date must be set before the game opens, or the first picture would show the wrong
        // season and a second would follow.
        Platform.Calendar = static () => new(2026, 12, 24, 12, 0, 0, DateTimeKind.Utc);
        Open();
        GetWallColour();
        RunUntil(static () => WXStartUI.instance!.IsAtRest);
        GetWallColour();
        Assert.Equal((StreetMood.WinterDay, 1), (StreetLook.Current.Mood, pictures));
    }

    /// <summary>Paints the street as the window does, until it no longer changes, and returns the colour of a wall.</summary>
    SKColor GetWallColour()
    {
        var patience = Stopwatch.StartNew();
        for (var still = 0; still < 60; still++)
        {
            var wasDrawing = street.IsDrawing;
            RunFrame();
            // A drawing that was running before the frame and is over after it counts as one
            // finished picture.
            if (wasDrawing && !street.IsDrawing)
                pictures++;
            if (street.HasChanged)
                street.Paint(surface.Canvas, window, game);
            else if (!street.IsDrawing)
                continue;
            // Any change or unfinished drawing restarts the count, so the loop ends after an
            // unbroken run of quiet frames.
            still = 0;
            Thread.Sleep(1);
            Assert.True(patience.Elapsed.TotalMinutes < 1, "The street never comes to rest");
        }
        using var picture = surface.Snapshot();
        using var pixels = picture.PeekPixels();
        return pixels.GetPixelColor(15, 40);
    }
}
