using Zoqa.Engine;

namespace Zoqa.Tests.Flow;

public sealed class GameRunTests : GameRun
{
    [Fact]
    public void It_runs_from_its_first_picture_into_the_level_and_knows_it_again_the_next_time()
    {
        Open();
        Assert.NotNull(WXStartUI.instance);
        Enter();
        Assert.Equal(LevelControl.LevelSceneName, Scenes.Current);
        Frames(static () => Cards().Exists(static card => card > 0));
        var cards = Cards();

        Close();
        Open();
        Enter();
        Assert.Equal(cards, Cards());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Leaving_it_takes_everything_down()
    {
        Open();
        Frames(() => GameStartEntry.EnterGame);
        MsgDispatcher.SendMessage(GlobalEventType.ReadyExitGame);
        Frame();
        Assert.Null(GameObject.FindObjectOfType<GameStartEntry>());
        Assert.False(GameStartEntry.EnterGame);
        Assert.Empty(Errors);
    }

    static List<int> Cards() => [.. BoxControl.I.boxInfos.SelectMany(static box => box.CardIDs)];
}
