/*
 * Starts the game once per screen name, since the names come from the BaseUI subclasses among the
 * game's parts. The single test opens and closes the screen at once, after loading and after key
 * presses, and collected errors fail it at the end. The local functions Show and Close go through
 * the screen's name, so no screen needs code of its own here.
 */
using Zoqa.Developer;
using Zoqa.Engine;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.UI;

/// <summary>
/// Opens each screen of the game over a level, and closes it at different moments. New screens are included automatically.
/// </summary>
public sealed class EveryScreenTests : GameRun
{
    readonly Player player;

    public EveryScreenTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        Assert.Null(player.Wait("foodTransportBtn", 30));
        player.RunFor(1);
    }

    public static TheoryData<string> Names =>
        [.. TemplateNamesTests.Parts.Where(static part => part.IsSubclassOf(typeof(BaseUI))).Select(static part => part.Name)];

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void Screens_can_be_closed_at_any_moment(string name)
    {
        // The screen may already be open from the start of the game.
        Screens.CloseForName(name);
        player.RunFor(1);

        Show();
        // Closes in the same frame, before the screen has had time to load.
        Close();

        var screen = Show();
        for (var frame = 0; frame < 60 && !screen.isInstance; frame++)
            player.RunFor(1 / 60f);
        // An error also ends the wait, so that the last assertion can report it instead of a
        // timeout.
        Assert.True(screen.isInstance || Errors.Count > 0, "The screen did not load in time");
        // A text that is missing shows its key.
        var keys = screen.gameObject?.GetComponentsInChildren<UILangText>(includeInactive: true).Select(static text => text.Key);
        Assert.Empty(keys?.Where(static key => key != "" && Lang.Text(key) == key) ?? []);
        Close();

        Show();
        player.RunFor(1);
        // Enter and Escape may open or close further windows; none of this may raise an error.
        player.Press(Key.Enter);
        player.Press(Key.Escape);
        player.Press(Key.Escape);
        player.Press(Key.Enter);
        Close();
        Assert.True(Errors.Count == 0, string.Join('\n', Errors));

        BaseUI Show() => Screens.ShowForName(name, ScreenSamples.Of(name))!;

        void Close()
        {
            Screens.CloseForName(name);
            player.RunFor(1);
            Assert.Null(GameObject.Find(name));
        }
    }
}
