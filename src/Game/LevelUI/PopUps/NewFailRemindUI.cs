using System.Globalization;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The board is lost: some boxes can be emptied, for a break or after a short wait, or the city begins anew. Shows what would be
/// lost by that.
/// </summary>
public sealed class NewFailRemindUI : LevelPopUI
{
    const float Track = 260, TickTime = 0.3f;
    const int SecondsToWait = 30;

    /// <summary>The words have the room of the city, where there is none.</summary>
    static readonly Vector2 withoutCity = new(0, -40);

    public NewFailRemindUI() => OpenSound = AudioDefine.lost;

    protected override MainFunUIPopType? PopType => MainFunUIPopType.FailRemindUI;

    protected override bool ComesByItself => true;

    protected override void Awake()
    {
        AdControl.I.ReportLevelFail();
        var boxes = ConfigMgr.Instance.settingConfig.failRemind_canClearNum;
        Get<Text>("logoText").SetLang("failRemindUI_logoText", boxes);
        Get<Button>("btnRestart").AddClick(static () => GameFrameEntry.GetModule<UIModule>().Show<RestarCertainUI>(nameof(NewFailRemindUI)));
        Offer("UseBtnAD", LevelModelChangeCtrl.I.Current.Kind.Videos.Revive, Revive);
        OfferShare("shareBtn", "UseBtnAD", Revive);
        if (LevelModelChangeCtrl.I.Current.IsTravelling)
            RefreshCityProgress();
        else
            foreach (var words in (string[])["texFree", "logoText"])
                Get<RectTransform>(words).AnchoredPosition += withoutCity;
        Get<Button>("btnFree").AddClick(() =>
        {
            Revive();
            CloseSelf();
        });

        void Revive()
        {
            AdControl.I.ReportRevive();
            DeleteCarControl.I.RemoveRandomBoxAllCar(boxes);
        }
    }

    public override void Refresh() => CountDown(SecondsToWait, Tick);

    /// <summary>The ring of the clock goes on, second by second.</summary>
    void Tick(int secondsLeft)
    {
        var ring = Get<Image>("time");
        Tween.Value(ring.FillAmount, 1 - (float)secondsLeft / SecondsToWait, TickTime, amount => ring.FillAmount = amount).Eased(Ease.OutBack).OwnedBy(this);
        Get<Text>("texFree").SetLang("failRemindUI_free", secondsLeft);
        if (secondsLeft == 0)
            BeFree();
    }

    void BeFree()
    {
        Get<Text>("texFree").SetLang("failRemindUI_isFree");
        gameObject.GetComponent<StateComponent>()!.SetState("free");
        Get<Animation>("clock").Play();
        AudioControl.I.PlayAudio(AudioDefine.star);
    }

    void RefreshCityProgress()
    {
        Get("city").SetActive(true);
        _ = float.TryParse(CharacterInfoControl.I.ChaEx_TotalRatio, CultureInfo.InvariantCulture, out var ratio);
        Get<Text>("texPro").Value = $"{(int)(ratio * 100)}%";
        Get("imgProV").RectTransform.AnchoredPosition = new(ratio * Track, 0);
        var tables = ConfigMgr.Instance;
        if (tables.GetCityConfigByLevel(LevelControl.I.CurOrderIndex) is not { } city)
            return;
        Get<Text>("texCityName").SetLang(city.name.Replace("cityname", "mapname"));
        Get<Image>("imgCityIcon").SetSpriteNew(city.BadgeName, AtlasConst.CityIconAtlasName);
    }
}
