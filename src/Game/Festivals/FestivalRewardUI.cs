using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

/// <summary>
/// The pop-up for a completed grade in a festival's level. The reward is a drink, an amount of the festival's currency, or the
/// next level. The player already owns the currency, and can get more of it for a short break.
/// </summary>
public abstract class FestivalRewardUI : GradeRewardUI
{
    const string Milk = "Milk", Coin = "Coin";

    GameObject? origin;

    /// <summary>The amount of currency that flies to its counter when the pop-up closes.</summary>
    protected int Flying { get; private set; }

    protected abstract GradedEventLevel Level { get; }

    protected abstract int VideoPlace { get; }

    protected EventGrade Grade => GetArg<EventGrade>()!;

    protected GradeGift Gift => Level.GiftOf(Grade.Level, Grade.Grade);

    protected sealed override void Awake()
    {
        base.Awake();
        // The counter does not include the reward yet, because it flies there when the pop-up closes.
        var arriving = Grade.IsFirst ? Gift.Currency : 0;
        Get<Text>("moonCakeText").Value = (ItemhControl.I.GetItemCount(Level.Kind.Currency) - arriving).ToBigNumExtension();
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

    /// <summary>Called for the last grade of a level. Shows what comes next, and sets up the buttons.</summary>
    protected abstract void ShowPassed();

    /// <summary>Returns the text for an amount of the currency.</summary>
    protected abstract string CurrencyText(int count);

    /// <summary>Returns the total amount of currency that the player gets for a grade if they take a short break.</summary>
    protected abstract int WithBreak(GradeGift gift);

    /// <summary>Gives the player the additional currency for a short break.</summary>
    protected virtual void AddMore(int count) => ItemhControl.I.AddItem(Level.Kind.Currency, count);

    protected void SetState(string state) => Get<StateComponent>("StatePoint").SetState(state);

    /// <summary>Offers the player the currency as it is, or more for a short break.</summary>
    /// <param name="take">The names of the button without a break, and of the text on it.</param>
    /// <param name="video">The names of the button for a break, and of the text on it.</param>
    protected void OfferMore((string Button, string Text) take, (string Button, string Text) video, int count, int withBreak)
    {
        Flying = count;
        origin = Get(take.Button);
        foreach (var button in (string[])[take.Button, video.Button])
            Get(button).FindDeep("gain")!.GetComponent<Image>()!.Sprite = Get<Image>("moonCakeIcon").Sprite;
        Get<Text>(take.Text).Value = "+" + ((long)count).ToBigNumExtension();
        Get<Text>(video.Text).Value = "+" + ((long)withBreak).ToBigNumExtension();
        CloseBy(take.Button);
        OfferBreak(video.Button, VideoPlace, () =>
        {
            Flying = withBreak;
            origin = m_isDispose ? null : Get(video.Button);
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
