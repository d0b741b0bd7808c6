using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Flow;

/// <summary>The title. It covers the game until the first screen behind it is ready and the player opens the shop.</summary>
public sealed class WXStartUI : Component
{
    const float DotTime = 0.5f;
    const int MaxDots = 3;

    const float TipTime = 4, TipFadeTime = 0.2f;

    /// <summary>Number of tips at the end of the list that are only shown after the first city.</summary>
    const int LaterTips = 3;

    /// <summary>Seconds after which the title closes by itself, if the button that opens the shop has not appeared.</summary>
    const float MaxFillTime = 5;

    /// <summary>Progress of the bar, from 0 to 1, at which it slows to a halt while the game is still loading.</summary>
    const float WaitAt = 0.85f;

    /// <summary>Seconds of this slowdown: the speed is the remaining distance divided by this value.</summary>
    const float SlowdownTime = 0.7f;

    /// <summary>Seconds in which the bar fills up when the game has loaded.</summary>
    const float FillUpTime = 0.1f;

    static WXStartUI? live;

    Animation clips = null!;
    string loadingWord = "";
    int percent = -1;
    bool isLoaded, isReady;

    /// <summary>The title of the current game; null when it has closed.</summary>
    public static WXStartUI? instance => live?.GameObject.World == World.Current ? live : null;

    /// <summary>Whether the title only waits for the player, so that there is time for long tasks.</summary>
    public bool IsAtRest { get; private set; }

    /// <summary>Mood for the street beside the game; null until the season is known.</summary>
    public StreetMood? Mood { get; private set; }

    public Text loadingLogo { get; set; } = null!;

    public Text loadingProgress { get; set; } = null!;

    public Text Tip { get; set; } = null!;

    public Image Fill { get; set; } = null!;

    public Button Open { get; set; } = null!;

    public Text OpenLabel { get; set; } = null!;

    public RectTransform Street { get; set; } = null!;

    /// <summary>Part of the picture that is only visible while it snows.</summary>
    public GameObject Winter { get; set; } = null!;

    /// <summary>Legal notice for players in China.</summary>
    public AntiAddiction Notice { get; set; } = null!;

    /// <summary>Adapts the picture to the season. Call it when the season is known.</summary>
    public void ShowSeason()
    {
        Winter.SetActive(Home.IsSnowing());
        Mood = Winter.ActiveSelf ? StreetMood.WinterDay : StreetMood.Day;
    }

    /// <summary>Shows the button that opens the shop as soon as the bar is full. Call it when the next screen is ready.</summary>
    public void FinishLoading()
    {
        isLoaded = true;
        // Set only now, because the player's language may have been unknown before.
        OpenLabel.Value = GameFrameLang.Get("WXStartUI_open");
        Home.PauseAnimations(true);
        if (clips.Playing == "fill")
            clips.Speed = Math.Max(1, (clips.Find("fill")!.Length - clips.Position) / FillUpTime);
        GameStartEntry.Complete();
        StartRoutine(CloseIfStuck());
    }

    public void CloseThis()
    {
        Home.PauseAnimations(false);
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
            clips.Speed = Math.Min(1, (clips.Find("fill")!.Length * WaitAt - clips.Position) / SlowdownTime);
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
        Home.PauseAnimations(false);
        Notice.CloseAntiAddiction();
        clips.Play("enter");
        Flatten();
    }

    /// <summary>
    /// Replaces the street by a single picture of it, because enlarging it would load all its textures in a larger size.
    /// </summary>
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

    /// <summary>Restarts the bar, because the login is tried again or has been given up.</summary>
    void OnRefresh(object[] args)
    {
        if (!isLoaded)
            Begin();
    }

    /// <summary>Shows which step of the login the player is waiting for.</summary>
    void OnLogin(object[] args) => loadingWord = (LoginState)args[0] switch
    {
        LoginState.CheckServerConnection when !LoginControl.HasDownloadedShop => GameFrameLang.Get("WXStartUI_login"),
        LoginState.CheckServerConnection or LoginState.LoginSynData => GameFrameLang.Get("WXStartUI_sync"),
        _ => loadingWord,
    };

    /// <summary>
    /// Closes the title if the button that opens the shop does not appear, for example because a clip is missing.
    /// </summary>
    IEnumerator CloseIfStuck()
    {
        yield return Wait.UnscaledSeconds(MaxFillTime);
        if (!Open.GameObject.ActiveInHierarchy)
            CloseThis();
    }

    IEnumerator ShowDots()
    {
        for (var dots = 0; ; dots = (dots + 1) % (MaxDots + 1))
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
