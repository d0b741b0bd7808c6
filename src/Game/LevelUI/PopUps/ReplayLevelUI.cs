/*
 * Refresh finds the city by its id and fills one of two sets of widgets, with or without the
 * earnings, depending on isOpenHangUpProfit. Both sets go through ShowCity, which connects the
 * start button to Replay. Replay records the chosen level in LevelControl, closes the pop-up and
 * enters the level through a transition.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Lets the player visit a city that they have finished, and shows the coins that it earns during their absence.
/// </summary>
public sealed class ReplayLevelUI : LevelPopUI
{
    const string ForHofit = nameof(ForHofit), ForNoHofit = nameof(ForNoHofit);

    // Closes immediately if the tables do not contain the city.
    public override void Refresh()
    {
        if (Tables.GetCityConfigById(GetArg<int>(0)) is not { } city)
        {
            // No widget has been filled in at this point, so the pop-up goes without its closing
            // animation.
            CloseAnim = EUIAnim.None;
            CloseSelf();
            return;
        }
        CloseBy("Close", "CloseForHofit", "img_mask");
        var hasJar = ProcessControl.I.CurProcessData.isOpenHangUpProfit;
        Get<StateComponent>("StatePoint").SetState(hasJar ? ForHofit : ForNoHofit);
        if (!hasJar)
            ShowCity(city, "CityName", "CityBg", "CityIcon", "DescriptTex", "Start");
        else
        {
            ShowCity(city, "CityNameForHofit", "CityBgForHofit", "CityIconForHofit", "DescriptForHofitex", "StartForHofit");
            var profit = Tables.dicHangUpProfit.GetValueOrDefault(city.cityLevel);
            // A city without a row in the profit table gets a text of its own, and the 0 only
            // fills the argument.
            Get<Text>("HofitReceive").SetLang(profit == null ? "ReplayUI_noProfit" : "ReplayUI_HofitTex", profit?.profitSp ?? 0);
        }
    }

    void ShowCity(CityConfig city, string name, string picture, string badge, string level, string start)
    {
        Get<Text>(name).SetLang(city.replayShowName);
        Get<Image>(picture).ShowCity(city.cityBg);
        Get<Image>(badge).SetSpriteNew(city.BadgeName, AtlasConst.CityIconAtlasName);
        Get<Text>(level).SetLang("ReplayUI_maxLevl", city.characterLevel);
        Get<Button>(start).AddClick(() => Replay(city.cityLevel));
    }

    void Replay(int level)
    {
        // EnterLevel is handed over without the level, so the choice has to be stored before the
        // transition starts.
        LevelControl.I.isReplayLevel = true;
        LevelControl.I.LastReplayLevel = level;
        CloseSelf();
        TransitionUI.Show(LevelModelChangeCtrl.I.EnterLevel);
    }
}
