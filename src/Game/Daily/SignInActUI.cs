using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The stamp card: a place for each of seven days. A full one is seen with all its stamps until it closes. It does so by itself
/// when nothing more waits on it.
/// </summary>
public sealed class SignInActUI : LevelPopUI
{
    /// <summary>Until a stamp that came down while the last reward flew shows its own.</summary>
    const float TimeToStamp = 0.6f;

    readonly List<SignInItem> cells = [];
    int card;
    bool isStamped;

    static SignInActivityControl Control => SignInActivityControl.I;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    protected override void Awake()
    {
        Control.NoteGreeted();
        CloseBy("btn_close", "img_mask");
        Get<Button>("btn_welcome").AddClick(static () => Screens.Show<LoginRewardUI>());
        Get("btn_welcome").SetActive(!Control.IsWelcomed);
        card = Control.Card;
        for (var place = 0; place < SignInActivityControl.CardDays; place++)
        {
            cells.Add(new(place, Take));
            cells[place].InstantiateNoNewItem(Get($"slot_0{place + 1}"));
        }
        Listen(GlobalEventType.RefreshSignInUI, _ => ShowCard());
        Listen(GlobalEventType.AfterDisplayGetItem, _ => GoOn());
    }

    void Take(SignInItem cell)
    {
        if (card != Control.Card || !Control.CanReceive(cell.Place))
            return;
        isStamped = true;
        cell.Stamp(Control.ReceiveDay(cell.Place)!);
        Get("confetti").SetActive(cell == cells[^1]);
    }

    /// <summary>The next card waits for another visit, even when a day of it has come.</summary>
    void GoOn()
    {
        if (isStamped && (card != Control.Card || !Control.GetHasRewardCanReceive()))
            World.Current.Routines.Start(Leave(), this);
    }

    IEnumerator Leave()
    {
        yield return Wait.For(static () => Control.IsWelcomed);
        yield return Wait.RealSeconds(TimeToStamp);
        yield return Wait.For(static () => Screens.GetUI<LoginRewardUI>() == null);
        if (!ItemhControl.IsShowing)
            CloseSelf();
    }

    /// <summary>A card that has just been filled is put away already, but the player still looks at it.</summary>
    void ShowCard()
    {
        Get("btn_welcome").SetActive(!Control.IsWelcomed);
        if (!isStamped)
            card = Control.Card;
        if (card == Control.Card)
            cells.ForEach(static cell => cell.Refresh());
    }
}
