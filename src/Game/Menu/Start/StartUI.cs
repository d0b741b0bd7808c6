using System.Collections;
using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Lies over the map between two levels: the way into the next one, and those to everything else.</summary>
public sealed class StartUI : BaseUI
{
    const float Tick = 1;
    const int FlyingCoins = 5;
    const float CoinGap = 0.1f;

    /// <summary>So long a new city is seen at least before a window lies over it.</summary>
    const float TimeToLand = 2;

    readonly GameObject? shop = MainLevelPlayUIMono.I?.GameObject;
    readonly List<EntryArea> areas = [];
    readonly List<StartUSliderItem> toggles = [];
    readonly EntrySpeaker speaker;
    Predicate<Rect> isCovered = null!;
    MapControl? map;

    float sinceTick;
    double arrivedAt;
    bool isSettingOut;

    public StartUI() => (speaker, OpenSound, CloseSound) = (new(this), 0, 0);

    static LevelControl Level => LevelControl.I;

    static StartUICtrl Control => StartUICtrl.I;

    static Dictionary<int, HomeUIDyBtnConfig> Rows => ConfigMgr.Instance.dicHomeUIDyBtn;

    /// <summary>The next city waits until the van has arrived.</summary>
    internal bool IsTravelling => GetArg<StartOpenReason>() == StartOpenReason.PassLevelBack;

    /// <summary>The player looks at the new city, and reads what the map says of it.</summary>
    internal bool IsLanding => IsTravelling && (Time.UnscaledNow < arrivedAt + TimeToLand || map is { IsSpeaking: true });

    /// <summary>The player is here, and did not set out again.</summary>
    bool IsAtRest => !isSettingOut && gameObject.Exists() && GameFrameEntry.GetModule<UIModule>().GetUI<StartUI>() == this;

    protected override void Awake()
    {
        shop?.SetActive(false);
        // Without a map there is still a way on.
        Safely.Call(this, static screen => screen.map = MapControl.OpenMapUI(screen.IsTravelling));
        Get<Button>("StartGameBtn").AddClick(Play);
        Get("NextTipBg").AddClick(Play);
        Get("funcEntryAssistant").GetComponentInChildren<Button>()!.AddClick(static () => Control.AddStartUIPopType(StartUIPopType.AssistantUI));
        Get("coinBg").AddClick(static () => MainLevelPlayUICtrl.I.ShowTip("StartUI_coins"));
        Get("strickerBg").SetActive(WeekLimitChallControl.I.controlData.isOpen);
        Get("strickerBg").AddClick(static () => MainLevelPlayUICtrl.I.ShowTip("StartUI_stickers"));
        Get<Button>("setBtn").AddClick(static () => Control.Choose(static () => Control.Open(StartUIPopType.settingUI)));
        if (!PersonalInfoControl.IsOpenPersonalize)
            FillCorner();
        ShowNextCity();
        ShowMoney();
        WearFront([]);
        ShowSeason([]);
        Listen(GlobalEventType.RefreshPersonalizeTopic, WearFront);
        Listen(GlobalEventType.ChristmasActStateChange, ShowSeason);
        Listen(GlobalEventType.RefreshPersonalizeMapBgm, static _ => CustomizationControl.I.PlayMapBGM());
        Listen(GlobalEventType.Item_ItemChange, _ => ShowMoney());
        ArrangeEntries();
        UpdateManager.AddHandle(Update);
    }

    /// <summary>Lets coins that the player has got fly to their counter.</summary>
    public void FlyCoins(Vector3 from)
    {
        AudioControl.I.PlayAudio(AudioDefine.CoinFly);
        App.Make<ICoinEffectManager>().SpawnCoinFlyEffects(from, Get("coinText").Transform.Position, null, FlyingCoins, CoinGap);
    }

    /// <summary>Where it shows how many the player has of something; null for most things.</summary>
    public Transform? CounterOf(int item) => item switch
    {
        ItemHConst.ItemId_Gold => Get("coin").Transform,
        ItemHConst.Item_Tiezhi => Get("sticker").Transform,
        _ => null,
    };

    /// <summary>What has waited behind another place may come now.</summary>
    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        if (visible)
            Control.OpenNext();
    }

    /// <summary>Behind a screen that covers everything, the map need not be drawn either.</summary>
    protected override void VisibleImp(bool visible)
    {
        base.VisibleImp(visible);
        map?.GameObject.SetActive(visible);
    }

    protected override void OpenLater()
    {
        Get("eff_StartGame").SetActive(true);
        WXStartUI.instance?.Leave();
        World.Current.Routines.Start(Begin(), this);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        UpdateManager.RemoveHandle(Update);
        Control.CloseUI();
        ForceGuideUI.End();
        map?.CloseMapUI();
        // The next start screen may have it by the time this one is gone.
        map = null;
        shop?.SetActive(true);
    }

    /// <summary>Nothing happens behind the title.</summary>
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

    /// <summary>The player has come to rest: now the rest of the game may speak up.</summary>
    void Arrive()
    {
        if (!IsAtRest)
            return;
        arrivedAt = Time.UnscaledNow;
        Get("NextTipBg").SetActive(true);
        AddEntries();
        if (CharacterInfoControl.I.ChaLevel > 1)
            map?.FreeGoal();
        GameFrameMono.EnterHomeUI();
        Control.StartCheckPopUI(Rest);
    }

    /// <summary>Nothing lies over the map any more: the last entries come.</summary>
    void Rest()
    {
        if (!IsAtRest)
            return;
        RefreshEntries();
        speaker.Speak();
    }

    /// <summary>The button of a feature; null when it is not to be seen.</summary>
    internal GameObject? PlaceOf(DynamicBtn entry) => areas.Select(area => area.Find(entry)).FirstOrDefault(static button => button != null);

    void Play()
    {
        if (isSettingOut || !Control.CheckComPop)
            return;
        if (Level.IsPassAllLevel)
            Control.AskForMore(Drive);
        else
            Drive();
    }

    /// <summary>The player goes to the next city. Nothing that waits may open any more: it would lie over it.</summary>
    public void Drive()
    {
        isSettingOut = true;
        Control.CloseUI();
        Level.isReplayLevel = false;
        Level.isNeedResetBox |= Level.IsComLevel;
        TransitionUI.Show(LevelModelChangeCtrl.I.EnterLevel);
    }

    void ShowNextCity()
    {
        var tables = ConfigMgr.Instance;
        var next = tables.GetCityConfigByLevel(CharacterInfoControl.I.ChaLevel);
        Get("NextTipBg").SetActive(false);
        var tip = next == null || Level.IsPassAllLevel ? "StartUI_completeAll" : Level.IsComLevel ? "StartUI_tip" : "StartUI_back";
        Get<Text>("nextTipText").SetLang(tip, new Lang { key = next?.name ?? "" });
        if (next != null)
            Get<Image>("imgNextCity").SetSpriteNew(next.imageName, AtlasConst.CityIconAtlasName);
    }

    void ShowMoney()
    {
        Get<Text>("coinText").Value = CharacterInfoControl.I.SeenCoins.ToBigNumExtension();
        Get<Text>("strickerText").Value = $"{ItemhControl.I.GetItemCount(ItemHConst.Item_Tiezhi)}";
    }

    void ShowSeason(object[] args)
    {
        Get("objSnowEff").SetActive(Control.IsSnowing());
        map?.Snow.SetActive(Control.IsSnowing());
    }

    /// <summary>Where players have no card of their own, the settings and the counters take its place.</summary>
    void FillCorner()
    {
        var settings = Get<RectTransform>("setBtn");
        settings.AnchorMin = settings.AnchorMax = Vector2.UnitY;
        settings.AnchoredPosition = new(85, -75);
        Get<RectTransform>("coinBg").AnchoredPosition = new(300, -70);
        Get<RectTransform>("strickerBg").AnchoredPosition = new(568, -70);
    }

    /// <summary>The awning of the player's shop.</summary>
    void WearFront(object[] args) => Get<Image>("awning").OverrideSprite = CustomizationControl.I.GetSprite(TopicPart.Awning);

    void AddEntries()
    {
        // Where nothing is folded away, entries stand where their rows say.
        var folding = new ZoqaIconStorageParam().ReadConfig() is { isOpen: true } open ? open : new();
        Level.CheckCurStartUIShowSlideState();
        Add("objLeftup", DynamicBtnAreaType.LeftUp, folding, folding.noHideInSlider_Left);
        Add("objRightup", DynamicBtnAreaType.RightUp, folding, folding.noHideInSlider_Right);
        Add("objLeftDown", DynamicBtnAreaType.LeftDown, folding, []);
        Add("objRightDown", DynamicBtnAreaType.RightDown, folding, []);
        ArrangeEntries();
        if (!folding.isOpen)
            return;
        AddToggle(areas[0], -1, static () => Level.CurStartUIShowSlideState_leftUp, static isOpen => Level.CurStartUIShowSlideState_leftUp = isOpen);
        AddToggle(areas[1], 1, static () => Level.CurStartUIShowSlideState_rightUp, static isOpen => Level.CurStartUIShowSlideState_rightUp = isOpen);
    }

    /// <param name="staying">Never folded away. They come first, in this order.</param>
    void Add(string name, DynamicBtnAreaType type, ZoqaIconStorageParamData folding, List<int> staying)
    {
        var (rows, settings, layout) = (Rows, ConfigMgr.Instance.settingConfig, Get<VerticalLayout_M>(name));
        layout.itemGapH = (float)(ProcessControl.I.IsCN ? settings.startUIBtnGap_CN : settings.startUIBtnGap_noCN);
        areas.Add(new(layout,
            from entry in Control.Entries
            let row = rows.GetValueOrDefault((int)entry.Id)
            where row != null && AreaOf(row, folding) == type
            orderby staying.IndexOf(row.id), row.rankIndex
            select (entry, row), staying));
    }

    /// <summary>The rows above have the room that those below leave them.</summary>
    void ArrangeEntries()
    {
        foreach (var (upper, lower) in areas.Take(2).Zip(areas.Skip(2)))
        {
            lower.Arrange();
            upper.Arrange(upper.Layout.RectTrans.LocalPosition.Y - lower.Layout.RectTrans.LocalPosition.Y - lower.Length(isFolded: false));
        }
        RectTransform[] buttons = [Get<RectTransform>("StartGameBtn"), Get<RectTransform>("NextTipBg"), Get<RectTransform>("funcEntryAssistant"), .. areas.SelectMany(static area => area.Places)];
        isCovered = new MapCovers(buttons, Get<RectTransform>("awning"), Get("objSnowEff")).Hide;
    }

    /// <summary>Above, an entry stands at the side where it always stays, whatever its row says.</summary>
    static DynamicBtnAreaType AreaOf(HomeUIDyBtnConfig row, ZoqaIconStorageParamData folding) => (DynamicBtnAreaType)row.areaType switch
    {
        DynamicBtnAreaType.LeftUp or DynamicBtnAreaType.RightUp when folding.noHideInSlider_Left.Contains(row.id) => DynamicBtnAreaType.LeftUp,
        DynamicBtnAreaType.LeftUp or DynamicBtnAreaType.RightUp when folding.noHideInSlider_Right.Contains(row.id) => DynamicBtnAreaType.RightUp,
        var area => area,
    };

    /// <param name="side">-1 for the left one, which is seen in a mirror.</param>
    void AddToggle(EntryArea area, int side, Func<bool> isOpen, Action<bool> setOpen)
    {
        var toggle = new StartUSliderItem(area, isOpen, setOpen);
        toggle.Instantiate(area.Layout.RectTrans);
        toggle.transform.LocalScale = new(side, 1, 1);
        toggles.Add(toggle);
    }

    /// <summary>Entries come, go and have news while the player looks at them.</summary>
    void Update()
    {
        speaker.Update();
        if (map is { IsActiveAndEnabled: true })
            map.CheckNames(isCovered);
        sinceTick += Time.UnscaledDeltaTime;
        if (sinceTick < Tick)
            return;
        RefreshEntries();
    }

    void RefreshEntries()
    {
        sinceTick = 0;
        var (changed, isNewDay) = (false, Level.CheckCurStartUIShowSlideState());
        foreach (var area in areas)
            changed |= area.Refresh();
        if (changed)
            ArrangeEntries();
        foreach (var toggle in toggles)
            if (changed || isNewDay)
                toggle.Refresh();
            else
                toggle.RefreshNews();
    }
}
