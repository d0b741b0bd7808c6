using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Flow;

/// <summary>Covers the game from the very first picture until the first real screen is up. Its percentage counts by itself.</summary>
public sealed class WXStartUI : Component
{
    const float StepTime = 0.1f;
    const int StepsPerDot = 5, MostDots = 3;

    /// <summary>In which the bar fills and the screen dissolves.</summary>
    const float LeaveTime = 0.25f, DissolveTime = 0.15f;

    /// <summary>How eagerly the pearl follows the percentage, and how far it rolls in one radian.</summary>
    const float PearlHaste = 24, PearlRadius = 54;

    const float TipTime = 4, TipFadeTime = 0.2f;

    int progress;
    float shownProgress;
    int tickCount, dotCount;
    string loadingWord = "";

    /// <summary>Null once the screen is gone.</summary>
    public static WXStartUI? instance { get; private set; }

    public Text loadingLogo { get; set; } = null!;

    public Text loadingProgress { get; set; } = null!;

    public Text Tip { get; set; } = null!;

    public Image Fill { get; set; } = null!;

    public Image Pearl { get; set; } = null!;

    /// <summary>The next screen is up: the bar fills and this screen goes.</summary>
    public void Leave()
    {
        SetProgress();
        GameObject.GetOrAddComponent<CanvasGroup>().FadeTo(0, DissolveTime).Delayed(LeaveTime - DissolveTime).Unscaled();
        GameFrameEntry.GetModule<TimeModule>().AddFrameTimer(LeaveTime, false, static () => instance?.CloseThis());
    }

    /// <summary>Everything is done.</summary>
    public void SetProgress() => progress = 100;

    public void CloseThis() => Transform.Parent!.GameObject.Destroy();

    protected override void Awake()
    {
        instance = this;
        ShowWord();
        CLog.Log($"当前语言环境:{LangModule.LangTypeStatic}：{loadingWord}");
        MsgDispatcher.AddEventListener(GlobalEventType.WXStartUI_RefreshLoadShow, OnRefresh);
        StartRoutine(Count());
        StartRoutine(ShowTips());
    }

    protected override void Start() => Transform.Parent!.GameObject.KeepAcrossScenes();

    protected override void Update()
    {
        shownProgress += (progress - shownProgress) * (1 - MathF.Exp(-PearlHaste * Time.DeltaTime));
        Fill.FillAmount = shownProgress / 100;
        var length = Fill.RectTransform.Size.X;
        var rest = length * (1 - Fill.FillAmount);
        Pearl.RectTransform.AnchoredPosition = Pearl.RectTransform.AnchoredPosition with { X = length / 2 - rest };
        Pearl.Transform.LocalRotation = Angles.Turn(float.RadiansToDegrees(rest / PearlRadius));
    }

    protected override void OnDestroy()
    {
        CLog.Log("释放了加载界面的资源");
        MsgDispatcher.RemoveEventListener(GlobalEventType.WXStartUI_RefreshLoadShow, OnRefresh);
        instance = null;
    }

    IEnumerator Count()
    {
        while (true)
        {
            yield return Wait.Seconds(StepTime);
            progress = Math.Min(progress + 1, 100);
            loadingProgress.Value = progress + "%";
            if (++tickCount < StepsPerDot)
                continue;
            tickCount = 0;
            dotCount = (dotCount + 1) % (MostDots + 1);
            loadingLogo.Value = loadingWord + new string('.', dotCount);
        }
    }

    IEnumerator ShowTips()
    {
        var tips = GameFrameLang.Get("WXStartUI_tips").Split('\n');
        for (var i = RandomHelper.Random(0, tips.Length - 1); ; i++)
        {
            Tip.Value = tips[i % tips.Length];
            yield return Tip.FadeTo(1, TipFadeTime);
            yield return Wait.Seconds(TipTime);
            yield return Tip.FadeTo(0, TipFadeTime);
        }
    }

    /// <summary>The login takes a second attempt: the display begins anew.</summary>
    void OnRefresh(object[] args)
    {
        progress = 0;
        ShowWord();
    }

    void ShowWord() => loadingLogo.Value = loadingWord = GameFrameLang.Get("WXStartUI_loading");
}
