using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The fortune sticks: the player chooses a drink, shakes the pot, and reads the fortune on the stick.</summary>
public sealed class MidAutumnSignUI : FestivalDrawUI
{
    const int ForBestStick = 1045;

    /// <summary>Seconds for which the player sees the stick before its fortune appears.</summary>
    const float PauseToSee = 0.3f;

    FlyCoinAnima flight = null!;

    protected override DrawStage Stage =>
        Sticks.IsWaitGetSignReward ? DrawStage.Select : Sticks.IsHaveGetSign_curDay ? DrawStage.ShowInfo : DrawStage.Normal;

    protected override int VideoPlace => ForBestStick;

    protected override BaseUI? Behind => Screens.GetUI<MidAutumnActivityUI>();

    static MidAutumnSignControl Sticks => MidAutumnActControl.I.Sign;

    public override void Dispose()
    {
        flight?.KillAnimaSqe();
        base.Dispose();
    }

    protected override void Awake()
    {
        Sticks.OpenDay();
        base.Awake();
        flight = new(Get("objFlyMoonCake"), Get("MoonCakeIcon").Transform, null, () =>
        {
            ShowCakes();
            CloseIfOver();
            BeginDay();
        });
        ShowCakes();
        Get<Text>("texTip").SetLang("MidAutumnSignUI_choose");
        Get("pot").AddClick(Draw);
        Listen(GlobalEventType.MidAutumnActStateChange, _ => CloseIfOver());
        Listen(GlobalEventType.MidAutumnActDayChange, _ => BeginDay());
    }

    protected override void AddCups(List<FestivalCupItem> cups)
    {
        foreach (var drink in Sticks.CurDayMilkList)
        {
            cups.Add(new MidAutumnSignCupItem(drink));
            cups[^1].Instantiate(Get("objItemContent").Transform);
        }
    }

    protected override void Choose(FestivalCupItem? cup)
    {
        base.Choose(cup);
        Get<Text>("texTip").SetLang(Chosen == null ? "MidAutumnSignUI_choose" : "MidAutumnSignUI_shake");
    }

    protected override bool TryDraw(FestivalCupItem cup, bool withBreak) => Sticks.SelectSignMilk(((MidAutumnSignCupItem)cup).Drink, withBreak);

    protected override IEnumerator Reveal(FestivalCupItem cup)
    {
        var pot = Get<Animation>("draw");
        AudioControl.I.PlayAudio(AudioDefine.stick);
        pot.Play("zoqa_sign_draw");
        yield return Wait.Seconds(pot.Find("zoqa_sign_draw")!.Length + PauseToSee);
        pot.Stop();
        Get("stick").SetActive(false);
    }

    protected override void ShowResult()
    {
        if (Sticks.Drawn is not var (stick, fortune))
            return;
        Get<Text>("texSignName").Value = stick.name.Value;
        Get<Text>("texSignDesc").Value = fortune.descContent.Value;
        Get<Text>("texItemNum").Value = $"+{stick.reward}";
        Get<Text>("texLuckyMilk").SetLang(Sticks.LuckyDrink.Name);
        Get<Image>("imgLuckyMilk").ShowDrink(Sticks.LuckyDrink.Picture);
    }

    protected override void Collect()
    {
        var cakes = Sticks.Collect();
        AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
        flight.UpdateStartState(Get("getBtn").Transform.Position, cakes);
        flight.StartFlyCoin();
    }

    /// <summary>
    /// Shows new drinks if a new day has begun. Called at midnight, and when the player has collected yesterday's reward.
    /// </summary>
    void BeginDay()
    {
        if (Stage != DrawStage.ShowInfo || !Sticks.CheckSignOverDay || !MidAutumnActControl.I.IsActive)
            return;
        Sticks.OpenDay();
        RenewCups();
        Refresh();
    }

    void ShowCakes() => Get<Text>("MoonCakeText").Value = ItemhControl.I.GetItemCount(ItemHConst.Item_MoonCake).ToBigNumExtension();

    /// <summary>
    /// Closes the screen after the end of the fair, but not before the player has collected the reward of their stick.
    /// </summary>
    void CloseIfOver()
    {
        if (!MidAutumnActControl.I.IsActive && !Sticks.IsWaitGetSignReward)
            CloseSelf();
    }
}
