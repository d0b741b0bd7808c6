/*
 * Plays a fixed script through the pages of the Gallery scene and fails if a step fails or an
 * error is reported. Player opens the scene, Script carries out the lines of Walk one after
 * another, and GameRun supplies the list of errors.
 */
using Zoqa.Engine;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Gallery;

public sealed class GalleryTests : GameRun
{
    /// <summary>Turns the pages with a tile, a swipe, the slider and the button, and uses every page.</summary>
    const string Walk = """
        wait mimi
        tap mimi
        tapat 164 740           # the first tile
        wait buttons
        seconds 0.5
        tapat 300 765
        tapat 780 765
        drag 900 400 200 400    # a swipe
        wait inputs
        seconds 0.5
        tap kind
        seconds 0.3
        tapat 670 1445
        expect choice Froggy Pearls
        drag 690 1450 850 1450
        tap warm
        tap next
        wait scrolling
        seconds 0.5
        drag 800 800 200 800
        drag 300 1500 300 1000
        drag 800 1500 600 1200
        tap next
        wait shelf
        seconds 0.5
        tap last
        tap next
        wait layouts
        seconds 0.5
        drag 980 1150 700 1150
        tapat 200 880
        tap next
        wait images
        seconds 0.5
        drag 870 780 600 780
        drag 300 1400 200 1400
        drag 800 1400 700 1300
        tap next
        wait pieces
        seconds 0.5
        drag 540 1300 300 700
        tap help
        tap jump
        tap next
        wait looks
        seconds 0.5
        tapat 200 780
        drag 300 1400 800 1400
        tap next
        wait texts
        seconds 0.5
        tap letter
        drag 786 1478 600 1478
        tap next
        wait story
        seconds 0.5
        tap strawberry
        tap next
        wait cards
        seconds 0.5
        tapat 700 1230
        seconds 2
        tap next
        wait dance
        seconds 0.5
        tapat 540 1150
        tap next
        wait garden
        seconds 0.5
        tap sleep
        tap plant
        expect gain +21
        tap next
        wait television
        seconds 0.5
        tapat 540 1000
        tap next
        wait states
        seconds 0.5
        tap more
        tap next
        wait tweens
        seconds 0.5
        tap race
        tap next
        wait clips
        seconds 0.5
        tapat 200 780
        drag 600 1490 900 1490
        tap next
        wait particles
        seconds 0.5
        drag 200 1000 800 900
        tapat 300 1500
        tap next
        wait sounds
        seconds 0.5
        drag 150 1120 900 1120
        tapat 200 760
        tapat 170 1370
        tap next
        wait focus
        seconds 2
        tap van
        tap next
        wait pantry
        seconds 0.5
        tap window
        tap fetch
        tap jar
        tapat 540 1485
        seconds 1
        tap next
        wait messages
        seconds 0.5
        expect seen Strangers read: Tea at noon? ***
        tap copy
        tap paste
        drag 790 1820 200 1820  # the slider, back to the first page
        wait cover
        """;

    /// <summary>
    /// The script depends on the order of the pages. It waits for a name on each page, uses the
    /// page and leaves it with "tap next", so a page that is added or moved needs its lines at the
    /// same place in Walk.
    /// </summary>
    [Fact]
    public void Every_page_can_be_used_without_errors()
    {
        // The window is a twentieth of 1080 × 1920 in each direction. Positions in the script,
        // such as 790 1820, refer to the large size and need no change if the window does.
        using var player = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Scene = "Gallery" });
        Assert.True(new Script(player).Run(Walk.Split('\n')));
        // Checked in addition to the result of the script, because an error in the game need not
        // stop the steps that follow.
        Assert.Empty(Errors);
    }
}
