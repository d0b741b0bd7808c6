/*
 * Adds the player's gingerbread to the levels of the tea stand, and reads the amount from
 * ItemhControl anew whenever it is shown.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The display of the levels at the tea stand.</summary>
public sealed class ChristmasMainFunUI : FestivalLevelUI
{
    protected override Transform Purse => Get("GingerbreadIcon").Transform;

    public override void Refresh()
    {
        base.Refresh();
        ShowPurse();
    }

    protected override void Awake()
    {
        base.Awake();
        // Waits for the display of received items to end, so the number does not run ahead of it.
        Listen(GlobalEventType.AfterDisplayGetItem, _ => ShowPurse());
    }

    protected override FestivalGradeItem NewGradeItem() => new ChristmasLevelProItem();

    protected override void ShowPurse() =>
        Get<Text>("GingerbreadText").Value = ItemhControl.I.GetItemCount(ItemHConst.Item_Gingerbread).ToBigNumExtension();
}
