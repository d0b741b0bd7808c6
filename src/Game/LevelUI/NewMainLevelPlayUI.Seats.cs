using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.MainMenu;

// The seats at the counter.
public partial class NewMainLevelPlayUI
{
    /// <summary>Horizontal positions of three and of four seats, from the middle of the counter.</summary>
    static readonly float[] commitBoxPosXs_three = [-340, 0, 340], commitBoxPosXs_four = [-402, -134, 134, 402];

    /// <summary>Horizontal position of a seat that is not in use, beyond the edge of the screen.</summary>
    const float OffScreen = 680;

    /// <summary>Scale of the speech bubbles if there are four, because they would overlap at full size.</summary>
    const float ScaleOfFour = 0.8f;

    /// <summary>Arranges the seats, the guests and their speech bubbles.</summary>
    public void ApplyOrderNum(int count)
    {
        var places = count > commitBoxPosXs_three.Length ? commitBoxPosXs_four : commitBoxPosXs_three;
        for (var i = 0; i < orders.Length; i++)
        {
            var x = i < places.Length ? places[i] : OffScreen;
            Shift(GameControl.I!.Boxes[BoxControl.BoxOfOrder(i)].Transform, x);
            Shift(GameControl.I.customers.characters.GetChild(i), x);
            orders[i].SetMaterialMeshItemParentPos(x, places == commitBoxPosXs_four ? ScaleOfFour : 1);
        }
    }

    static void Shift(Transform seat, float x) => seat.LocalPosition = seat.LocalPosition with { X = x / Sprite.PixelsPerUnit };

    // Opening the third seat can make a fourth one available.
    protected override void OnOpened(int box)
    {
        ApplyOrderNum(Level.Seats);
        base.OnOpened(box);
        var isFirst = Level.Boxes.Count(static slot => slot is { IsUnlock: true, Price: > 0 }) == 1;
        if (Level == LevelControl.I.Main && isFirst && !DynamicDiffControl.I.HasRestartedCity)
            ExplainFirstSlot();
    }

    /// <summary>Says that bought slots stay open in this city, in place of a text that explains how to buy one.</summary>
    static void ExplainFirstSlot()
    {
        Screens.Close<TipUI>();
        ILevelScreen.Current.ShowTip("Tip_FirstSlot", Lang.Text(Tables.GetCityConfigByLevel(LevelControl.I.CurOrderIndex)?.name ?? ""));
    }
}
