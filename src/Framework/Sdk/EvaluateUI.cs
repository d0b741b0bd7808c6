using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Asks how the player likes the game: with stars, or as the parameter says with one question ("2.51") or three answers ("1").
/// Who likes it is led to the game's page, everybody else is asked for his ideas.
/// </summary>
public sealed class EvaluateUI : BaseUI
{
    /// <summary>Who has seen it so often without an answer is left in peace.</summary>
    const int MostTimes = 3;

    public EvaluateUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIMessage, EUIAnim.FadeIn, EUIAnim.FadeOut);

    public override string UIPath => ResourceCollection.Current?.Evaluate ?? nameof(EvaluateUI);

    string Style => GetArg<string>() ?? "";

    /// <summary>From so many stars on the player likes it.</summary>
    int Threshold => Style switch { "2.1" => 1, "2.4" => 4, _ => 5 };

    public override void Refresh()
    {
        foreach (var name in (string[])["New", "XunWenpingjia", "Old"])
            Get(name).SetActive(false);
        switch (Style)
        {
            case "2.51":
                AskQuestion();
                break;
            case "1":
                AskForOne();
                break;
            default:
                AskForStars();
                break;
        }
        GlobalData.LastShowEvaluateUIDay = GlobalData.Day;
        Report($"open{++GlobalData.ShowEvaluateUICount}");
        if (GlobalData.ShowEvaluateUICount >= MostTimes)
            GlobalData.IsShowEvaluate = 1;
        UserDataPrefs.OnSave();
    }

    void AskQuestion()
    {
        Get("XunWenpingjia").SetActive(true);
        Get<Text>("XwTitle").Value = GameFrameLang.Get("EvaluateUI.xunwenTitle");
        Bind("btnXwNo", "EvaluateUI.xunwenNo", null);
        Bind("btnXwGoEvaluate", "EvaluateUI.xunwenYes", SDKOpenFunction.ShowEvaluate);
    }

    void AskForOne()
    {
        Get("Old").SetActive(true);
        Bind("btnGoEvaluate", null, SDKOpenFunction.ShowEvaluate, "like");
        Bind("btnUnLike", null, SDKOpenFunction.ShowFeedback, "feedback");
        Bind("btnWait", null, null, "close");
    }

    void AskForStars()
    {
        Get("New").SetActive(true);
        Get<Text>("New_title").Value = GameFrameLang.Get("EvaluateUI.Title");
        Get<Text>("New_Des").Value = GameFrameLang.Get("EvaluateUI.Des");
        Bind("NewBtnNext", "EvaluateUI.Ignore", null, "close");
        Bind("NewBtnFasle", "EvaluateUI.False", null);
        Bind("NewBtnTrue", "EvaluateUI.True", SDKOpenFunction.ShowFeedback);
        var stars = Get("NoChoise").GetComponentsInChildren<Button>();
        for (var i = 0; i < stars.Count; i++)
        {
            var count = i + 1;
            stars[i].AddClick(() => Choose(count));
        }
    }

    /// <summary>Stars cannot be taken back; who gives few may say why.</summary>
    void Choose(int count)
    {
        if (Style is "3.4" or "3.5")
        {
            AppUserManager.DriveEvaluateUserChoise(count);
            return;
        }
        SetAnswered();
        Report($"click{count}");
        if (count >= Threshold)
        {
            SDKExtension.Open(SDKOpenFunction.ShowEvaluate);
            CloseSelf();
            return;
        }
        var given = Get("Choise").GetComponentsInChildren<Image>(includeInactive: true);
        for (var i = 0; i < given.Count; i++)
            given[i].GameObject.SetActive(i < count);
        Get("Choise").SetActive(true);
        Get("NewBtnNext").SetActive(false);
        Get("NewBtnTrue").SetActive(true);
        Get("NewBtnFasle").SetActive(true);
    }

    /// <param name="text">Null leaves the button's own.</param>
    /// <param name="page">Where an answer leads; null for none.</param>
    /// <param name="report">What reports call it.</param>
    void Bind(string name, string? text, SDKOpenFunction? page, string? report = null)
    {
        var button = Get<Button>(name);
        if (text != null)
            button.GameObject.GetComponentInChildren<Text>(includeInactive: true)?.Value = GameFrameLang.Get(text);
        button.AddClick(() =>
        {
            if (report != null)
                Report(report);
            if (page is { } answer)
            {
                SetAnswered();
                SDKExtension.Open(answer);
            }
            CloseSelf();
        });
    }

    /// <summary>The single question is not reported, and a promise reports itself.</summary>
    void Report(string label)
    {
        if (Style is not ("2.51" or "3.4" or "3.5"))
            ReportManager.Count(Style == "1" ? "pingjia" : "xingpinjia", label);
    }

    static void SetAnswered()
    {
        GlobalData.IsShowEvaluate = 1;
        UserDataPrefs.OnSave();
    }
}
