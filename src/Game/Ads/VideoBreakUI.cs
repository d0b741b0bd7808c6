using System.Text.Json;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Ads;

/// <summary>
/// A short break: a cup is filled while something happens behind the counter. Players who wait until it is full get their reward.
/// </summary>
public sealed class VideoBreakUI : BaseUI
{
    const string NextThought = "VideoBreakUI_nextThought";

    /// <summary>
    /// Number of texts, and the step from one text to the next. They have no common divisor, so no text is repeated until all
    /// others have been shown.
    /// </summary>
    const int Thoughts = 60, Step = 37;

    /// <summary>Length of the animation that pours a cup.</summary>
    public const int SecondsPerCup = 5;

    const string FirstCity = "city-harbour";
    const float PourBegins = 1.2f, PourEnds = 3.9f, LidCloses = 4.3f;

    static readonly string[] scenes =
        ["pearl", "nap", "foam", "peek", "juggle", "dance", "photo", "tower", "rain", "share", "bubble", "queue"];

    static int lastScene = -1;

    int pouringSound = -1, cups;
    bool isWatched;

    public VideoBreakUI()
    {
        UINode = EUINode.UIMessage;
        CloseAnim = EUIAnim.FadeOut;
        EnableLoading = true;
    }

    /// <summary>
    /// Whether the player has asked for this break to get a reward. The game shows other breaks between levels.
    /// </summary>
    bool IsAskedFor => GetArg<string>() == null;

    protected override void InitializeComponent()
    {
        Get<Button>("close").AddClick(CloseSelf);
        Get<Animation>("stage").Ended += _ => EndCup();
    }

    public override void Refresh()
    {
        if (!IsAskedFor)
            AdsManager.showInterstitialResult("""{"result": "1"}""");
        LevelPopUI.ShowUppermost(isCovered: true);
        Get<Image>("view").ShowCity(LevelModelChangeCtrl.I.Current.Background is { Length: > 0 } city ? city : FirstCity);
        cups = IsAskedFor ? AdControl.I.CupsOfBreak : 1;
        if (IsAskedFor && AdControl.I.IsNextBreakLonger)
            Get<Text>("story").SetLang("VideoBreakUI_round", cups);
        else
            ShowThought();
        Pour();
    }

    void Pour()
    {
        ShowScene();
        Get<Animation>("stage").Play();
        Get<Animation>("thought").Play();
        Tween.Sequence().Unscaled().OwnedBy(this)
            .Insert(PourBegins, Tween.Call(0, () => AudioControl.I.PlayAudio(AudioDefine.bubbling, out pouringSound)))
            .Insert(PourEnds, Tween.Call(0, StopPouring))
            .Insert(LidCloses, Tween.Call(0, static () => AudioControl.I.PlayAudio(AudioDefine.bubbletea)));
    }

    // After a break that was watched to the end, pop-ups stay hidden until the reward has been given, because it may close them.
    protected override void CloseBefore()
    {
        if (!isWatched)
            LevelPopUI.ShowUppermost();
    }

    public override void Dispose()
    {
        StopPouring();
        var isAskedFor = IsAskedFor;
        var answer = JsonSerializer.Serialize(new { videoFlag = GetArg<int>().ToString(), result = isWatched ? "0" : "1" });
        base.Dispose();
        if (isAskedFor)
            AdsManager.afterVideo(answer);
        else
            AdsManager.showInterstitialClose();
        LevelPopUI.ShowUppermost();
    }

    /// <summary>Shows a random scene, but not that of the last break.</summary>
    void ShowScene()
    {
        lastScene = (lastScene + RandomHelper.Random(1, scenes.Length - 1)) % scenes.Length;
        Get<AsyncGameObject>("sceneHolder").Setup("UI/Ads/Scenes/" + scenes[lastScene]);
    }

    void ShowThought()
    {
        var thought = UserDataPrefs.GetInt(NextThought);
        UserDataPrefs.SetInt(NextThought, (thought + Step) % Thoughts);
        Get<Text>("story").SetLang($"VideoBreakUI_thought{thought + 1}");
    }

    void StopPouring() => AudioControl.I.StopAudio(pouringSound);

    void EndCup()
    {
        if (--cups > 0)
        {
            ShowThought();
            Pour();
            return;
        }
        isWatched = true;
        if (IsAskedFor)
            AdControl.I.CountBreak();
        CloseSelf();
    }
}
