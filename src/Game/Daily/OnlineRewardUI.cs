/*
 * Builds one cell per gift slot in Awake, then redraws the text and the cells whenever
 * RefreshOnlineRewardUI arrives, as after a played minute or a claim.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Gifts for playing for some time, which are available again every day.</summary>
public sealed class OnlineRewardUI : LevelPopUI
{
    readonly List<OnlineRewardItem> cells = [];

    public override void Refresh()
    {
        // Takes the last slot's minutes, so the cells must exist before this runs.
        var minutesForAll = SignInActivityControl.MinutesFor(cells.Count - 1);
        Get<Text>("txt_time").SetLang("OnlineRewardUI_desc", SignInActivityControl.I.CurDayOnlineMins, minutesForAll);
        cells.ForEach(static cell => cell.Refresh());
    }

    protected override void Awake()
    {
        CloseBy("btn_close", "img_mask");
        for (var slot = 0; slot < SignInActivityControl.OnlineSlots; slot++)
        {
            cells.Add(new(slot));
            // Slots count from 0 but the objects from 1: slot 0 uses "slot1".
            cells[slot].InstantiateNoNewItem(Get($"slot{slot + 1}"));
        }
        Listen(GlobalEventType.RefreshOnlineRewardUI, _ => Refresh());
    }
}
