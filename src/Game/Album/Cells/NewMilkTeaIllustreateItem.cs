using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>
/// A drink in the album. One that is still to come shows its shape, and says where it can be found. A new one pays when it is
/// touched, and from then on tells its story.
/// </summary>
public sealed class NewMilkTeaIllustreateItem : DynamicBaseItem
{
    DynamicListProvider<MilkTeaConfig?> provider = null!;
    MilkTeaConfig? drink;

    static IllustrateControl Album => IllustrateControl.I;

    public override void OnCreate(IDynamicListProvider provider) => this.provider = (DynamicListProvider<MilkTeaConfig?>)provider;

    /// <summary>Rows end with nothing.</summary>
    public override void OnRenderer(int index)
    {
        drink = provider.GetData(index);
        gameObject.SetActive(drink != null);
        if (drink == null)
            return;
        var isKnown = Album.IsUnlockMilkTeaById(drink.id);
        Get<StateComponent>("statePoint").SetState(!isKnown ? "Lock" : Album.IsClaimMilkTeaRewardById(drink.id) ? "Unlock_AlrGet" : "Unlock_WaitGet");
        Get<Image>(isKnown ? "MilkTeaIcon" : "shape").SetTexturesSprite("MilkTeaRes/" + drink.imgName);
        if (isKnown)
            Get<Text>("NameText").SetLang(drink.name);
    }

    protected override void Awake() => Get<Button>("Bg").AddClick(Touch);

    void Touch()
    {
        if (drink == null)
            return;
        if (!Album.IsUnlockMilkTeaById(drink.id))
            Get("statePoint").Transform.Say(AlbumHint.WhereToFind(drink));
        else if (Get("statePoint").Transform.Claim(drink))
        {
            Get<StateComponent>("statePoint").SetState("Unlock_AlrGet");
            Get<Animation>("statePoint").Play();
        }
        else
            GameFrameEntry.GetModule<UIModule>().Show<NewMilkTeaIllustrateDetailUI>(provider.IndexOf(drink), provider);
    }
}
