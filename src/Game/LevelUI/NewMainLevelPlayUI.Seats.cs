using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.MainMenu;

/// <summary>The seats at the counter.</summary>
public partial class NewMainLevelPlayUI
{
    /// <summary>Where the seats stand, from the middle of the counter.</summary>
    static readonly float[] commitBoxPosXs_three = [-340, 0, 340], commitBoxPosXs_four = [-402, -134, 134, 402];

    /// <summary>The place of a seat that is not in use.</summary>
    const float Outside = 680;

    /// <summary>Four speech bubbles have room beside each other only when they are smaller.</summary>
    const float SmallBubble = 0.8f;

    /// <summary>Places the boxes, the customers and their orders for so many seats.</summary>
    public void ApplyOrderNum(int count)
    {
        var places = count > commitBoxPosXs_three.Length ? commitBoxPosXs_four : commitBoxPosXs_three;
        for (var i = 0; i < orders.Length; i++)
        {
            var x = i < places.Length ? places[i] : Outside;
            Shift(GameControl.I!.Boxes[BoxControl.BoxOfOrder(i)].Transform, x);
            Shift(GameControl.I.customers.characters.GetChild(i), x);
            orders[i].SetMaterialMeshItemParentPos(x, places == commitBoxPosXs_four ? SmallBubble : 1);
        }
    }

    static void Shift(Transform seat, float x) => seat.LocalPosition = seat.LocalPosition with { X = x / Sprite.PixelsPerUnit };

    /// <summary>With the third seat the game may bring a fourth one.</summary>
    protected override void OnOpened(int box)
    {
        ApplyOrderNum(Level.Seats);
        base.OnOpened(box);
    }
}
