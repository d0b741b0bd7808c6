using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

/// <summary>
/// What a grade of a festival's level has brought: a drink, some of the festival's currency, or the next level. The currency is
/// the player's already; a break adds to it.
/// </summary>
public abstract class FestivalRewardUI : GradeRewardUI
{
    const string Milk = "Milk", Coin = "Coin";

    GameObject? origin;

    /// <summary>How much of the currency flies to its counter when this closes.</summary>
    protected int Flying { get; private set; }

    protected abstract GradedEventLevel Level { get; }

    protected abstract int VideoPlace { get; }

    protected EventGrade Grade => GetArg<EventGrade>()!;

    protected GradeGift Gift => Level.GiftOf(Grade.Level, Grade.Grade);

    protected sealed override void Awake()
    {
        base.Awake();
        // What this grade has paid is on its way to the purse.
        Get<Text>("moonCakeText").Value = (ItemhControl.I.GetItemCount(Level.Kind.Currency) - (Grade.IsFirst ? Gift.Currency : 0)).ToBigNumExtension();
        if (IsPassed)
            ShowPassed();
        else if (Level.FindMilkTea(Gift.Drink) is { } drink)
            ShowDrink(drink);
        else
            ShowCurrency();
    }

    protected override void CloseBefore()
    {
        if (Flying > 0 && origin is { } from && isInstance)
        {
            AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
            MsgDispatcher.SendMessage(GlobalEventType.MidAutumnMainFunFlykMoonCake, from.Transform.Position, Flying);
        }
        base.CloseBefore();
    }

    /// <summary>The last grade: what comes next. It brings the state and the ways out.</summary>
    protected abstract void ShowPassed();

    /// <summary>So much in words.</summary>
    protected abstract string CurrencyText(int count);

    /// <summary>What a break makes of the currency that came with a drink, or of that which came alone.</summary>
    protected abstract int WithBreak(GradeGift gift);

    /// <summary>Gives what a break has added.</summary>
    protected virtual void AddMore(int count) => ItemhControl.I.AddItem(Level.Kind.Currency, count);

    protected void SetState(string state) => Get<StateComponent>("StatePoint").SetState(state);

    /// <summary>Lets the player take what he has got, or more after a break.</summary>
    /// <param name="take">The button, and the text on it.</param>
    /// <param name="video">The same for the break.</param>
    protected void OfferMore((string Button, string Text) take, (string Button, string Text) video, int count, int withBreak)
    {
        (Flying, origin) = (count, Get(take.Button));
        Get<Text>(take.Text).Value = "+" + ((long)count).ToBigNumExtension();
        Get<Text>(video.Text).Value = "+" + ((long)withBreak).ToBigNumExtension();
        CloseBy(take.Button);
        Offer(video.Button, VideoPlace, () =>
        {
            (Flying, origin) = (withBreak, m_isDispose ? null : Get(video.Button));
            AddMore(Math.Max(0, withBreak - count));
        });
    }

    void ShowDrink(MilkTeaConfig drink)
    {
        SetState(Milk);
        Get<Text>("collectingMilkName").SetLang(drink.name);
        Get<Image>("collectingMilkImage").ShowDrink(drink.imgName);
        ShowMaterials(drink);
        var isPaid = Grade.IsFirst && Gift.Currency > 0;
        Get("GetMilkCoinMul").SetActive(isPaid);
        Get("GetMilkCoinMuVideo").SetActive(isPaid);
        Get("btnOk_milk").SetActive(!isPaid);
        CloseBy("btnOk_milk");
        if (isPaid)
            OfferMore(("GetMilkCoinMul", "MilkCoinText"), ("GetMilkCoinMuVideo", "MilkCoinTextAD"), Gift.Currency, WithBreak(Gift));
    }

    void ShowCurrency()
    {
        SetState(Coin);
        var isPaid = Grade.IsFirst && Gift.Currency > 0;
        Get<Text>("coinRewardTex").Value = isPaid ? CurrencyText(Gift.Currency) : "";
        Get("GetCoinNormal").SetActive(isPaid);
        Get("GetCoinMul").SetActive(isPaid);
        Get("btnOk_coin").SetActive(!isPaid);
        CloseBy("btnOk_coin");
        if (isPaid)
            OfferMore(("GetCoinNormal", "CoinRText"), ("GetCoinMuVideo", "CoinRTextAD"), Gift.Currency, WithBreak(Gift));
    }

    void ShowMaterials(MilkTeaConfig drink)
    {
        var known = Level.Drinks.Where(id => id != drink.id).SelectMany(id => Level.FindMilkTea(id)!.formulationIDs).ToHashSet();
        var row = Get("materialItem");
        for (var i = 0; i < Math.Max(row.Transform.ChildCount, drink.formulationIDs.Length); i++)
        {
            var isUsed = i < drink.formulationIDs.Length;
            if (i < row.Transform.ChildCount)
                row.Transform.GetChild(i).GameObject.SetActive(isUsed);
            if (!isUsed)
                continue;
            var cell = new CollectingMatItem(drink.formulationIDs[i], !known.Contains(drink.formulationIDs[i]));
            if (i < row.Transform.ChildCount)
                cell.InstantiateNoNewItem(row.Transform.GetChild(i).GameObject);
            else
                cell.Instantiate(row.Transform);
        }
        row.GetComponent<MidLayoutMono>()?.ResetLayOut();
    }
}
