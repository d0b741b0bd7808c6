using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The cards that wait to be dealt, and the bin.</summary>
public abstract partial class LevelDisplay
{
    /// <summary>So long after a window has gone no key deals cards: it was meant for the window.</summary>
    const float TimeForKeys = 1;

    GameObject foodTransportBtn = null!, btnAddWaitCard = null!;
    Text texPutCardNum = null!, texGrayTime = null!;
    Animation garbageAnim = null!;
    GameObject objGarbageEff = null!;
    int shownCards = -1, cardsToTrash;
    bool isGarbageOpen, hasEaten;

    public RectTransform putCardRect => foodTransportBtn.RectTransform;

    /// <summary>How many cards wait; when there is none, how long it takes until new ones come.</summary>
    public void SetTexPutCardNum()
    {
        var level = LevelModelChangeCtrl.I;
        if (level.GetWaitCardNumInGame() is var waiting && shownCards != waiting)
        {
            shownCards = waiting;
            texPutCardNum.Value = waiting.ToString();
            foodTransportBtn.SetActive(waiting > 0);
            btnAddWaitCard.SetActive(waiting == 0);
        }
        if (waiting == 0)
            texGrayTime.SetLang("mainLevelPlayUI_TimeTip", level.GetNoCardTimerMinute(), level.GetNoCardTimerSecond().IntToString(true));
    }

    void SetGarbageAnimStart(bool open)
    {
        if (isGarbageOpen == open)
            return;
        var hadCards = hasEaten;
        (isGarbageOpen, hasEaten) = (open, false);
        AudioControl.I.PlayAudio(open ? AudioDefine.trashopen : AudioDefine.trashclose);
        objGarbageEff.SetActive(open);
        garbageAnim.Play(open ? "zoqa_eff_garbage01" : hadCards ? "zoqa_eff_garbage04" : "zoqa_eff_garbage03");
    }

    /// <summary>The can feels every card that falls into it; the last one closes it, and it chews.</summary>
    void Swallow(int onTheWay)
    {
        hasEaten |= onTheWay > 0;
        if (onTheWay > 0 && onTheWay < cardsToTrash)
            garbageAnim.Play("zoqa_eff_garbage02");
        cardsToTrash = onTheWay;
    }

    /// <summary>The bin, and what glows around it while it is open.</summary>
    protected virtual (Animation Bin, GameObject Glow) FindBin() => (Get<Animation>("gartbage"), Get("objGarbageEff"));

    void FindSupply()
    {
        (garbageAnim, objGarbageEff) = FindBin();
        (foodTransportBtn, btnAddWaitCard) = (Get("foodTransportBtn"), Get("btnAddWaitCard"));
        (texPutCardNum, texGrayTime) = (Get<Text>("texPutCardNum"), Get<Text>("texGrayTime"));
        Get<Text>("texMoreCards").Value = "+" + ConfigMgr.Instance.settingConfig.foodRemind_addFoodNum;
        Get<Button>("foodTransportBtn").AddClick(Deal);
        Get<Button>("btnAddWaitCard").AddClick(OfferCards);
        Get<Button>("ClearFWMask").AddClick(OpenClearOffer);
        Get<Button>("setBtn").AddClick(OpenSettings);
        Get<Button>("gartbage").AddClick(static () => GameControl.I?.ClickGarbage());
    }

    /// <summary>Cards that are still to come, or that a prop has, would be left out.</summary>
    static void OpenClearOffer()
    {
        if (GameControl.I?.CheckCanOperaCards() == true)
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.clearRemindUI, true);
    }

    static void OfferCards()
    {
        if (GameControl.I?.IsServing != true)
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.foodRemindUI);
    }

    /// <summary>From the settings the level can be left, and a reward that is on its way would be lost.</summary>
    static void OpenSettings()
    {
        if (GameControl.I?.IsServing != true && !LevelModelChangeCtrl.I.Current.IsRewardDue && !MainLevelPlayUICtrl.I.IsShowingReward)
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.NewSettingUI);
    }

    void RestKeys(object[] args)
    {
        if (args[0] is TipUI)
            return;
        var key = foodTransportBtn.GetComponent<EnterKey>()!;
        key.Enabled = false;
        Tween.KillAll(key);
        Tween.Call(TimeForKeys, () => key.Enabled = true).Unscaled().OwnedBy(key);
    }

    void Deal()
    {
        GameControl.I?.PutCards();
        SetTexPutCardNum();
    }
}
