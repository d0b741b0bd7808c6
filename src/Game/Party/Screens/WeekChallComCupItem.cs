/*
 * Sets the picture and position of one drink, then fades it in while its height settles, both
 * within a quarter of a second.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Party;

/// <summary>A drink of the party on the screen that ends it.</summary>
public sealed class WeekChallComCupItem : BaseItem
{
    const float Size = 0.6f, Tall = 0.8f, PopTime = 0.25f;

    public void Show(WeekChallLevelConfig drink, Vector2 place)
    {
        Get<Image>("imgCup").ShowDrink(drink.imgName);
        rectTransform.AnchoredPosition = place;
        // Only the height differs from the final scale, so the cup starts stretched, dips slightly
        // below 0.6 and settles there.
        transform.LocalScale = new(Size, Tall, 1);
        transform.ScaleTo(new Vector3(Size, Size, 1), PopTime).Eased(Ease.OutBack);
        var group = gameObject.GetComponent<CanvasGroup>()!;
        group.Alpha = 0;
        group.FadeTo(1, PopTime);
    }
}
