namespace Zoqa.MainMenu;

/// <summary>The stamp card: a place for each of seven days.</summary>
public sealed class SignInActUI : LevelPopUI
{
    protected override void Awake()
    {
        CloseBy("btn_close", "img_mask");
        var cells = Enumerable.Range(0, SignInActivityControl.CardDays).Select(static place => new SignInItem(place)).ToList();
        foreach (var (place, cell) in cells.Index())
            cell.InstantiateNoNewItem(Get($"slot_0{place + 1}"));
        Listen(GlobalEventType.RefreshSignInUI, _ => cells.ForEach(static cell => cell.Refresh()));
        Listen(GlobalEventType.AfterDisplayGetItem, _ => CloseWhenDone());
        AdControl.I.ReportActivityEnter("stampcard");
    }

    /// <summary>The player has seen the last thing that he could take.</summary>
    void CloseWhenDone()
    {
        if (!SignInActivityControl.I.GetHasRewardCanReceive())
            CloseSelf();
    }
}
