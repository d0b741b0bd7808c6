using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A part of the village that fills the whole screen, with the amount of the player's gingerbread.</summary>
public abstract class ChristmasPlaceUI : FestivalPlaceUI
{
    protected static ChristmasActControl Festival => ChristmasActControl.I;

    protected override BaseUI? Behind => Screens.GetUI<ChristmasActivityUI>();

    /// <summary>
    /// The amount of gingerbread that the player already owns, but has not seen yet. The counter leaves it out.
    /// </summary>
    protected virtual long Arriving => 0;

    protected override void Awake()
    {
        Listen(GlobalEventType.Item_ItemChange, _ => ShowGingerbread());
        ShowGingerbread();
    }

    protected void ShowGingerbread() =>
        Get<Text>("texGingerbread").Value = (ItemhControl.I.GetItemCount(ItemHConst.Item_Gingerbread) - Arriving).ToBigNumExtension();
}
