using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>
/// A drink in the album. One that is still to come shows its shape, and says where it can be found. When a new one is touched
/// all new ones on the page pay, and from then on it tells its story.
/// </summary>
public sealed class NewMilkTeaIllustreateItem : DynamicBaseItem
{
    /// <summary>Between drinks that pay together.</summary>
    const float PayGap = 0.12f;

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
        else if (!Album.IsClaimMilkTeaRewardById(drink.id))
            TakeAll();
        else
            GameFrameEntry.GetModule<UIModule>().Show<NewMilkTeaIllustrateDetailUI>(provider.IndexOf(drink), provider);
    }

    /// <summary>The touched drink comes first, then those around it; what the others give rises with the last.</summary>
    void TakeAll()
    {
        var paying = provider.datas.OfType<MilkTeaConfig>().Where(static drink => Album.ClaimMilkTeaRewardById(drink.id)).ToList();
        var seen = new List<BaseItem>();
        provider.GetVisibleItems(seen);
        List<(NewMilkTeaIllustreateItem Cell, MilkTeaConfig Drink)> shown =
            [.. from cell in seen.Cast<NewMilkTeaIllustreateItem>() where paying.Contains(cell.drink!) orderby cell != this select (cell, cell.drink)];
        var others = paying.Sum(static drink => drink.illustrateReward) - shown.Sum(static paid => paid.Drink.illustrateReward);
        foreach (var (i, (cell, drink)) in shown.Index())
            Tween.Call(i * PayGap, () => cell.Pay(drink, drink.illustrateReward + (i == shown.Count - 1 ? others : 0))).OwnedBy(cell.gameObject);
    }

    void Pay(MilkTeaConfig paid, long coins)
    {
        Get("statePoint").Transform.ShowGain(coins);
        if (drink != paid)
            return;
        Get<StateComponent>("statePoint").SetState("Unlock_AlrGet");
        Get<Animation>("statePoint").Play();
    }
}
