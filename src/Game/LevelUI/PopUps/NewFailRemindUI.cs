using System.Globalization;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The board is lost: some boxes can be emptied for a break, or the city begins anew. Shows what would be lost by that.
/// </summary>
public sealed class NewFailRemindUI : LevelPopUI
{
    const float Track = 260;

    /// <summary>The words have the room of the city, where there is none.</summary>
    const float WithoutCity = -50;

    public NewFailRemindUI() => OpenSound = AudioDefine.lost;

    protected override MainFunUIPopType? PopType => MainFunUIPopType.FailRemindUI;

    protected override bool ComesByItself => true;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>Nothing leads back to a lost board, but the way home is where it is in every level.</summary>
    public override bool GoBack()
    {
        Screens.Show<NewSettingUI>();
        return true;
    }

    protected override void Awake()
    {
        Listen(GlobalEventType.LevelRestarted, _ => CloseSelf());
        AdControl.I.ReportLevelFail();
        var (level, boxes) = (LevelModelChangeCtrl.I.Current, ConfigMgr.Instance.settingConfig.failRemind_canClearNum);
        var isVisit = level == LevelControl.I.Main && !level.IsTravelling;
        Get<Text>("logoText").SetLang(isVisit ? "failRemindUI_visit" : "failRemindUI_logoText", boxes);
        Get<Button>("btnRestart").AddClick(static () => Screens.Show<RestarCertainUI>());
        Offer("UseBtnAD", level.Kind.Videos.Revive, Revive);
        NamePrice(OfferShare("shareBtn", "UseBtnAD", Revive), "failRemindUI_more");
        if (level == LevelControl.I.Main)
            RefreshCityProgress();
        else
            Get<RectTransform>("logoText").AnchoredPosition += new Vector2(0, WithoutCity);

        void Revive()
        {
            AdControl.I.ReportRevive();
            DeleteCarControl.I.RemoveRandomBoxAllCar(boxes);
        }
    }

    /// <summary>How far the player is on his way to the next city.</summary>
    void RefreshCityProgress()
    {
        Get("city").SetActive(true);
        _ = float.TryParse(CharacterInfoControl.I.ChaEx_TotalRatio, CultureInfo.InvariantCulture, out var ratio);
        Get<Text>("texPro").Value = $"{(int)(ratio * 100)}%";
        Get("imgProV").RectTransform.AnchoredPosition = new(ratio * Track, 0);
        if (ConfigMgr.Instance.GetCityConfigByLevel(CharacterInfoControl.I.ChaLevel + 1) is not { } next)
            return;
        Get<Text>("texCityName").SetLang(next.name.Replace("cityname", "mapname"));
        Get<Image>("imgCityIcon").SetSpriteNew(next.BadgeName, AtlasConst.CityIconAtlasName);
    }
}
