using System.Collections;
using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The start screen, in front of the map. Its buttons lead to the next level and to all features.</summary>
public sealed class StartUI : BaseUI
{
    const float SecondsBetweenRefreshes = 1;
    const int FlyingCoins = 5;
    const float CoinGap = 0.1f;

    /// <summary>Seconds for which a new city stays visible before a pop-up covers it.</summary>
    const float TimeToLand = 2;

    readonly GameObject? shop = MainLevelPlayUIMono.I?.GameObject;
    readonly List<EntryColumn> columns = [];
    readonly List<StartUSliderItem> toggles = [];
    readonly FeatureHints hints;
    Predicate<Rect> isCovered = null!;
    MapControl? map;

    float sinceRefresh;
    double arrivedAt;
    bool isLeaving;

    public StartUI()
    {
        hints = new(this);
        OpenSound = 0;
        CloseSound = 0;
    }

    static LevelControl Level => LevelControl.I;

    /// <summary>Whether the player has just passed a city, so that the van drives to the next one first.</summary>
    internal bool IsTravelling => GetArg<StartOpenReason>() == StartOpenReason.PassLevelBack;

    /// <summary>Whether the player is still looking at a new city. Pop-ups wait until this is false.</summary>
    internal bool IsLanding => IsTravelling && (Time.UnscaledNow < arrivedAt + TimeToLand || map is { IsSpeaking: true });

    /// <summary>Whether the screen is open and the player has not started a level.</summary>
    bool IsStaying => !isLeaving && gameObject.Exists() && Screens.GetUI<StartUI>() == this;

    protected override void Awake()
    {
        shop?.SetActive(false);
        // If the map cannot be loaded, the player can still start the next level.
        Safely.Call(this, static screen => screen.map = MapControl.OpenMapUI(screen.IsTravelling));
        Get<Button>("StartGameBtn").AddClick(Play);
        Get("NextTipBg").AddClick(Play);
        Get("funcEntryAssistant").GetComponentInChildren<Button>()!.AddClick(static () => Home.AddStartUIPopType(StartUIPopType.AssistantUI));
        Get("coinBg").AddClick(static () => MainLevelPlayUICtrl.I.ShowTip("StartUI_coins"));
        Get("strickerBg").SetActive(WeekLimitChallControl.I.controlData.isOpen);
        Get("strickerBg").AddClick(static () => MainLevelPlayUICtrl.I.ShowTip("StartUI_stickers"));
        Get<Button>("setBtn").AddClick(static () => Home.RunIfReady(static () => Home.Open(StartUIPopType.settingUI)));
        if (!PersonalInfoControl.IsOpenPersonalize)
            FillCorner();
        ShowNextCity();
        ShowMoney();
        ShowAwning([]);
        ShowSeason([]);
        Listen(GlobalEventType.RefreshPersonalizeTopic, ShowAwning);
        Listen(GlobalEventType.ChristmasActStateChange, ShowSeason);
        Listen(GlobalEventType.RefreshPersonalizeMapBgm, static _ => CustomizationControl.I.ResumeBGM());
        Listen(GlobalEventType.Item_ItemChange, _ => ShowMoney());
        ArrangeEntries();
        UpdateManager.AddHandle(Update);
    }

    /// <summary>Shows coins that fly from a place in the world to the counter.</summary>
    public void FlyCoins(Vector3 from)
    {
        AudioControl.I.PlayAudio(AudioDefine.CoinFly);
        App.Make<ICoinEffectManager>().SpawnCoinFlyEffects(from, Get("coinText").Transform.Position, null, FlyingCoins, CoinGap);
    }

    /// <summary>The counter that shows how many items of a kind the player has; null for most items.</summary>
    public Transform? CounterOf(int item) => item switch
    {
        ItemHConst.ItemId_Gold => Get("coin").Transform,
        ItemHConst.Item_Tiezhi => Get("sticker").Transform,
        _ => null,
    };

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        // Pop-ups have waited while another screen hid this one.
        if (visible)
            Home.OpenNext();
    }

    // Also hides the map, which need not be drawn behind a screen that covers everything.
    protected override void VisibleImp(bool visible)
    {
        base.VisibleImp(visible);
        map?.GameObject.SetActive(visible);
    }

    protected override void OpenLater()
    {
        Get("eff_StartGame").SetActive(true);
        WXStartUI.instance?.FinishLoading();
        World.Current.Routines.Start(Begin(), this);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        UpdateManager.RemoveHandle(Update);
        Home.CloseUI();
        ForceGuideUI.End();
        map?.CloseMapUI();
        // The next start screen may already use the map before this one is destroyed.
        map = null;
        shop?.SetActive(true);
    }

    /// <summary>Waits until the title screen has gone, then starts the movements on the map.</summary>
    IEnumerator Begin()
    {
        yield return Wait.For(static () => WXStartUI.instance == null);
        if (!IsTravelling && CharacterInfoControl.I.ChaLevel == 1)
            map?.ShowGoal();
        if (IsTravelling && map is { IsActiveAndEnabled: true })
            map.CarMove(Arrive);
        else
            Arrive();
    }

    /// <summary>Called when the map has stopped. Adds the feature buttons and lets pop-ups open.</summary>
    void Arrive()
    {
        if (!IsStaying)
            return;
        arrivedAt = Time.UnscaledNow;
        Get("NextTipBg").SetActive(true);
        AddEntries();
        if (CharacterInfoControl.I.ChaLevel > 1)
            map?.RevealGoal();
        GameFrameMono.EnterHomeUI();
        Home.StartCheckPopUI(OnNoPopUps);
    }

    /// <summary>Called when no pop-up is left. Adds the buttons that have waited for it, and explains a feature.</summary>
    void OnNoPopUps()
    {
        if (!IsStaying)
            return;
        RefreshEntries();
        hints.Explain();
    }

    /// <summary>The button of a feature; null if it is not visible.</summary>
    internal GameObject? FindButton(DynamicBtn entry) =>
        columns.Select(column => column.Find(entry)).FirstOrDefault(static button => button != null);

    void Play()
    {
        if (isLeaving || !Home.CheckComPop)
            return;
        if (Level.IsPassAllLevel)
            Home.AskToContinue(StartLevel);
        else
            StartLevel();
    }

    /// <summary>Starts the next level. Pop-ups that still wait stay closed, because they would cover the level.</summary>
    public void StartLevel()
    {
        isLeaving = true;
        Home.CloseUI();
        Level.isReplayLevel = false;
        Level.isNeedResetBox |= Level.IsComLevel;
        TransitionUI.Show(LevelModelChangeCtrl.I.EnterLevel);
    }

    void ShowNextCity()
    {
        var next = Tables.GetCityConfigByLevel(CharacterInfoControl.I.ChaLevel);
        Get("NextTipBg").SetActive(false);
        var tip = next == null || Level.IsPassAllLevel ? "StartUI_completeAll" : Level.IsComLevel ? "StartUI_tip" : "StartUI_back";
        Get<Text>("nextTipText").SetLang(tip, new Lang { key = next?.name ?? "" });
        if (next != null)
            Get<Image>("imgNextCity").SetSpriteNew(next.imageName, AtlasConst.CityIconAtlasName);
    }

    void ShowMoney()
    {
        Get<Text>("coinText").Value = CharacterInfoControl.I.ChaCoin.ToBigNumExtension();
        Get<Text>("strickerText").Value = $"{ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi)}";
    }

    void ShowSeason(object[] args)
    {
        Get("objSnowEff").SetActive(Home.IsSnowing());
        map?.Snow.SetActive(Home.IsSnowing());
    }

    /// <summary>Moves the settings button and the counters to the place of the player's card, if the game has none.</summary>
    void FillCorner()
    {
        var settings = Get<RectTransform>("setBtn");
        settings.AnchorMin = settings.AnchorMax = Vector2.UnitY;
        settings.AnchoredPosition = new(85, -75);
        Get<RectTransform>("coinBg").AnchoredPosition = new(300, -70);
        Get<RectTransform>("strickerBg").AnchoredPosition = new(568, -70);
    }

    void ShowAwning(object[] args) => Get<Image>("awning").OverrideSprite = CustomizationControl.I.GetSprite(TopicPart.Awning);

    void AddEntries()
    {
        // If the parameter is switched off, its lists are empty, so all buttons are placed as their table rows say.
        var folding = new ZoqaIconStorageParam().ReadConfig() is { isOpen: true } open ? open : new();
        Level.CheckCurStartUIShowSlideState();
        Add("objLeftup", DynamicBtnAreaType.LeftUp, folding, folding.noHideInSlider_Left);
        Add("objRightup", DynamicBtnAreaType.RightUp, folding, folding.noHideInSlider_Right);
        Add("objLeftDown", DynamicBtnAreaType.LeftDown, folding, []);
        Add("objRightDown", DynamicBtnAreaType.RightDown, folding, []);
        ArrangeEntries();
        if (!folding.isOpen)
            return;
        AddToggle(columns[0], -1,
            static () => Level.CurStartUIShowSlideState_leftUp, static isOpen => Level.CurStartUIShowSlideState_leftUp = isOpen);
        AddToggle(columns[1], 1,
            static () => Level.CurStartUIShowSlideState_rightUp, static isOpen => Level.CurStartUIShowSlideState_rightUp = isOpen);
    }

    /// <param name="staying">The ids of the buttons that are never folded away. They come first, in this order.</param>
    void Add(string name, DynamicBtnAreaType type, ZoqaIconStorageParamData folding, List<int> staying)
    {
        var layout = Get<VerticalLayout_M>(name);
        layout.itemGapH = (float)(ProcessControl.I.IsCN ? Settings.startUIBtnGap_CN : Settings.startUIBtnGap_noCN);
        columns.Add(new(layout,
            from entry in Home.Entries
            let row = Tables.dicHomeUIDyBtn.GetValueOrDefault((int)entry.Id)
            where row != null && AreaOf(row, folding) == type
            orderby staying.IndexOf(row.id), row.rankIndex
            select (entry, row), staying));
    }

    /// <summary>Positions all buttons. An upper column gets the space that the column below it leaves.</summary>
    void ArrangeEntries()
    {
        foreach (var (upper, lower) in columns.Take(2).Zip(columns.Skip(2)))
        {
            lower.Arrange();
            var distance = upper.Layout.RectTrans.LocalPosition.Y - lower.Layout.RectTrans.LocalPosition.Y;
            upper.Arrange(distance - lower.Height(isFolded: false));
        }
        RectTransform[] buttons =
        [
            Get<RectTransform>("StartGameBtn"), Get<RectTransform>("NextTipBg"), Get<RectTransform>("funcEntryAssistant"),
            .. columns.SelectMany(static column => column.Places),
        ];
        isCovered = new MapCovers(buttons, Get<RectTransform>("awning"), Get("objSnowEff")).IsCovered;
    }

    /// <summary>
    /// The column of a button, as its table row says. Buttons that are never folded away are in the column whose list contains
    /// them.
    /// </summary>
    static DynamicBtnAreaType AreaOf(HomeUIDyBtnConfig row, ZoqaIconStorageParamData folding) => (DynamicBtnAreaType)row.areaType switch
    {
        DynamicBtnAreaType.LeftUp or DynamicBtnAreaType.RightUp when folding.noHideInSlider_Left.Contains(row.id) => DynamicBtnAreaType.LeftUp,
        DynamicBtnAreaType.LeftUp or DynamicBtnAreaType.RightUp when folding.noHideInSlider_Right.Contains(row.id) => DynamicBtnAreaType.RightUp,
        var area => area,
    };

    /// <param name="side">1 for the right column; -1 for the left one, which mirrors the arrow.</param>
    void AddToggle(EntryColumn column, int side, Func<bool> isOpen, Action<bool> setOpen)
    {
        var toggle = new StartUSliderItem(column, isOpen, setOpen);
        toggle.Instantiate(column.Layout.RectTrans);
        toggle.transform.LocalScale = new(side, 1, 1);
        toggles.Add(toggle);
    }

    void Update()
    {
        hints.Update();
        if (map is { IsActiveAndEnabled: true })
            map.CheckNames(isCovered);
        sinceRefresh += Time.UnscaledDeltaTime;
        if (sinceRefresh < SecondsBetweenRefreshes)
            return;
        RefreshEntries();
    }

    void RefreshEntries()
    {
        sinceRefresh = 0;
        var changed = false;
        var isNewDay = Level.CheckCurStartUIShowSlideState();
        foreach (var column in columns)
            changed |= column.Refresh();
        if (changed)
            ArrangeEntries();
        foreach (var toggle in toggles)
            if (changed || isNewDay)
                toggle.Refresh();
            else
                toggle.RefreshDot();
    }
}
