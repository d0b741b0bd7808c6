using System.Numerics;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>The background of a group of drinks, with its name and the number of drinks that the player knows.</summary>
public sealed class NewIlluMilkBgTeaItem(DrinkGroup group) : BaseItem
{
    /// <param name="top">Distance from the top of the list.</param>
    public void SetArea(float top, float height)
    {
        rectTransform.AnchorMin = rectTransform.AnchorMax = rectTransform.Pivot = new(0.5f, 1);
        rectTransform.SetSize(rectTransform.Size with { Y = height });
        rectTransform.AnchoredPosition = new(0, -top);
    }

    protected override void Awake()
    {
        Get("UnlockNode").SetActive(group.IsOpen);
        Get("LockNode").SetActive(!group.IsOpen);
        Get<Text>("nameText").Value = group.Name;
        Get<Text>(group.IsOpen ? "proText" : "proText_Lock").SetLang("collectPro", group.Known, group.Drinks.Count);
    }
}
