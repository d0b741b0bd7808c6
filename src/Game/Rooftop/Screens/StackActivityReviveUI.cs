using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The pop-up for a stuck board. For a short break, the bin takes the rarest ingredients.</summary>
public sealed class StackActivityReviveUI : LevelPopUI
{
    /// <summary>Seconds between the hops of two neighbouring cards.</summary>
    const float HopGap = 0.5f;

    public StackActivityReviveUI() => OpenSound = AudioDefine.lost;

    static StackActivityControl Game => StackActivityControl.I;

    protected override bool OpensAutomatically => true;

    protected override void Awake()
    {
        AdControl.I.ReportLevelFail();
        var ingredients = Game.Board.KindsToClear;
        Get<Text>("Title").SetLang(LangKeyConst.StackReviveContent, ingredients.Count);
        foreach (var (i, ingredient) in ingredients.Index())
            ShowCard(ingredient, i * HopGap);
        Get<Text>("ReviveInfo").SetLang(LangKeyConst.StackReviveCount, Game.RevivesLeft, Tables.GetReviveLimited);
        OfferBreak("ReviveBtn", Game.Level.Kind.Videos.Revive, static () =>
        {
            AdControl.I.ReportRevive();
            Screens.GetUI<StackActivityUI>()?.Roof?.ExecuteBoomEffect();
        });
        // A player who owns a prop that helps goes back to the board, where they can use it.
        var canGoOn = Game.HasUsefulProp;
        Get<Text>("CloseText").SetLang(canGoOn ? "StackActivityReviveUI_back" : "StackActivityReviveUI_quit");
        CloseByAction(() =>
        {
            CloseSelf();
            if (canGoOn)
                MainLevelPlayUICtrl.I.ShowTip("StackActivityUI_PropHelps");
            else
                Screens.Show<StackActivitySettleUI>();
        }, "CloseBtn");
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
