using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Base class of the pop-ups that present the reward for a completed grade, including those of events. When one closes, the level
/// continues, or the player leaves it if it is finished.
/// </summary>
public abstract class GradeRewardUI : LevelPopUI
{
    protected GradeRewardUI() => OpenSound = AudioDefine.character;

    /// <summary>Whether the player has finished the level with this grade.</summary>
    protected virtual bool IsPassed => GetArg<EventGrade>() is { PassesLevel: true };

    protected override MainFunUIPopType? PopType => base.PopType ?? MainFunUIPopType.EventRewardUI;

    protected override bool OpensAutomatically => true;

    protected override void CloseBefore()
    {
        base.CloseBefore();
        MainLevelPlayUICtrl.I.AfterGradeReward(IsPassed);
    }

    /// <summary>Shows the number of the next grade, which the bar behind the pop-up shows too.</summary>
    protected void ShowNewGrade(GradesConfig completed)
    {
        Get("grade").SetActive(true);
        Get<Text>("gradeNew").Value = (completed.grade + 1).ToString();
    }

    /// <summary>Shows the next city. After the last one, shows how many cities the player has served instead.</summary>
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
