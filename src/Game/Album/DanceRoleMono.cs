using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Shows the dancer of a brand. Brands without an effect show a dancing drink.</summary>
public sealed class DanceRoleMono : AsyncInstance
{
    string effectClip = "";

    /// <summary>The image for dancing drinks. Its own animation makes them dance.</summary>
    public Image? rawImage { get; set; }

    public RectTransform RectTrans => GameObject.RectTransform;

    /// <param name="brandId">The id of a row in <see cref="ConfigMgr.dicBrands"/>.</param>
    public void SetData(int brandId)
    {
        Recycle();
        var brand = Tables.dicBrands[brandId];
        if (brand.loadInfoParam is [var effect, var clip])
        {
            effectClip = clip;
            Show("effect/ui/" + effect);
        }
        else
            ShowDrink(Tables.dicWeekChallLevel.GetValueOrDefault(brand.brandIndex)?.imgName ?? Tables.dicMilkTea[brand.brandIndex].imgName);
    }

    /// <summary>Shows the dancer that belongs to an item.</summary>
    public void SetData_ItemId(int itemId) => SetData(ItemhControl.I.GetContentId(itemId));

    /// <summary>Shows a dancing drink.</summary>
    /// <param name="picture">The name of its picture, without folder.</param>
    public void ShowDrink(string picture)
    {
        rawImage!.Sprite = BundleStore.Content.Sprite("Textures/MilkTeaRes/" + picture);
        rawImage.GameObject.SetActive(true);
    }

    /// <summary>Hides the dancer.</summary>
    public void Recycle()
    {
        Hide();
        if (rawImage.Exists())
            rawImage.GameObject.SetActive(false);
    }

    protected override void OnShown(GameObject instance) => instance.GetComponentInChildren<Animation>()?.Play(effectClip);
}
