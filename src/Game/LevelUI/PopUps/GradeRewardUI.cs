using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Presents what a completed grade has brought, also those of events. What it unlocks follows; a passed level is left.</summary>
public abstract class GradeRewardUI : LevelPopUI
{
    protected GradeRewardUI() => OpenSound = AudioDefine.character;

    /// <summary>The grade has led to another level.</summary>
    protected virtual bool IsPassed => GetArg<EventGrade>() is { PassesLevel: true };

    protected override MainFunUIPopType? PopType => base.PopType ?? MainFunUIPopType.EventRewardUI;

    protected static ConfigMgr Tables => ConfigMgr.Instance;

    protected override bool ComesByItself => true;

    protected override void CloseBefore()
    {
        base.CloseBefore();
        MainLevelPlayUICtrl.I.AfterGradeReward(IsPassed);
    }

    /// <summary>The same number as the bar's: that one has changed already.</summary>
    protected void ShowNewGrade(GradesConfig completed)
    {
        Get("grade").SetActive(true);
        Get<Text>("gradeNew").Value = (completed.grade + 1).ToString();
    }

    /// <summary>The next city. At the end of the road it does not take guests yet: all that were served stand in its place.</summary>
    protected void ShowCity(int id, string name, string picture, string caption)
    {
        var isEnd = LevelControl.I.IsPassAllLevel;
        Get<Text>("logoText").SetLang(isEnd ? "collectionUI_journey" : "collectionUI_logoText2");
        Get<Text>(caption).SetLang(isEnd ? "collectionUI_served" : "collectionUI_nextStop");
        Get("reveiveCityBtn").GetComponentInChildren<Text>()!.SetLang(isEnd ? "collectionUI_stay" : "collectionUI_go");
        Get("journey").SetActive(isEnd);
        Get(picture).SetActive(!isEnd);
        Get("btn_wxShare").SetActive(ShareControl.I.IsCityShared);
        Get<Button>("btn_wxShare").AddClick(() => ShareControl.I.Share(GetType().Name));
        if (isEnd)
            Get<Text>(name).SetLang("collectionUI_cities", CharacterInfoControl.I.ChaLevel);
        if (isEnd || Tables.GetCityConfigById(id) is not { } city)
            return;
        Get<Text>(name).SetLang(city.name);
        Get<Image>(picture).SetSpriteNew(city.imageName, city.altName);
        Get<Image>("cityView").ShowCity(city.BareBg);
    }
}
