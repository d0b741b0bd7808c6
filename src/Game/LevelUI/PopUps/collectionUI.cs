/*
 * Reads the completed grade's configuration from the pop-up's argument and derives one of three
 * states from its reward columns. Awake applies that state to the background, then fills in the
 * texts and pictures belonging to it. Drinks and coins share the new-grade display, while a city
 * has its own. Only the coin state offers a break for more.
 */
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Presents a drink, coins or another city as the reward for a grade.</summary>
public sealed class collectionUI : GradeRewardUI
{
    enum State { MilkTea, Coin, City }

    /// <summary>Number of different texts about the next city, which take turns.</summary>
    const int CityTexts = 4;

    const float JoyDelay = 0.4f, JoyTime = 0.3f;

    protected override bool IsPassed => Completed is { pass_reward: not "" };

    GradesConfig Completed => GetArg<GradesConfig>()!;

    protected override void Awake()
    {
        base.Awake();
        // The city takes precedence even if a drink is also set; coins remain when both reward
        // columns are empty.
        var state = IsPassed ? State.City : Completed.nc_reward == "" ? State.Coin : State.MilkTea;
        Get<StateComponent>("bg").SetState(state.ToString());
        CloseBy("reveiveMilkBtn", "reveiveCoinBtn", "reveiveCityBtn");
        if (state == State.City)
            ShowNextCity();
        else
        {
            ShowNewGrade(Completed);
            if (state == State.Coin)
                ShowCoins(Completed.Coins);
            else
                ShowMilkTea();
        }
    }

    void ShowNextCity()
    {
        var city = Completed.pass_reward.ToInt();
        ShowCity(city, "collectingName", "collectingImage", "logotext2");
        Get("coins").SetActive(Completed.Coins > 0);
        Get<Text>("coins").Value = "+" + Completed.Coins.ToBigNumExtension();
        // The remainder is 0 to 3, so city 6 uses collectionUI_cards2 and city 8 starts again at
        // collectionUI_cards0.
        var text = LevelControl.I.IsPassAllLevel ? "collectionUI_end" : $"collectionUI_cards{city % CityTexts}";
        Get<Text>("cards").SetLang(text, Settings.addFoolTimerOver);
        var joy = Get("joy").Transform;
        for (var i = 0; i < joy.ChildCount; i++)
        {
            // Each child starts at zero size, so it stays invisible until its delayed tween
            // begins. Child i waits 0.4 + 0.3 * i seconds, so the third starts at 1.0, just as the
            // second finishes.
            joy.GetChild(i).LocalScale = default;
            joy.GetChild(i).ScaleTo(1, JoyTime).Eased(Ease.OutBack).Delayed(JoyDelay + i * JoyTime).Unscaled()
                .OnStart(static () => AudioControl.I.PlayAudio(AudioDefine.star));
        }
    }

    void ShowMilkTea()
    {
        this.ShowDrink(Completed.nc_reward.ToInt(), "collectingName", "collectingImage");
        Get<Text>("logotext2").SetLang("collectionUI_milkTea");
    }

    /// <summary>Shows coins that the player already owns. A short break multiplies them.</summary>
    void ShowCoins(long coins)
    {
        var multiplied = coins * Settings.addCoinMultiple;
        Get<Image>("collectingImage").SetSpriteNew("game_icon_jinbidui", "mainLevelPlayUI");
        Get<Text>("collectingName").Value = Lang.Text("collectionUI_coinNum") + coins.ToBigNumExtension();
        Get<Text>("coinsNow").Value = "+" + coins.ToBigNumExtension();
        Get<Text>("vedioGetFoodText").Value = "+" + multiplied.ToBigNumExtension();
        ShowPrice(isShared: false);
        // Only the difference is added, because the base coins are already owned: with 100 coins
        // and a multiple of 3, the button shows 300 and adds 200.
        OfferBreak("receiveMoreCoin", VideoPlaces.GradeCoins, () => MainLevelPlayUICtrl.I.AddToReward(multiplied - coins));
    }
}
