using Zoqa.Engine.Motion;

namespace Zoqa.MainMenu;

/// <summary>The stamp card: a place for each of seven days.</summary>
public sealed class SignInActUI : LevelPopUI
{
    const float TimeToLook = 1.6f;

    protected override void Awake()
    {
        CloseBy("btn_close", "img_mask");
        var cells = Enumerable.Range(0, SignInActivityControl.CardDays).Select(place => new SignInItem(place, CloseWhenDone)).ToList();
        foreach (var (place, cell) in cells.Index())
            cell.InstantiateNoNewItem(Get($"slot_0{place + 1}"));
        Listen(GlobalEventType.RefreshSignInUI, _ => cells.ForEach(static cell => cell.Refresh()));
        AdControl.I.ReportActivityEnter("stampcard");
    }

    /// <summary>The player has seen the last thing that he could take.</summary>
    void CloseWhenDone()
    {
        if (!SignInActivityControl.I.GetHasRewardCanReceive())
            Tween.Call(TimeToLook, CloseSelf).Unscaled().OwnedBy(this);
    }
}
