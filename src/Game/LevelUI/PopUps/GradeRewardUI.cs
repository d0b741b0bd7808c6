using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Presents what a completed grade has brought. What it unlocks follows; a passed city is left for the next one.</summary>
public abstract class GradeRewardUI : LevelPopUI
{
    protected GradeRewardUI() => OpenSound = AudioDefine.character;

    /// <summary>The grade has led to another city.</summary>
    protected bool IsCity { get; set; }

    protected static ConfigMgr Tables => ConfigMgr.Instance;

    protected override void Awake()
    {
        MsgDispatcher.SendMessage(GlobalEventType.SetMainLevelPlayUIMask, false);
        MsgDispatcher.SendMessage(GlobalEventType.OnGradeChange);
    }

    protected override void CloseBefore()
    {
        BoxControl.I.AfterUpGradeCheckBoxUnlock();
        if (!IsCity && CharacterInfoControl.I.CheckItemUnlock() is > 0 and var prop)
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.PropUnlockUI, prop);
        base.CloseBefore();
        MainLevelPlayUICtrl.I.AfterGradeReward(IsCity);
    }

    protected void ShowCity(int id, string name, string picture)
    {
        if (Tables.GetCityConfigById(id) is not { } city)
            return;
        Get<Text>(name).SetLang(city.name);
        Get<Image>(picture).SetSpriteNew(city.imageName, city.altName);
        Get<Image>("cityView").SetTexturesSprite("CityBg/" + city.cityBg);
    }
}
