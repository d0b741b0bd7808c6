using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>
/// The photo of a drink. The first tap gives the player coins, and further taps open its description. If the player does not know
/// the drink, a tap says where to find it.
/// </summary>
public sealed class NewMilkTeaIllustreateItem : DynamicBaseItem
{
    DynamicListProvider<MilkTeaConfig?> provider = null!;
    MilkTeaConfig? drink;

    static IllustrateControl Album => IllustrateControl.I;

    public override void OnCreate(IDynamicListProvider provider) => this.provider = (DynamicListProvider<MilkTeaConfig?>)provider;

    public override void OnRenderer(int index)
    {
        // Null fills the last row of a group.
        drink = provider.GetData(index);
        gameObject.SetActive(drink != null);
        if (drink == null)
            return;
        var isKnown = Album.IsUnlockMilkTeaById(drink.id);
        var isSecret = ConfigMgr.GetTypeByID(drink.id) != MilkType.MainGame;
        Get<StateComponent>("statePoint").SetState(isKnown switch
        {
            true => Album.IsClaimMilkTeaRewardById(drink.id) ? "Unlock_AlrGet" : "Unlock_WaitGet",
            false => isSecret ? "Secret" : "Lock",
        });
        if (!isKnown && isSecret)
            return;
        Get<Image>("MilkTeaIcon").ShowDrink(drink.imgName);
        Get<Text>("NameText").SetLang(drink.name);
    }

    protected override void Awake() => Get<Button>("Bg").AddClick(OnTap);

    void OnTap()
    {
        if (drink == null)
            return;
        var photo = Get("statePoint").Transform;
        if (!Album.IsUnlockMilkTeaById(drink.id))
            photo.ShowBubble(AlbumHint.WhereToFind(drink));
        else if (AlbumPay.Claim(drink, from: photo))
        {
            Get<StateComponent>("statePoint").SetState("Unlock_AlrGet");
            Get<Animation>("statePoint").Play();
        }
        else
            Screens.Show<NewMilkTeaIllustrateDetailUI>(provider.IndexOf(drink), provider);
    }
}
