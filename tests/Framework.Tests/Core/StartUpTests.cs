/*
 * Runs the whole start of a game, from GameStartEntry and a Game component to the first controller
 * updates, and checks saving, pausing and leaving afterwards. World.Step drives the frames, while
 * Game and Control note each stage in a static list. Start-up replaces content, services, settings
 * and the synchronization context, all of which outlive a test; they are captured in fields and
 * put back in Dispose. Tests that need a running game add both components and then call RunFrames.
 */
using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Framework.Tests.Data;

namespace Zoqa.Framework.Tests.Core;

public sealed class StartUpTests : SavedDataTest
{
    /// <summary>
    /// Static because Control and Game are created by the framework, which has no way to pass them
    /// a list.
    /// </summary>
    static readonly List<string> steps = [];

    /// <summary>
    /// Initialisers run from top to bottom and before the constructor body, so this and the next
    /// two fields hold the values from before the world exists and the content is replaced.
    /// </summary>
    readonly SynchronizationContext? contextBefore = SynchronizationContext.Current;
    readonly BundleStore contentBefore = BundleStore.Content;
    readonly object servicesBefore = SdkBridge.Services;
    readonly World world = new();
    readonly GameObject start = new("Start");

    public StartUpTests()
    {
        steps.Clear();
        MainThread.Claim();
        BundleStore.Content = new("") { IsDeterministic = true };
    }

    public override void Dispose()
    {
        Platform.FocusChanged.Raise(true);
        // Sent before Shutdown, while the modules and their listeners still exist.
        MsgDispatcher.SendMessage(GlobalEventType.ExitGame);
        GameFrameEntry.Shutdown();
        SynchronizationContext.SetSynchronizationContext(contextBefore);
        BundleStore.Content = contentBefore;
        SdkBridge.Services = servicesBefore;
        // Reads the settings again, which has to follow the return of the old content; otherwise
        // the languages of the release test would remain.
        AppSetting.ReadProjectSetting();
        base.Dispose();
        TestLanguage.Use(ELangType.EN);
    }

    [Fact]
    public void Start_steps_run_in_order()
    {
        start.AddComponent<GameStartEntry>();
        start.AddComponent<Game>();

        RunFrames();

        // Updata is noted in every running frame. Distinct keeps the first occurrence of each
        // step, so the comparison shows the order alone.
        Assert.Equal(["patch", "config", "procedures", "controllers", "OnInit", "play", "Updata"], steps.Distinct());
    }

    [Fact]
    public void Languages_are_read_from_the_settings_of_a_release()
    {
        // Builds a release folder whose settings differ from the defaults: 9 combines the flags
        // ZH_CN and JA, and 3 selects JA.
        var folder = Directory.CreateTempSubdirectory("zoqa-release-").FullName;
        File.WriteAllText(Path.Combine(folder, "ProjectSetting.json"), """{"langLibrary": 9, "defaultLang": 3}""");
        // Stores group B before the services are created; the domain check below compares against
        // it.
        File.WriteAllText(Path.Combine(Platform.UserFolder, "services.json"), """{"group": "B"}""");
        BundleStore.Content = new(folder) { IsDeterministic = true };
        SdkBridge.Services = new OfflineServices();
        start.AddComponent<ResourceCollection>();
        start.AddComponent<GameStartEntry>();
        start.AddComponent<Game>();

        RunFrames();

        Assert.Equal(
            (LocalELangLibrary.ZH_CN | LocalELangLibrary.JA, ELangType.JA),
            (LangModule.LocalLangLibraryStatic, LangModule.DefaultLangTypeStatic));
        var warnings = new List<string>();
        // Collects only texts that mention group A, so other log output during the check does not
        // matter.
        void Note(LogLevel level, string text) => warnings.AddRange(text.Contains("[A]") ? [text] : []);
        Log.Written += Note;
        ResourceCollection.CheckDomain();
        // The first check reports that the component's group A does not match B. With the group
        // corrected, the second check must add nothing, which leaves a single warning.
        start.GetComponent<ResourceCollection>()!.domainGroup = DomainGroup.B;
        ResourceCollection.CheckDomain();
        Log.Written -= Note;
        Assert.Contains("[B]", Assert.Single(warnings));
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Without_a_game_start_no_module_is_created()
    {
        var errors = Log.ErrorCount;
        // There is no Game component here, so start-up logs one error and stops before creating
        // modules.
        start.AddComponent<GameStartEntry>();

        world.Step(0.01);

        Assert.Equal(errors + 1, Log.ErrorCount);
        Assert.Empty(GameFrameEntry.GetAllModule());
    }

    [Fact]
    public void Starting_a_game_of_another_engine_quits_this_program()
    {
        if (OperatingSystem.IsWindows())
            return;
        var folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "Games", "Skittles")).FullName;
        var program = Path.Combine(folder, "Skittles");
        // The script creates a directory by relative path, so finding it in the game's folder also
        // proves that the program was started there.
        File.WriteAllText(program, "#!/bin/sh\nmkdir begun\n");
        File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);

        Assert.False(GameFrameEntry.StartOtherEngineGame(1, "Skittles"));
        // Refused although the path leads back to the existing folder: a name may not climb out of
        // Games. Neither refusal may request quitting.
        Assert.False(GameFrameEntry.StartOtherEngineGame(2, "../Games/Skittles"));
        Assert.False(Platform.QuitRequested);
        Assert.True(GameFrameEntry.StartOtherEngineGame(2, "Skittles"));
        Assert.True(Platform.QuitRequested);
        Platform.QuitRequested = false;
        // The program runs as a process of its own, so its result is awaited for up to ten seconds
        // before the folder is deleted.
        Assert.True(SpinWait.SpinUntil(() => Directory.Exists(Path.Combine(folder, "begun")), 10_000));
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Losing_the_focus_saves_only_after_entering_the_game()
    {
        start.AddComponent<GameStartEntry>();
        start.AddComponent<Game>();
        RunFrames();
        // Added after the start has finished, and followed by a clear, so that steps holds only
        // the pause messages.
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, args => steps.Add($"pause {args[0]}"));
        steps.Clear();

        UserDataPrefs.SetInt("seen", 1);
        Platform.FocusChanged.Raise(false);
        // Before EnterGame is set, losing the focus neither saves nor sends a pause message.
        Assert.Equal(0, Stored("seen"));

        GameStartEntry.EnterGame = true;
        Platform.FocusChanged.Raise(false);
        Assert.Equal(1, Stored("seen"));
        Platform.FocusChanged.Raise(true);
        // While a video is shown, or with focus handling switched off, losing the focus sends no
        // message. Only the loss and return just above appear in the final list.
        GlobalData.IsLookVideo = true;
        Platform.FocusChanged.Raise(false);
        GlobalData.IsLookVideo = false;
        GlobalData.IsUseApplicationFocus = false;
        Platform.FocusChanged.Raise(false);
        GlobalData.IsUseApplicationFocus = true;

        UserDataPrefs.SetInt("seen", 2);
        // Quitting saves too, but without a pause message.
        Platform.Quitting.Raise();
        Assert.Equal(2, Stored("seen"));
        Assert.Equal(["pause True", "pause False"], steps);
    }

    [Fact]
    public void Leaving_the_game_saves_and_stops_all_updates()
    {
        start.AddComponent<GameStartEntry>();
        start.AddComponent<Game>();
        RunFrames();
        DataManagerPool.Instance.AddModel(new SavedCounter(), true).Set(1);

        MsgDispatcher.SendMessage(GlobalEventType.ExitGame);
        // Read through a new counter, so the value must come from the saved data and not from the
        // pooled model.
        Assert.Equal(1, Loaded().Count);
        steps.Clear();
        // The world goes on stepping, yet Updata must no longer be called.
        world.Step(0.01);

        Assert.Empty(steps);
        Assert.False(MsgDispatcher.HasEventListener(GlobalEventType.ExitGame));
    }

    static SavedCounter Loaded()
    {
        var counter = new SavedCounter();
        counter.OnInit();
        return counter;
    }

    /// <summary>
    /// Ten frames leave room for the two that Patch waits and for the steps after it.
    /// </summary>
    void RunFrames()
    {
        for (var frame = 0; frame < 10; frame++)
            world.Step(0.01);
    }

    /// <summary>Reads a value from the saved file, not from memory.</summary>
    static int Stored(string key)
    {
        var file = Json.ToObject(FileManager.ReadFileText(GamePath.UserDataPath + "UserData.txt"));
        // A missing list, row or value gives 0, which the tests read as "not saved yet".
        return (int?)file?["UserDataList"]?.AsArray().FirstOrDefault(row => (string?)row!["Key"] == key)?["IntVar"] ?? 0;
    }

    sealed class Game : IGameStart
    {
        protected override void InitPatchManager()
        {
            steps.Add("patch");
            StartRoutine(Patch());
        }

        protected override void InitConfig()
        {
            steps.Add("config");
            InitConfigOver();
        }

        protected override void RegisterProcedure() => steps.Add("procedures");

        protected override void RegisterLogicCtr()
        {
            steps.Add("controllers");
            GameFrameEntry.GetModule<MineGameLogicModule>().RegisterLogicCtr(Control.I, false);
        }

        protected override void StartGame()
        {
            steps.Add("play");
            GameStartEntry.Complete();
        }

        /// <summary>
        /// Waits two frames before LoadingUIShow, so the patch step lasts longer than the call that
        /// began it and start-up has to wait for it.
        /// </summary>
        IEnumerator Patch()
        {
            yield return null;
            yield return null;
            LoadingUIShow();
        }
    }

    sealed class Control : ControlBase<Control>
    {
        public override void OnInit() => steps.Add("OnInit");

        public override void Updata(float elapsed, float realElapsed) => steps.Add("Updata");
    }
}
