/*
 * Plays from the title to the board with keys alone and checks what each key does in each state.
 * The steps build on each other: Enter opens the shop, Space deals, Escape first takes back a
 * raised card and otherwise opens or closes the settings. Between the steps the test waits until
 * the cards are at rest.
 */
using Zoqa.Engine;
using Zoqa.Flow;
using Zoqa.MainMenu;

namespace Zoqa.Tests.Flow;

public sealed class KeyboardTests : GameRun
{
    [Fact]
    public void Keyboard_controls_the_title_and_the_board()
    {
        Open();
        RunUntil(static () => WXStartUI.instance is { IsAtRest: true });
        Press(Key.Enter);
        // The check of the boxes comes first because IsAtRest needs an existing GameControl.
        RunUntil(static () => WXStartUI.instance == null && GameControl.I?.Boxes is [{ boxInfo: not null }, ..] && IsAtRest);

        Press(Key.Space);
        Assert.True(GameControl.I!.isDealing);
        RunUntil(static () => IsAtRest);

        foreach (var key in (ReadOnlySpan<Key>)[Key.Escape, Key.RightButton])
        {
            GameControl.I.Tap(GameControl.I.Boxes.First(static box => box.cards.Count > 0));
            Assert.NotNull(GameControl.I.Raised);
            // The tip must not catch the key: a single press still has to lower the cards.
            ILevelScreen.Current.ShowTip("Tip_NoCard");
            Press(key);
            Assert.Null(GameControl.I.Raised);
            Assert.Null(OpenSettings);
            RunUntil(static () => IsAtRest);
        }

        Press(Key.Escape);
        Assert.NotNull(OpenSettings);
        // Enter must neither close the settings nor reach the board behind them.
        Press(Key.Enter);
        Assert.NotNull(OpenSettings);

        Press(Key.Escape);
        RunUntil(static () => OpenSettings == null);
        // Enter deals no cards for a second after a screen has closed, because it may have been meant for that screen.
        Press(Key.Enter);
        Assert.False(GameControl.I.isDealing);
        var end = Time.RealNow + 1.5;
        RunUntil(() => Time.RealNow > end);
        Press(Key.Enter);
        Assert.True(GameControl.I.isDealing);
        Assert.Empty(Errors);
    }

    static bool IsAtRest => GameControl.I!.CheckAllBoxCardWaitMove();

    static NewSettingUI? OpenSettings => GameFrameEntry.GetModule<UIModule>().GetUI<NewSettingUI>();

    void Press(Key key)
    {
        Input.KeyDown(key);
        Input.KeyUp(key);
        for (var i = 0; i < 4; i++)
            RunFrame();
    }
}
