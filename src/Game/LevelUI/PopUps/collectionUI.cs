using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A grade has brought one thing: a drink, coins or a city.</summary>
public sealed class collectionUI : GradeRewardUI
{
    public enum State { MilkTea, Coin, City }

    protected override bool IsPassed => GetArg<State>(0) == State.City;

    protected override void Awake()
    {
        base.Awake();
        var (state, value) = (GetArg<State>(0), GetArg<long>(1));
        Get<StateComponent>("bg").SetState(state.ToString());
        CloseBy("reveiveMilkBtn", "reveiveCoinBtn", "reveiveCityBtn");
        Get<Text>("logoText").SetLang(state == State.Coin ? "collectionUI_logoText3" : "collectionUI_logoText");
        switch (state)
        {
            case State.MilkTea:
                this.ShowDrink((int)value, "collectingName", "collectingImage");
                Get<Text>("logotext2").SetLang("collectionUI_milkTea");
                break;
            case State.Coin:
                ShowCoins(value);
                break;
            default:
                ShowCity((int)value, "collectingName", "collectingImage", "logotext2");
                break;
        }
    }

    void ShowCoins(long coins)
    {
        var multiplied = coins * Tables.settingConfig.addCoinMultiple;
        Get<Image>("collectingImage").SetSpriteNew("game_icon_jinbidui", "mainLevelPlayUI");
        Get<Text>("collectingName").Value = "+" + coins.ToBigNumExtension();
        Get<Text>("vedioGetFoodText").Value = multiplied.ToBigNumExtension();
        Offer("receiveMoreCoin", VideoPlaces.GradeCoins, () => MainLevelPlayUICtrl.I.PayCoins(multiplied - coins));
    }
}
