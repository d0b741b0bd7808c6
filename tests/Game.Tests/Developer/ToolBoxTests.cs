/*
 * Runs the whole game with the developer tools switched on or off and uses them as a tester would,
 * by taps, keys and named commands. Each test first calls Start, which creates the player, waits
 * for the main screen and notes a table value that Dispose later restores. Steps such as Tap, Wait
 * and Command return null when they succeed, so Assert.Null means "it worked" and Assert.NotNull
 * means "it was refused". Problems that the game reports on the way gather in Errors, which most
 * tests expect to be empty at the end.
 */
using Zoqa.Ads;
using Zoqa.Developer;
using Zoqa.Engine;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;
using Zoqa.Play;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Developer;

/// <summary>Uses the developer tools in the real game.</summary>
public sealed class ToolBoxTests : GameRun
{
    /// <summary>
    /// Set by Start, which each test must call, because Dispose uses it.
    /// </summary>
    Player player = null!;
    /// <summary>
    /// The value of christmasSignDTimes before a command could change it.
    /// </summary>
    int socks;

    public override void Dispose()
    {
        // All tests share the tables.
        ConfigMgr.Instance.settingConfig.christmasSignDTimes = socks;
        // Collected into a list first, so that the dictionary is not changed while it is being
        // enumerated.
        foreach (var invented in ConfigMgr.Instance.dicMilkTea.Where(static drink => drink.Value.name == "GM_Milk").ToList())
            ConfigMgr.Instance.dicMilkTea.Remove(invented.Key);
        ABTestRunTime.mappingData = new([], []);
        // Static state like this outlives the player, so a value changed by a command would reach
        // the next test.
        GlobalData.JumpVideo = Downloads.Paused = false;
        LoginControl.AllowOldPlayerBindTourist = null;
        CLog.ActiveLogTag((LogTAG)0xFFFFFF);
        player.Dispose();
        // Otherwise, tools that are still open would receive the first Escape of the next test.
        DeviceServices.CloseFrontmost = null;
        base.Dispose();
    }

    /// <summary>Neither a file nor a message nor a restart of the game opens them.</summary>
    [Fact]
    public void Players_cannot_open_the_tools()
    {
        // The file has to exist before the game starts, because the player gets this same folder
        // as its data folder.
        Directory.CreateDirectory(Platform.UserFolder);
        var parameters = Path.Combine(Platform.UserFolder, "parameters.json");
        File.WriteAllText(parameters, """{"AppChangeTestMode": "1", "GM": "1", "isDebugVersion": "true"}""");
        Start(withTools: false);
        MsgDispatcher.SendMessage("AppChangeTestMode", 1);
        player.RunFor(1);
        // Inactive objects are included, so tools that exist but are merely hidden also fail the
        // test.
        Assert.Null(GameObject.FindObjectOfType<ToolBox>(includeInactive: true));
        Assert.True(GlobalData.IsReleaseVersion);
        Assert.False(CLog.isShowLog);
        Startup.RestartSoon();
        player.RunFor(2);
        Assert.Null(GameObject.FindObjectOfType<ToolBox>(includeInactive: true));
    }

    [Fact]
    public void Few_taps_run_a_command()
    {
        Start(withTools: true);
        Assert.Null(player.Tap("icon"));
        Assert.Null(player.Tap("Board"));
        Assert.Null(player.Tap("Goods"));
        // Several commands have a button named "run", so it is looked up below the entry of
        // AddCoins.
        Assert.Null(player.Tap(GameObject.FindObjectOfType<ToolBox>()!.GameObject.FindDeep("AddCoins")!.FindChild("run")!));
        Assert.Equal(100, CharacterInfoControl.I.ChaCoin);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Escape_closes_the_tools_first()
    {
        Start(withTools: true);
        player.Tap("icon");
        // The first Escape closes the tools and must not reach the game. The second finds them
        // closed and must reach it, which shows as a question or as the settings screen.
        foreach (var isForGame in (bool[])[false, true])
        {
            Input.KeyDown(Key.Escape);
            Input.KeyUp(Key.Escape);
            player.RunFor(0.5f);
            Assert.False(GameObject.FindObjectOfType<ToolBox>()!.Window.ActiveSelf);
            Assert.Equal(isForGame, ConfirmTips.IsAsking || GameFrameEntry.GetModule<UIModule>().GetUI<NewSettingUI>() != null);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void Control_and_the_mouse_wheel_enlarge_the_tools()
    {
        Start(withTools: true);
        player.Tap("icon");
        var before = Room();
        Input.KeyDown(Key.Control);
        Input.Scroll(new(0, 2));
        player.RunFor(0.1f);
        Input.KeyUp(Key.Control);
        // A smaller reference size means that fewer units span the screen, so each element is
        // drawn larger.
        Assert.True(Room() < before);

        static float Room() => GameObject.Find("ToolBox")!.GetComponent<CanvasScaler>()!.ReferenceSize.X;
    }

    [Fact]
    public void Every_page_opens()
    {
        Start(withTools: true);
        player.Tap("icon");
        foreach (var page in (string[])["Log", "Lists", "Info", "Memory", "Settings", "Commands"])
        {
            Assert.Null(player.Tap(page));
            player.RunFor(0.6f);
            // Copied before the first tap, because ButtonsBeside is evaluated lazily and a tap can
            // change the children of the window that it walks through.
            List<string> beside = [.. ButtonsBeside(page)];
            foreach (var side in beside)
            {
                Assert.Null(player.Tap(side));
                player.RunFor(0.6f);
            }
        }
        Assert.Empty(Errors);
    }

    /// <summary>Equal messages from different places can have different causes.</summary>
    [Fact]
    public void Only_equal_lines_from_the_same_place_are_folded()
    {
        Start(withTools: true);
        foreach (var step in (string[])["icon", "Log", "Clear", "Fold"])
            Assert.Null(player.Tap(step));
        // The first lines are equal, and only the second lines tell the places apart. The two
        // warnings from "here" fold into one and the one from "there" stays separate, so the
        // button shows 2 instead of 3.
        foreach (var place in (string[])["here", "here", "there"])
            Log.Warning($"It is lost\n  at {place}");
        player.RunFor(0.2f);
        Assert.Null(player.Tap("Warn 2"));
    }

    /// <summary>A command that is not possible at the moment returns the reason.</summary>
    [Fact]
    public void Every_command_can_run_at_any_time()
    {
        Start(withTools: true);
        foreach (var place in (string[])["GoToCity", "GoToChristmas", "GoToMoonFair", "GoToParty", "GoToFair", "GoToRoof"])
        {
            Assert.Null(player.Command(place, ""));
            player.RunFor(1);
            // These two lead out of the place, to a new start or to the gallery, and the remaining
            // commands would then no longer run where the outer loop has gone.
            foreach (var command in Commands.All.Where(static command => command.Name is not ("StartAgain" or "OpenGallery")))
            {
                // The result is ignored, because a command may refuse with a reason; what counts
                // is that no error is reported. The place and the command go into the message,
                // since the loops run many combinations.
                command.Run(command.Argument);
                player.RunFor(0.1f);
                Assert.True(Errors.Count == 0, $"{place}, {command.Name}: {string.Join('\n', Errors)}");
            }
        }
    }

    [Fact]
    public void Leaving_the_game_leads_back_to_the_gallery()
    {
        Start(withTools: true);
        player.Command("FillPurse", "");
        Assert.Null(player.Command("OpenGallery", ""));
        player.RunFor(1);
        Assert.Equal("Gallery", Scenes.Current);

        Assert.Null(player.Tap("logo"));
        player.RunFor(1);
        Assert.Null(player.Wait("StartGameBtn", 30));
        // The coins must survive the way through the gallery and back into the game.
        Assert.True(CharacterInfoControl.I.ChaCoin > 0);
        SDKToolManager.ShowExitDialog();
        player.RunFor(1);
        Assert.Null(player.Tap("btnTrue"));
        player.RunFor(1);
        Assert.Equal("Gallery", Scenes.Current);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Game_can_restart_while_a_screen_opens()
    {
        Start(withTools: true);
        // No frame runs between this call and the restart, so the restart meets a screen that is
        // still opening.
        GameFrameEntry.GetModule<UIModule>().Show<RewardInfoRemindUI>();
        player.Command("StartAgain", "");
        player.RunFor(2);
        Assert.Empty(Errors);
    }

    /// <summary>Without these checks, the date or the number of coins could become invalid permanently.</summary>
    [Fact]
    public void Extreme_arguments_do_no_harm()
    {
        Start(withTools: true);
        var date = Platform.UtcNow;
        (string, string)[] extremes =
        [
            ("Days", "1e9"), ("Days", "NaN"), ("Date", "9999-12-31"), ("GoToChristmas", "99999"), ("AddExp", "-5"),
            ("AddCards", "0 1001 1000000000"),
        ];
        // Each of these must be refused with a reason. That the clock has not moved either is
        // checked below, with a minute of tolerance for the time that the commands take.
        foreach (var (command, argument) in extremes)
            Assert.NotNull(player.Command(command, argument));
        Assert.InRange(Platform.UtcNow, date, date.AddMinutes(1));
        // Unlike the values above, this amount is accepted, even twice. In plain 64-bit
        // arithmetic, long.MaxValue + long.MaxValue would wrap round to -2, which the check for a
        // positive number would catch.
        for (var i = 0; i < 2; i++)
            Assert.Null(player.Command("AddCoins", $"{long.MaxValue}"));
        Assert.True(CharacterInfoControl.I.ChaCoin > 0);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Open_page_shows_added_and_removed_commands()
    {
        Start(withTools: true);
        player.Tap("icon");
        var tools = GameObject.FindObjectOfType<ToolBox>()!.GameObject;
        // The search text fits both "Say it now" and "Tell it now", so the command stays in the
        // filtered list after it is renamed.
        tools.GetComponentsInChildren<InputField>().First(static field => field.GameObject.Name == "find").Value = "it now";
        var said = new List<string>();
        Commands.AddFunction("Say it now", said.Add);
        // Differs from the existing name only in case, so it must not replace the first command;
        // if it did, the next call would run Assert.Fail.
        Commands.AddFunction("say IT now", static _ => Assert.Fail("The name is taken."));
        Assert.Null(player.Command("SayItNow", "twice"));
        // The command is found by its callback. Each mention of said.Add creates a new delegate,
        // but delegates with the same target and method are equal, so this one matches the one
        // that was added.
        Commands.RenameFunction("Tell it now", said.Add);
        player.RunFor(0.2f);
        Assert.Null(player.Tap(tools.FindDeep("Tellitnow")!.FindChild("run")!));
        // "twice" comes from the direct call, and the empty text from the button, where no
        // argument was entered.
        Assert.Equal(["twice", ""], said);
        Commands.RemoveFunctionByCallback(said.Add);
        player.RunFor(0.2f);
        Assert.Null(Commands.Find("Tellitnow"));
        Assert.False(tools.FindDeep("Tellitnow") is { ActiveInHierarchy: true });
    }

    [Fact]
    public void Commands_have_unique_names_and_Chinese_labels()
    {
        Start(withTools: true);
        player.ChooseLanguage(ELangType.ZH_CN);
        // Compared in lower case, because names that differ only in case would collide when a
        // command is looked up.
        Assert.Equal(Commands.All.Count, Commands.All.DistinctBy(static command => command.Name.ToLowerInvariant()).Count());
        var texts = Commands.All.Select(static command => command.Label).Concat(CommandGroup.All);
        // A text that comes back unchanged counts as not translated.
        Assert.DoesNotContain(texts, static text => ToolText.Translate(text) == text);
        Assert.Empty(Commands.All.Select(static command => command.Group).Except(CommandGroup.All));
    }

    void Start(bool withTools)
    {
        player = new(new() { Data = Platform.UserFolder, Tools = withTools });
        Assert.Null(player.Wait("foodTransportBtn", 30));
        player.RunFor(1);
        socks = ConfigMgr.Instance.settingConfig.christmasSignDTimes;
    }

    /// <summary>The names of the buttons for the pages of a group.</summary>
    static IEnumerable<string> ButtonsBeside(string page)
    {
        // The window's fixed buttons; the active ones with a plate that remain after leaving these
        // out belong to the open group.
        string[] pages = ["Commands", "Log", "Lists", "Info", "Memory", "Settings", "clickThrough", "exit"];
        var window = GameObject.Find("ToolBox/window")!.Transform;
        return Enumerable.Range(0, window.ChildCount).Select(i => window.GetChild(i).GameObject)
            .Where(child => child.ActiveSelf && child.FindChild("plate") != null && !pages.Contains(child.Name)).Select(static child => child.Name);
    }
}
