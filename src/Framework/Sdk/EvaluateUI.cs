using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Asks the player to rate the game. The online parameter selects the form: one question ("2.51"), three answers ("1"), or stars.
/// Players who like the game are led to its web page, all others are asked for feedback.
/// </summary>
public sealed class EvaluateUI : BaseUI
{
    /// <summary>After this number of times without an answer, the player is no longer asked.</summary>
    const int MaxTimes = 3;

    public EvaluateUI()
    {
        UINode = EUINode.UIMessage;
        OpenAnim = EUIAnim.FadeIn;
        CloseAnim = EUIAnim.FadeOut;
    }

    public override string UIPath => ResourceCollection.Current?.Evaluate ?? nameof(EvaluateUI);

    string Style => GetArg<string>() ?? "";

    /// <summary>Minimum number of stars with which the player is led to the game's web page.</summary>
    int Threshold => Style switch { "2.1" => 1, "2.4" => 4, _ => 5 };

    public override void Refresh()
    {
        foreach (var name in (string[])["New", "XunWenpingjia", "Old"])
            Get(name).SetActive(false);
        switch (Style)
        {
            case "2.51":
                ShowQuestion();
                break;
            case "1":
                ShowThreeAnswers();
                break;
            default:
                ShowStars();
                break;
        }
        GlobalData.LastShowEvaluateUIDay = GlobalData.Day;
        Report($"open{++GlobalData.ShowEvaluateUICount}");
        if (GlobalData.ShowEvaluateUICount >= MaxTimes)
            GlobalData.IsShowEvaluate = 1;
        UserDataPrefs.OnSave();
    }

    void ShowQuestion()
    {
        Get("XunWenpingjia").SetActive(true);
        Get<Text>("XwTitle").Value = GameFrameLang.Get("EvaluateUI.xunwenTitle");
        Bind("btnXwNo", "EvaluateUI.xunwenNo", null);
        Bind("btnXwGoEvaluate", "EvaluateUI.xunwenYes", SDKOpenFunction.ShowEvaluate);
    }

    void ShowThreeAnswers()
    {
        Get("Old").SetActive(true);
        Bind("btnGoEvaluate", null, SDKOpenFunction.ShowEvaluate, "like");
        Bind("btnUnLike", null, SDKOpenFunction.ShowFeedback, "feedback");
        Bind("btnWait", null, null, "close");
    }

    void ShowStars()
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

    /// <summary>Accepts the rating. A player who gives few stars is asked for feedback.</summary>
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

    /// <param name="text">Key of the button's text; null keeps its own.</param>
    /// <param name="page">Page that the button opens; null if it only closes the screen.</param>
    /// <param name="report">Name of the answer in reports; null to report nothing.</param>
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

    /// <summary>
    /// Reports a step, except for the single question. <see cref="IDriveEvaluateProcedure"/> reports those with a reward.
    /// </summary>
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
