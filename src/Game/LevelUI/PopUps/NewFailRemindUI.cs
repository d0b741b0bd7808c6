using System.Globalization;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Shown when the board is lost. The player can take a short break, which empties some trays, or restart the city and lose the
/// progress that the pop-up shows.
/// </summary>
public sealed class NewFailRemindUI : LevelPopUI
{
    const float TrackWidth = 260;

    /// <summary>Vertical offset of the text if no city is shown above it.</summary>
    const float TextOffsetWithoutCity = -50;

    public NewFailRemindUI() => OpenSound = AudioDefine.lost;

    protected override MainFunUIPopType? PopType => MainFunUIPopType.FailRemindUI;

    protected override bool OpensAutomatically => true;

    // A lost board cannot be continued, so this opens the settings, where the player can leave the level.
    public override bool GoBack()
    {
        Screens.Show<NewSettingUI>();
        return true;
    }

    protected override void Awake()
    {
        Listen(GlobalEventType.LevelRestarted, _ => CloseSelf());
        AdControl.I.ReportLevelFail();
        var level = LevelModelChangeCtrl.I.Current;
        var boxes = Settings.failRemind_canClearNum;
        var isVisit = level == LevelControl.I.Main && !level.IsTravelling;
        Get<Text>("logoText").SetLang(isVisit ? "failRemindUI_visit" : "failRemindUI_logoText", boxes);
        Get<Button>("btnRestart").AddClick(static () => Screens.Show<RestarCertainUI>());
        OfferBreak("UseBtnAD", level.Kind.Videos.Revive, Revive);
        ShowPrice(OfferShare("shareBtn", "UseBtnAD", Revive), "failRemindUI_more");
        if (level == LevelControl.I.Main)
            RefreshCityProgress();
        else
            Get<RectTransform>("logoText").AnchoredPosition += new Vector2(0, TextOffsetWithoutCity);

        void Revive()
        {
            AdControl.I.ReportRevive();
            DeleteCarControl.I.RemoveRandomBoxAllCar(boxes);
        }
    }

    /// <summary>Shows the progress on the way to the next city.</summary>
    void RefreshCityProgress()
    {
        Get("city").SetActive(true);
        _ = float.TryParse(CharacterInfoControl.I.ChaEx_TotalRatio, CultureInfo.InvariantCulture, out var ratio);
        Get<Text>("texPro").Value = $"{(int)(ratio * 100)}%";
        Get("imgProV").RectTransform.AnchoredPosition = new(ratio * TrackWidth, 0);
        if (Tables.GetCityConfigByLevel(CharacterInfoControl.I.ChaLevel + 1) is not { } next)
            return;
        Get<Text>("texCityName").SetLang(next.name.Replace("cityname", "mapname"));
        Get<Image>("imgCityIcon").SetSpriteNew(next.BadgeName, AtlasConst.CityIconAtlasName);
    }
}
