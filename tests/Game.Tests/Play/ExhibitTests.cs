/*
 * Runs a Player on templates written to the user folder and checks what can be found on the screen
 * while they are open and after they are closed. A null result means success or a met expectation;
 * anything else is a failure.
 */
using Zoqa.Engine;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Play;

public sealed class ExhibitTests : GameRun
{
    [Fact]
    public void Templates_from_any_folder_are_shown_over_the_game_until_closed()
    {
        var drafts = Directory.CreateDirectory(Path.Combine(Platform.UserFolder, "drafts")).FullName;
        File.WriteAllText($"{drafts}/part.xml", """<text name="part" value="here"/>""");
        File.WriteAllText($"{drafts}/whole.xml", """<rect><include template="widgets/dim"/><include template="drafts/part"/></rect>""");
        File.WriteAllText($"{drafts}/world.xml", "<object/>");
        // The template includes itself on its second line, which is the position that the error
        // must name.
        File.WriteAllText($"{drafts}/wrong.xml", "<rect>\n<include template=\"drafts/wrong\"/></rect>");
        using var player = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });

        Assert.Null(player.OpenTemplate($"{drafts}/whole"));
        Assert.Null(player.Expect("part", "here"));
        Assert.Null(player.Expect("coinText", "0"));
        // With an object as its root, the template takes the game's coinText out of reach, while
        // the rect before it left that text findable.
        Assert.Null(player.OpenTemplate($"{drafts}/world.xml"));
        Assert.NotNull(player.Expect("coinText", "0"));
        // A failing include still counts as opened and is reported through Errors, unlike the
        // missing file below, which gives a non-null result.
        Assert.Null(player.OpenTemplate($"{drafts}/wrong"));
        Assert.Contains("wrong.xml:2: ", Assert.Single(Errors));
        Assert.NotNull(player.OpenTemplate($"{drafts}/nowhere"));

        player.CloseTemplates();
        Assert.NotNull(player.Expect("part", "here"));
        Assert.Null(player.Expect("coinText", "0"));
    }
}
