using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Shows the dancer of a brand: the brand's own effect where there is one, otherwise its drink.</summary>
public sealed class DanceRoleMono : AsyncInstance
{
    string effectClip = "";

    /// <summary>Shows drinks, which dance by themselves.</summary>
    public Image? rawImage { get; set; }

    public RectTransform RectTrans => GameObject.RectTransform;

    /// <param name="brandId">A row of <see cref="ConfigMgr.dicBrands"/>.</param>
    public void SetData(int brandId)
    {
        Recycle();
        var brand = ConfigMgr.Instance.dicBrands[brandId];
        if (brand.loadInfoParam is [var effect, var clip])
        {
            effectClip = clip;
            Show("effect/ui/" + effect);
        }
        else
            ShowDrink(ConfigMgr.Instance.dicWeekChallLevel.GetValueOrDefault(brand.brandIndex)?.imgName ?? ConfigMgr.Instance.dicMilkTea[brand.brandIndex].imgName);
    }

    /// <summary>The same for the brand that an item stands for.</summary>
    public void SetData_ItemId(int itemId) => SetData(ItemhControl.I.GetContentId(itemId));

    /// <summary>Lets a drink dance by the name of its picture.</summary>
    public void ShowDrink(string picture)
    {
        rawImage!.Sprite = BundleStore.Content.Sprite("Textures/MilkTeaRes/" + picture);
        rawImage.GameObject.SetActive(true);
    }

    /// <summary>Lets go of the dancer.</summary>
    public void Recycle()
    {
        Hide();
        if (rawImage.Exists())
            rawImage.GameObject.SetActive(false);
    }

    protected override void OnShown(GameObject instance) => instance.GetComponentInChildren<Animation>()?.Play(effectClip);
}
