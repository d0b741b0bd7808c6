using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;
using Zoqa.Surroundings;

namespace Zoqa.Flow;

/// <summary>The title: covers the game until the first real screen is up behind it and the player opens the shop.</summary>
public sealed class WXStartUI : Component
{
    const float DotTime = 0.5f;
    const int MostDots = 3;

    const float TipTime = 4, TipFadeTime = 0.2f;

    /// <summary>The last ones speak of what a new player meets only later.</summary>
    const int LaterTips = 3;

    /// <summary>Seconds from a game that is there to the button that opens it.</summary>
    const float LongestFill = 5;

    /// <summary>While the game still loads the bar comes ever more slowly to this share of its clip.</summary>
    const float WaitAt = 0.85f, CreepTime = 0.7f;

    /// <summary>Once it is there nobody waits for the bar.</summary>
    const float RestTime = 0.1f;

    static WXStartUI? live;

    Animation clips = null!;
    string loadingWord = "";
    int percent = -1;
    bool isLoaded, isReady;

    /// <summary>Null once the screen is gone.</summary>
    public static WXStartUI? instance => live?.GameObject.World == World.Current ? live : null;

    /// <summary>It only waits for the player: there is time for whatever takes long.</summary>
    public bool IsAtRest { get; private set; }

    /// <summary>That of the street beside it; null until the season is known.</summary>
    public StreetMood? Mood { get; private set; }

    public Text loadingLogo { get; set; } = null!;

    public Text loadingProgress { get; set; } = null!;

    public Text Tip { get; set; } = null!;

    public Image Fill { get; set; } = null!;

    public Button Open { get; set; } = null!;

    public Text OpenLabel { get; set; } = null!;

    public RectTransform Street { get; set; } = null!;

    /// <summary>Comes when it snows.</summary>
    public GameObject Winter { get; set; } = null!;

    /// <summary>For players in China.</summary>
    public AntiAddiction Notice { get; set; } = null!;

    /// <summary>The game knows by now whether it snows.</summary>
    public void ShowSeason()
    {
        Winter.SetActive(StartUICtrl.I.IsSnowing());
        Mood = Winter.ActiveSelf ? StreetMood.WinterDay : StreetMood.Day;
    }

    /// <summary>The next screen is up: when the bar is full the shop can be opened.</summary>
    public void Leave()
    {
        isLoaded = true;
        // The player's language may have been unknown until now.
        OpenLabel.Value = GameFrameLang.Get("WXStartUI_open");
        StartUICtrl.I.StandStill(true);
        if (clips.Playing == "fill")
            clips.Speed = Math.Max(1, (clips.Find("fill")!.Length - clips.Position) / RestTime);
        GameStartEntry.Complete();
        StartRoutine(LetIn());
    }

    public void CloseThis()
    {
        StartUICtrl.I.StandStill(false);
        Transform.Parent!.GameObject.Destroy();
    }

    protected override void Awake()
    {
        live = this;
        clips = GetComponent<Animation>()!;
        clips.Ended += OnClipEnded;
        Open.AddClick(Enter);
        MsgDispatcher.AddEventListener(GlobalEventType.WXStartUI_RefreshLoadShow, OnRefresh);
        MsgDispatcher.AddEventListener(GlobalEventType.LoginProgress, OnLogin);
        Begin();
        CLog.Log($"当前语言环境:{LangModule.LangTypeStatic}：{loadingWord}");
        StartRoutine(ShowDots());
        StartRoutine(ShowTips());
    }

    protected override void Start()
    {
        Transform.Parent!.GameObject.KeepAcrossScenes();
        Notice.InitAntiAddiction(Transform, GameObject.RectTransform, atTop: false, offset: 0);
        Notice.ShowAntiAddiction();
    }

    protected override void Update()
    {
        if (!isReady && Open.GameObject.ActiveInHierarchy)
        {
            isReady = true;
            Log.Info("The shop can be opened");
        }
        if (clips.Playing != "fill")
            return;
        if (!isLoaded)
            clips.Speed = Math.Min(1, (clips.Find("fill")!.Length * WaitAt - clips.Position) / CreepTime);
        if (percent != (int)(Fill.FillAmount * 100))
            loadingProgress.Value = (percent = (int)(Fill.FillAmount * 100)) + "%";
    }

    protected override void OnDestroy()
    {
        CLog.Log("释放了加载界面的资源");
        MsgDispatcher.RemoveEventListener(GlobalEventType.WXStartUI_RefreshLoadShow, OnRefresh);
        MsgDispatcher.RemoveEventListener(GlobalEventType.LoginProgress, OnLogin);
        live = null;
    }

    void Begin()
    {
        loadingWord = GameFrameLang.Get("WXStartUI_loading");
        clips.Play("fill");
        clips.Queue("ready");
    }

    void Enter()
    {
        Open.Interactable = false;
        StartUICtrl.I.StandStill(false);
        Notice.CloseAntiAddiction();
        clips.Play("enter");
        Flatten();
    }

    /// <summary>The street comes nearer as one picture: enlarged, all that is in it would be read once more in full size.</summary>
    void Flatten()
    {
        var picture = Snapshot.Take(Street, Screen.UnitPixels);
        for (var i = 0; i < Street.ChildCount; i++)
            Street.GetChild(i).GameObject.SetActive(false);
        Street.GameObject.AddComponent<RawImage>().Texture = picture;
    }

    void OnClipEnded(string clip)
    {
        if (clip == "fill")
            clips.Speed = 1;
        else if (clip == "ready")
            IsAtRest = true;
        else if (clip == "enter")
            CloseThis();
    }

    /// <summary>The login takes a second attempt, or is given up: the bar begins anew.</summary>
    void OnRefresh(object[] args)
    {
        if (!isLoaded)
            Begin();
    }

    /// <summary>Tells what the player waits for.</summary>
    void OnLogin(object[] args) => loadingWord = GameFrameLang.Get((LoginState)args[0] == LoginState.LoginSynData ? "WXStartUI_sync" : "WXStartUI_login");

    /// <summary>A clip that is missing keeps nobody out.</summary>
    IEnumerator LetIn()
    {
        yield return Wait.RealSeconds(LongestFill);
        if (!Open.GameObject.ActiveInHierarchy)
            CloseThis();
    }

    IEnumerator ShowDots()
    {
        for (var dots = 0; ; dots = (dots + 1) % (MostDots + 1))
        {
            loadingLogo.Value = loadingWord + new string('.', dots);
            yield return Wait.Seconds(DotTime);
        }
    }

    IEnumerator ShowTips()
    {
        var tips = GameFrameLang.Get("WXStartUI_tips").Split('\n');
        for (var i = RandomHelper.Random(0, tips.Length - 1 - LaterTips); ; i++)
        {
            Tip.Value = tips[i % (CharacterInfoControl.I.ChaLevel > 1 ? tips.Length : tips.Length - LaterTips)];
            yield return Tip.FadeTo(1, TipFadeTime);
            yield return Wait.Seconds(TipTime);
            yield return Tip.FadeTo(0, TipFadeTime);
        }
    }
}
