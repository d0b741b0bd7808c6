using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

// The waiting cards, and the bin.
public abstract partial class LevelDisplay
{
    /// <summary>
    /// Seconds after a screen has closed during which Enter deals no cards, because the player may have pressed it for that
    /// screen.
    /// </summary>
    const float DealKeyPause = 1;

    GameObject foodTransportBtn = null!, btnAddWaitCard = null!;
    Text texPutCardNum = null!, texGrayTime = null!;
    Animation garbageAnim = null!;
    GameObject objGarbageEff = null!;
    int shownCards = -1, cardsToTrash;
    bool isGarbageOpen, hasSwallowed;

    public RectTransform putCardRect => foodTransportBtn.RectTransform;

    /// <summary>Shows the number of waiting cards, or the time until new ones arrive if there are none.</summary>
    public void SetTexPutCardNum()
    {
        var level = LevelModelChangeCtrl.I;
        var waiting = level.GetWaitCardNumInGame();
        if (shownCards != waiting)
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
        var gotCards = hasSwallowed;
        isGarbageOpen = open;
        hasSwallowed = false;
        AudioControl.I.PlayAudio(open ? AudioDefine.trashopen : AudioDefine.trashclose);
        objGarbageEff.SetActive(open);
        garbageAnim.Play(open ? "zoqa_eff_garbage01" : gotCards ? "zoqa_eff_garbage04" : "zoqa_eff_garbage03");
    }

    /// <summary>Shakes the bin for each card that lands in it, except for the last one, after which the bin closes.</summary>
    void ShakeBin(int flying)
    {
        hasSwallowed |= flying > 0;
        if (flying > 0 && flying < cardsToTrash)
            garbageAnim.Play("zoqa_eff_garbage02");
        cardsToTrash = flying;
    }

    /// <summary>The bin, and the glow around it while it is open.</summary>
    protected virtual (Animation Bin, GameObject Glow) FindBin() => (Get<Animation>("gartbage"), Get("objGarbageEff"));

    void FindSupply()
    {
        (garbageAnim, objGarbageEff) = FindBin();
        foodTransportBtn = Get("foodTransportBtn");
        btnAddWaitCard = Get("btnAddWaitCard");
        texPutCardNum = Get<Text>("texPutCardNum");
        texGrayTime = Get<Text>("texGrayTime");
        Get<Text>("texMoreCards").Value = "+" + Settings.foodRemind_addFoodNum;
        Get<Button>("foodTransportBtn").AddClick(Deal);
        Get<Button>("btnAddWaitCard").AddClick(OfferCards);
        Get<Button>("ClearFWMask").AddClick(OpenClearOffer);
        Get<Button>("setBtn").AddClick(OpenSettings);
        Get<Button>("gartbage").AddClick(static () => GameControl.I?.ClickGarbage());
    }

    /// <summary>Offers to clear cards. Does nothing while cards are moving, because those would not be cleared.</summary>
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

    /// <summary>
    /// Opens the settings. The player can leave the level there, so nothing happens while a reward is on its way.
    /// </summary>
    static void OpenSettings()
    {
        if (GameControl.I?.IsServing != true && !LevelModelChangeCtrl.I.Current.IsRewardDue && !MainLevelPlayUICtrl.I.IsShowingReward)
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.NewSettingUI);
    }

    void PauseDealKey(object[] args)
    {
        if (args[0] is TipUI)
            return;
        var key = foodTransportBtn.GetComponent<DefaultButton>()!;
        key.Enabled = false;
        Tween.KillAll(key);
        Tween.Call(DealKeyPause, () => key.Enabled = true).Unscaled().OwnedBy(key);
    }

    void Deal()
    {
        GameControl.I?.PutCards();
        SetTexPutCardNum();
    }
}
