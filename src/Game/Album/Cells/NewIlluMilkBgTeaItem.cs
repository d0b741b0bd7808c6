using System.Numerics;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>The sheet below a group of drinks: whose they are, and how many the player knows.</summary>
public sealed class NewIlluMilkBgTeaItem(DrinkGroup group) : BaseItem
{
    public void Lay(float top, float height)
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
