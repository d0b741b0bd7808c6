/*
 * Checks when the game asks for a rating, which answers settle the question and when a good rating
 * earns a gift. Most tests call Start with the text of parameters.json, ask through AppUserManager
 * and click buttons of EvaluateUI. The gift test leaves the dialog out and drives a Gift procedure
 * directly.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Sdk;

public sealed class EvaluateTests : GameRun
{
    /// <summary>
    /// Five stars finish the dialog at once, while four stars lead to a second step that NewBtnTrue
    /// finishes. The buttons NewBtnNext and btnWait close it without an answer.
    /// </summary>
    [Theory]
    [InlineData("", "5", "", true)]
    [InlineData("", "4", "NewBtnTrue", true)]
    [InlineData("2.1", "1", "", true)]
    [InlineData("", "NewBtnNext", "", false)]
    [InlineData("1", "btnUnLike", "", true)]
    [InlineData("1", "btnWait", "", false)]
    [InlineData("2.51", "btnXwGoEvaluate", "", true)]
    public void Rating_is_requested_once(string style, string first, string then, bool isAnswer)
    {
        Start($$"""{"homepage": "https://example.org", "pingjia2020": "{{style}}"}""");
        Assert.True(AppUserManager.ShowEvaluate_M());
        RunUntil(static () => Screens.GetUI<EvaluateUI>() is { isInstance: true });
        Press(first);
        if (then != "")
            Press(then);
        Assert.Null(Screens.GetUI<EvaluateUI>());
        Assert.Equal(isAnswer, GlobalData.IsShowEvaluate == 1);
        // Even a postponed question must not come back in the same run.
        Assert.False(AppUserManager.ShowEvaluate_M());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("")]
    [InlineData("", "4")]
    [InlineData("1")]
    [InlineData("2.51")]
    public void Escape_closes_the_question_for_a_rating(string style, string first = "")
    {
        Start($$"""{"homepage": "https://example.org", "pingjia2020": "{{style}}"}""");
        AppUserManager.ShowEvaluate_M();
        RunUntil(static () => Screens.GetUI<EvaluateUI>() is { isInstance: true });
        if (first != "")
            Press(first);
        Screens.GoBack();
        Assert.Null(Screens.GetUI<EvaluateUI>());
    }

    [Fact]
    public void Rating_is_not_requested_without_a_network()
    {
        Start("""{"homepage": "https://example.org"}""", network: "");
        Assert.False(AppUserManager.ShowEvaluate_M());
    }

    /// <summary>
    /// Besides a missing homepage and unsuitable styles, a damaged file must also just switch the
    /// question off, without logging an error.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"homepage": "https://example.org", "pingjia2020": 0}""")]
    [InlineData("""{"homepage": "https://example.org", "pingjia2020": "3.5"}""")]
    [InlineData("{ damaged")]
    public void Rating_is_not_requested_if_parameters_forbid_it(string parameters)
    {
        Start(parameters);
        Assert.False(AppUserManager.ShowEvaluate_M());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("3.4", 4, true)]
    [InlineData("3.5", 4, false)]
    public void Good_rating_is_rewarded_once(string style, int stars, bool isThanked)
    {
        Start("{}");
        var gift = new Gift();
        AppUserManager.SetDriveEvaluateProcedure(gift);
        gift.OpenWithStyle(style);
        AppUserManager.DriveEvaluateUserChoise(stars);
        // A second choice must change nothing: it must neither send another gift after 3.4 nor
        // turn the four stars under 3.5 into a rewarded five.
        AppUserManager.DriveEvaluateUserChoise(5);
        Assert.Equal(0, gift.Sent);
        // The gift is not sent at the moment of the choice, so the test runs 360 frames before it
        // counts.
        for (var frame = 0; frame < 6 * 60; frame++)
            RunFrame();
        Assert.Equal((isThanked ? 1 : 0, 1), (gift.Sent, GlobalData.IsShowEvaluate));
    }

    sealed class Gift : IDriveEvaluateProcedure
    {
        public int Sent { get; private set; }

        protected override void OpenDirveEvaluateUI() { }

        protected override void SendReward() => Sent++;

        protected override void CloseDirveEvaluateUI() { }
    }

    /// <summary>
    /// The file must exist before Open for the game to start with it. The device is put in place
    /// after Open, but before the level is entered.
    /// </summary>
    void Start(string parameters, string network = "wifi")
    {
        File.WriteAllText(Path.Combine(Platform.UserFolder, "parameters.json"), parameters);
        Open();
        SdkBridge.Services = new Device(network);
        Enter();
    }

    sealed class Device(string network) : GameServices
    {
        public override string getNetworkTypeStatic() => network;
    }

    /// <summary>
    /// The dialog must be open, otherwise the null result throws; callers therefore wait for
    /// isInstance first.
    /// </summary>
    static void Press(string name) => Screens.GetUI<EvaluateUI>()!.Get<Button>(name).Click();
}
