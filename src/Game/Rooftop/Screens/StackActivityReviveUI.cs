using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The pop-up for a stuck board. For a short break, the bin takes the rarest ingredients. If it has already done so too often,
/// the pop-up shows the props that can still help.
/// </summary>
public sealed class StackActivityReviveUI : LevelPopUI
{
    /// <summary>Seconds between the hops of two neighbouring cards.</summary>
    const float HopGap = 0.5f;

    /// <summary>Number of waiting cards below which the pop-up says when new ones come.</summary>
    const int FewCards = 100;

    public StackActivityReviveUI() => OpenSound = AudioDefine.lost;

    static StackActivityControl Game => StackActivityControl.I;

    protected override bool OpensAutomatically => true;

    protected override void Awake()
    {
        AdControl.I.ReportLevelFail();
        Get("bin").SetActive(Game.RevivesLeft > 0);
        Get("props").SetActive(Game.RevivesLeft == 0);
        Get("supply").SetActive(Game.Level.Supply.WaitCardNum < FewCards);
        if (Game.RevivesLeft > 0)
            OfferBin();
        else
        {
            Get<Text>("Title").SetLang("StackActivityUI_PropHelps");
            Get("magnet").SetActive(Game.IsUseful(ItemHConst.Item_StackMagnet));
            Get("sorter").SetActive(Game.IsUseful(ItemHConst.Item_StackSort));
        }
        CloseByAction(() =>
        {
            CloseSelf();
            Screens.Show<StackActivitySettleUI>();
        }, "CloseBtn");
        // On the board, the player can use a prop, take a short break for one, or tap the bin to return here.
        CloseByAction(() =>
        {
            CloseSelf();
            AdControl.I.ReportRevive();
            MainLevelPlayUICtrl.I.ShowTip(Game.HasUsefulProp ? "StackActivityUI_PropHelps" : "StackActivityUI_BinHelps");
        }, "BackBtn", "PlayBtn");
    }

    void OfferBin()
    {
        Get<Text>("Title").SetLang(LangKeyConst.StackReviveContent);
        foreach (var (i, ingredient) in Game.Board.KindsToClear.Index())
            ShowCard(ingredient, i * HopGap);
        Get<Text>("ReviveInfo").SetLang(LangKeyConst.StackReviveCount, Game.RevivesLeft, Tables.GetReviveLimited);
        OfferBreak("ReviveBtn", Game.Level.Kind.Videos.Revive, static () =>
        {
            AdControl.I.ReportRevive();
            Screens.GetUI<StackActivityUI>()?.Roof?.ExecuteBoomEffect();
        });
    }

    /// <summary>Shows a card that the bin will take.</summary>
    /// <param name="hopStart">The second from which its animation starts.</param>
    void ShowCard(int ingredient, float hopStart)
    {
        var card = Get("card").Clone(Get("cards").Transform);
        card.SetActive(true);
        card.GetComponent<Image>()!.Sprite = CardFace.Of(ingredient).Ground;
        card.FindChild("icon")!.GetComponent<Image>()!.Sprite = CardFace.Of(ingredient).Icon;
        card.GetComponent<Animation>()!.Play(from: hopStart);
    }
}
