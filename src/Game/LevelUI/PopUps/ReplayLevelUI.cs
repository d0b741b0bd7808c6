using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Lets the player go back to a city that he has finished, and tells what it earns while he is away.</summary>
public sealed class ReplayLevelUI : LevelPopUI
{
    const string ForHofit = nameof(ForHofit), ForNoHofit = nameof(ForNoHofit);

    static ConfigMgr Tables => ConfigMgr.Instance;

    /// <summary>There is no way to a city that the tables do not know.</summary>
    public override void Refresh()
    {
        if (Tables.GetCityConfigById(GetArg<int>(0)) is not { } city)
        {
            CloseAnim = EUIAnim.None;
            CloseSelf();
            return;
        }
        CloseBy("Close", "CloseForHofit", "img_mask");
        var profit = ProcessControl.I.CurProcessData.isOpenHangUpProfit ? Tables.dicHangUpProfit.GetValueOrDefault(city.cityLevel) : null;
        Get<StateComponent>("StatePoint").SetState(profit != null ? ForHofit : ForNoHofit);
        if (profit == null)
            ShowCity(city, "CityName", "CityBg", "CityIcon", "DescriptTex", "Start");
        else
        {
            ShowCity(city, "CityNameForHofit", "CityBgForHofit", "CityIconForHofit", "DescriptForHofitex", "StartForHofit");
            Get<Text>("HofitReceive").SetLang("ReplayUI_HofitTex", profit.profitSp);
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
        (LevelControl.I.isReplayLevel, LevelControl.I.LastReplayLevel) = (true, level);
        CloseSelf();
        TransitionUI.Show(LevelModelChangeCtrl.I.EnterLevel);
    }
}
