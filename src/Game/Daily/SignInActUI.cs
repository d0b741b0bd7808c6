using System.Numerics;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The stamp card: a place for each of seven days. A full one is seen with all its stamps, then the next is laid out.</summary>
public sealed class SignInActUI : LevelPopUI
{
    const float TimeToLook = 1.6f, TurnTime = 0.14f, TurnGap = 0.05f;

    readonly List<SignInItem> cells = [];
    int card;
    bool isTurning, isStamped;

    static SignInActivityControl Control => SignInActivityControl.I;

    protected override void Awake()
    {
        Control.NoteGreeted();
        CloseBy("btn_close", "img_mask");
        Get<Button>("btn_welcome").AddClick(static () => GameFrameEntry.GetModule<UIModule>().Show<LoginRewardUI>());
        Get("btn_welcome").SetActive(!Control.IsWelcomed);
        card = Control.Card;
        for (var place = 0; place < SignInActivityControl.CardDays; place++)
        {
            cells.Add(new(place, Take));
            cells[place].InstantiateNoNewItem(Get($"slot_0{place + 1}"));
        }
        Listen(GlobalEventType.RefreshSignInUI, _ => ShowCard());
        Listen(GlobalEventType.AfterDisplayGetItem, _ => GoOn());
        AdControl.I.ReportActivityEnter("stampcard");
    }

    void Take(SignInItem cell)
    {
        if (isTurning || Control.ReceiveDay(cell.Place) is not { } reward)
            return;
        isStamped = true;
        cell.Stamp(reward);
        Get("confetti").SetActive(cell == cells[^1]);
    }

    void GoOn()
    {
        if (isTurning)
            Turn();
        else if (isStamped && !Control.GetHasRewardCanReceive())
            CloseSelf();
    }

    void ShowCard()
    {
        Get("btn_welcome").SetActive(!Control.IsWelcomed);
        if (isTurning)
            return;
        isTurning = card != Control.Card;
        if (isTurning)
            Tween.Call(TimeToLook, Turn).Unscaled().OwnedBy(this);
        else
            cells.ForEach(static cell => cell.Refresh());
    }

    /// <summary>Day by day the next card comes up, not before the player has seen what the last stamp has brought.</summary>
    void Turn()
    {
        if (card == Control.Card || ItemhControl.IsShowing)
            return;
        card = Control.Card;
        AudioControl.I.PlayAudio(AudioDefine.page);
        var turning = Tween.Sequence();
        foreach (var (i, cell) in cells.Index())
            turning.Insert(i * TurnGap, cell.transform.ScaleTo(new Vector3(0, 1, 1), TurnTime).Eased(Ease.InQuad).OnComplete(cell.Refresh))
                .Insert(i * TurnGap + TurnTime, cell.transform.ScaleTo(1, TurnTime).Eased(Ease.OutBack));
        turning.OnComplete(() =>
        {
            isTurning = false;
            ShowCard();
        }).Unscaled().OwnedBy(this);
    }
}
