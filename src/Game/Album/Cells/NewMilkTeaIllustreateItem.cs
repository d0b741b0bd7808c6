using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>
/// A drink in the album. One that is still to come says where it can be found; those of events are a secret until then. A new one
/// pays when it is touched, and from then on it tells its story.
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
        var (isKnown, isSecret) = (Album.IsUnlockMilkTeaById(drink.id), ConfigMgr.GetTypeByID(drink.id) != MilkType.MainGame);
        Get<StateComponent>("statePoint").SetState(!isKnown ? isSecret ? "Secret" : "Lock" : Album.IsClaimMilkTeaRewardById(drink.id) ? "Unlock_AlrGet" : "Unlock_WaitGet");
        if (!isKnown && isSecret)
            return;
        Get<Image>("MilkTeaIcon").ShowDrink(drink.imgName);
        Get<Text>("NameText").SetLang(drink.name);
    }

    protected override void Awake() => Get<Button>("Bg").AddClick(Touch);

    void Touch()
    {
        if (drink == null)
            return;
        var photo = Get("statePoint").Transform;
        if (!Album.IsUnlockMilkTeaById(drink.id))
            photo.Say(AlbumHint.WhereToFind(drink));
        else if (photo.Claim(drink))
        {
            Get<StateComponent>("statePoint").SetState("Unlock_AlrGet");
            Get<Animation>("statePoint").Play();
        }
        else
            GameFrameEntry.GetModule<UIModule>().Show<NewMilkTeaIllustrateDetailUI>(provider.IndexOf(drink), provider);
    }
}
