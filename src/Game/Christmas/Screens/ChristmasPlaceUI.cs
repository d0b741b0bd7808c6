using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A part of the village that fills the screen; the square behind it rests.</summary>
public abstract class ChristmasPlaceUI : FestivalPlaceUI
{
    protected static ChristmasActControl Festival => ChristmasActControl.I;

    protected static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    protected override BaseUI? Behind => Screens.GetUI<ChristmasActivityUI>();

    /// <summary>Gingerbread that is the player's, but that he has not reached yet.</summary>
    protected virtual long Arriving => 0;

    protected override void Awake()
    {
        Listen(GlobalEventType.Item_ItemChange, _ => ShowGingerbread());
        ShowGingerbread();
    }

    protected void ShowGingerbread() => Get<Text>("texGingerbread").Value = (ItemhControl.I.GetItemCount(ItemHConst.Item_Gingerbread) - Arriving).ToBigNumExtension();
}
