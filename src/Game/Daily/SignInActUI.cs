using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The stamp card, with a place for each of seven days. It closes by itself when there is nothing left to take, but shows the
/// last stamp first.
/// </summary>
public sealed class SignInActUI : LevelPopUI
{
    /// <summary>
    /// Seconds before the screen closes. If the player stamps another day in the meantime, its reward opens first.
    /// </summary>
    const float CloseDelay = 0.6f;

    readonly List<SignInItem> cells = [];
    int card;
    bool isStamped;

    static SignInActivityControl Control => SignInActivityControl.I;

    protected override void Awake()
    {
        Control.MarkGreeted();
        CloseByAction(() =>
        {
            if (!cells.Exists(static cell => cell.IsStamping))
                CloseSelf();
        }, "btn_close", "img_mask");
        Get<Button>("btn_welcome").AddClick(static () => Screens.Show<LoginRewardUI>());
        Get("btn_welcome").SetActive(!Control.HasTakenPocketMoney);
        card = Control.Card;
        for (var place = 0; place < SignInActivityControl.CardDays; place++)
        {
            cells.Add(new(place, Take));
            cells[place].InstantiateNoNewItem(Get($"slot_0{place + 1}"));
        }
        Listen(GlobalEventType.RefreshSignInUI, _ => ShowCard());
        Listen(GlobalEventType.AfterDisplayGetItem, _ => CloseIfDone());
    }

    void Take(SignInItem cell)
    {
        if (card != Control.Card || !Control.CanReceive(cell.Place))
            return;
        isStamped = true;
        cell.Stamp(Control.ReceiveDay(cell.Place)!);
        Get("confetti").SetActive(cell == cells[^1]);
    }

    /// <summary>
    /// Closes the screen if there is nothing left to take. The next card waits for another visit, even if one of its days can
    /// already be stamped.
    /// </summary>
    void CloseIfDone()
    {
        if (isStamped && (card != Control.Card || !Control.GetHasRewardCanReceive()))
            World.Current.Routines.Start(CloseLater(), this);
    }

    IEnumerator CloseLater()
    {
        yield return Wait.For(static () => Control.HasTakenPocketMoney);
        yield return Wait.UnscaledSeconds(CloseDelay);
        yield return Wait.For(static () => Screens.GetUI<LoginRewardUI>() == null);
        if (!ItemhControl.IsShowing)
            CloseSelf();
    }

    /// <summary>
    /// Updates the card. If the player has just completed it, it stays visible, although the next one has already replaced it.
    /// </summary>
    void ShowCard()
    {
        Get("btn_welcome").SetActive(!Control.HasTakenPocketMoney);
        if (!isStamped)
            card = Control.Card;
        if (card == Control.Card)
            cells.ForEach(static cell => cell.Refresh());
    }
}
