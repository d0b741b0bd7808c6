/*
 * Shows festival conversations in the running game and checks how taps lead through them and when
 * their callback runs. Tell opens a story whose callback increases read, so this counter tells how
 * many stories have ended.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.Festivals;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Festivals;

/// <summary>Conversations during festivals.</summary>
public sealed class StoryTests : GameRun
{
    readonly Player player;
    int read;

    public StoryTests()
    {
        player = new(new() { Data = Platform.UserFolder, Width = 54, Height = 96 });
        Assert.Null(player.Wait("foodTransportBtn", 30));
        player.RunFor(1);
    }

    /// <summary>
    /// Reversed against the order of the table. The pages are still expected in table order, which
    /// is why the first test walks this list from its end.
    /// </summary>
    static List<ChatConfig> Lines =>
        [.. ConfigMgr.Instance.chatConfigDic[ChatBelongType.CityEvent]
            .Where(static line => line is { paramInt2: 3, paramInt1: 1, chatType: 0 }).Reverse()];

    static Text Page => GameObject.Find("texCharacterContent")!.GetComponent<Text>()!;

    public override void Dispose()
    {
        player.Dispose();
        base.Dispose();
        Assert.Empty(Errors);
    }

    [Fact]
    public void Tap_continues_after_a_short_pause()
    {
        Tell();
        var lines = Lines;
        for (var i = lines.Count - 1; i >= 0; i--)
        {
            Assert.Equal((Lang.Text(lines[i].chatContent), 0), (Page.Value, read));
            // This tap comes too early and must change nothing; the one after half a second turns
            // the page.
            player.Tap("imgMask");
            Assert.Equal(Lang.Text(lines[i].chatContent), Page.Value);
            player.RunFor(0.5f);
            player.Tap("imgMask");
        }
        // The invisible screen stays for a moment, so that one tap too many does not hit anything behind it.
        player.RunFor(0.9f);
        Assert.Equal((1, true), (read, GameObject.Find("CityEventChatUI") != null));
        player.RunFor(1);
        Assert.Null(GameObject.Find("CityEventChatUI"));
    }

    [Fact]
    public void OnRead_is_called_once_however_the_story_ends()
    {
        Tell();
        Assert.Null(player.Tap("texSkipBtn"));
        Assert.Equal(1, read);

        // The callback of the first story opens a second one, so closing the first must leave a
        // story on the screen and read unchanged at 1.
        Story.Show(Lines, 140, () => Story.Show(Lines, 140, () => read++));
        GameFrameEntry.GetModule<UIModule>().Close<CityEventChatUI>();
        player.RunFor(1);
        Assert.Equal((1, true), (read, GameObject.Find("CityEventChatUI") != null));
        Story.Show([], 140, () => read++);
        Story.Show(Lines, 140, () => read++);
        // The empty story ends at once, and the new one replaces the story that was still open,
        // whose callback then runs: 1 + 2 = 3. The last story follows with CloseAll.
        Assert.Equal(3, read);
        GameFrameEntry.GetModule<UIModule>().CloseAll();
        player.RunFor(1);
        Assert.Equal(4, read);
    }

    void Tell()
    {
        Story.Show(Lines, 140, () => read++);
        player.RunFor(0.3f);
    }
}
