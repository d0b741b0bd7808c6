using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using GameFrame;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;
using Zoqa.Christmas;
using Zoqa.Common;
using Zoqa.Config;
using Zoqa.Developer;
using Zoqa.Festivals;
using Zoqa.Flow;
using Zoqa.Guide;
using Zoqa.Items;
using Zoqa.Level;
using Zoqa.MainMenu;
using Zoqa.MoonFair;
using Zoqa.Party;

namespace Zoqa.Play;

/// <summary>A player made of code: sees what is on screen and touches it through the ordinary input.</summary>
public sealed class Player : IDisposable
{
    public const float PatienceInSeconds = 30;

    static readonly Vector2 layout = new(1080, 1920);

    readonly Offscreen host;
    readonly SingleInstance only;
    readonly bool isForgotten;
    readonly int errorsBefore = Log.ErrorCount;
    readonly Exhibit exhibit = new();
    FrameMeter? meter;
    ForgottenSaves? saves;

    public Player(Options options)
    {
        Seed = options.Seed;
        isForgotten = options.Data == null;
        Platform.UserFolder = isForgotten ? Directory.CreateTempSubdirectory("zoqa-play-").FullName : Path.GetFullPath(options.Data!);
        only = SingleInstance.Claim(Platform.UserFolder) ?? throw new IOException($"Somebody else plays with '{Platform.UserFolder}'");
        BundleStore.Content.Repeatable = true;
        GuideControl.TeachesNewPlayers = options.Tutorial;
        Startup.Prepare(options.Scene);
        _ = new World();
        host = new(options.Width, options.Height);
        if (options.Sound != null)
            host.Record(options.Sound);
        Startup.Begin(options.Scene, options.Language, options.Tools);
    }

    public int Seed { get; }

    /// <summary>Where he plays, in real time. Without one, frames pass as fast as the machine can.</summary>
    public Window? Window { get; set; }

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    public void Dispose()
    {
        host.Dispose();
        only.Dispose();
        if (isForgotten)
            Directory.Delete(Platform.UserFolder, true);
    }

    /// <summary>Lets game time pass.</summary>
    public string? Live(float seconds)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end;)
            Frame();
        return null;
    }

    /// <summary>Whoever waits for something in the shop opens it first.</summary>
    public string? Wait(string name, float seconds)
    {
        for (var end = Time.RealNow + seconds; Find(name) == null;)
        {
            if (Time.RealNow >= end)
                return $"no '{name}' came on screen within {seconds} s";
            Step();
        }
        return null;
    }

    /// <summary>Opens the shop as soon as it can be opened.</summary>
    public string? Enter()
    {
        for (var end = Time.RealNow + PatienceInSeconds; WXStartUI.instance != null; Step())
            if (Time.RealNow >= end)
                return "the shop cannot be opened";
        return null;
    }

    /// <summary>The same, for whoever wants to go elsewhere: what a new day has opened over the start screen is closed first.</summary>
    public string? Visit()
    {
        if (Enter() is { } failure)
            return failure;
        for (var end = Time.RealNow + PatienceInSeconds; Screens.GetUI<StartUI>() != null && (!StartUICtrl.I.CheckComPop || Screens.GetUI<ForceGuideUI>() != null || ConfirmTips.IsAsking); Live(0.5f))
            if (Time.RealNow >= end)
                return "something on the start screen cannot be closed";
            else if (Screens.GetUI<ForceGuideUI>() != null)
                Tap("Finger");
            else if (StartUICtrl.I.HasArrived)
                Press(Key.Escape);
        return null;
    }

    /// <summary>Entries of the start screen that share a place take turns: waits until it is this one's.</summary>
    public string? WaitForTurn(string name)
    {
        if (Screens.GetUI<StartUI>()?.gameObject?.FindDeep(name) is not { ActiveInHierarchy: true } entry || entry.GetComponentInParent<ScrollRect_Rej>() == null)
            return null;
        var place = Vector2.Zero;
        for (var end = Time.RealNow + PatienceInSeconds; Time.RealNow < end && !(MiddleOf(entry) == place && IsInReach(name)); Frame())
            place = MiddleOf(entry);
        return null;
    }

    public string? Tap(string name) => WaitForTurn(name) ?? (Find(name) is { } found ? Tap(found) : $"no '{name}' is on screen");

    public string? Tap(GameObject shown) => Touch(MiddleOf(shown), MiddleOf(shown), 0);

    /// <summary>Points count from the upper left corner of the 1080 x 1920 layout.</summary>
    public string? TapAt(Vector2 point) => Touch(ToScreen(point), ToScreen(point), 0);

    /// <summary>The same with two fingers at once.</summary>
    public string? TapBoth(Vector2 first, Vector2 second)
    {
        Input.Press(0, ToScreen(first));
        Input.Press(1, ToScreen(second));
        Frame();
        Input.Release(0, ToScreen(first));
        Input.Release(1, ToScreen(second));
        Frame();
        return null;
    }

    /// <summary>What would take a tap there, if anything does.</summary>
    /// <inheritdoc cref="TapAt"/>
    public static GameObject? TakerAt(Vector2 point) => TakerOf(ToScreen(point));

    /// <summary>Whether a tap on it would reach it or a part of it.</summary>
    public static bool IsInReach(string name) =>
        Find(name) is { } found && TakerOf(MiddleOf(found)) is { } taker && (taker == found || taker.Transform.IsChildOf(found.Transform));

    /// <summary>What lies over a thing that is on screen, in words; null when a tap would reach it or a part of it.</summary>
    public static string? FindCover(string name) => Find(name) is not { } found || TakerOf(MiddleOf(found)) is not { } taker || taker == found
        || taker.Transform.IsChildOf(found.Transform) || found.Transform.IsChildOf(taker.Transform) ? null : $"'{taker.Name}' lies over it";

    public string? Drag(Vector2 from, Vector2 to, float seconds) => Touch(ToScreen(from), ToScreen(to), seconds);

    /// <summary>Drags one thing to another.</summary>
    public string? Drag(GameObject from, GameObject to) => Touch(MiddleOf(from), MiddleOf(to), 0.2f);

    public string? Press(Key key)
    {
        Input.KeyDown(key);
        Input.KeyUp(key);
        Frame();
        return null;
    }

    public string? Type(string text)
    {
        Input.Type(text);
        Frame();
        return null;
    }

    /// <summary>As the settings do.</summary>
    public string? Choose(ELangType language)
    {
        GameFrameEntry.GetModule<LangModule>().LangType = language;
        return null;
    }

    /// <summary>Shows a template over the game, as soon as that has begun. It may be a file that is not shipped.</summary>
    public string? Open(string template)
    {
        for (var end = Time.RealNow + PatienceInSeconds; WXStartUI.instance != null || !GameFrameEntry.GetModule<UIModule>().IsInitialized; Step())
            if (Time.RealNow >= end)
                return "the game has not begun";
        var failure = exhibit.Open(template);
        Frame();
        return failure;
    }

    /// <summary>Takes away all templates that were opened.</summary>
    public string? Close()
    {
        exhibit.Close();
        Frame();
        return null;
    }

    /// <summary>Does what the developers' tools can do, by the name of the command. Only the clock can be set before the shop is open.</summary>
    public string? Command(string name, string argument) =>
        Commands.Find(name) is not { } command ? $"there is no such command; perhaps '{Commands.Nearest(name).Name}' is meant"
        : (command.Group == CommandGroup.Time ? null : Enter()) ?? command.Run(argument);

    /// <summary>A present, with its pop-up.</summary>
    public string? Give(int item, long count) => Command("Give", $"{item} {count}");

    /// <summary>The machine sleeps for so long.</summary>
    public string? Sleep(double days) => Command("Days", days.ToString(CultureInfo.InvariantCulture));

    /// <summary>Sets the player's clock.</summary>
    public string? GoTo(DateTime moment) => Command("Date", moment.ToString("s"));

    /// <summary>Tells the story of a festival that a line belongs to.</summary>
    public string? Tell(int line)
    {
        var tables = ConfigMgr.Instance;
        if (!tables.dicChat.TryGetValue(line, out var known))
            return $"there is no line {line}";
        Story.Tell([.. tables.chatConfigDic.Values.First(lines => lines.Contains(known)).Where(other =>
            (other.chatType, other.paramInt1, other.paramInt2) == (known.chatType, known.paramInt1, known.paramInt2))], (float)tables.settingConfig.cityEventChatRectH, static () => { });
        return null;
    }

    /// <summary>The game is closed, and begins again at another time.</summary>
    public void ComeBack(DateTime moment)
    {
        Platform.Quitting.Raise();
        SaveQueue.Flush();
        GoTo(moment);
        Startup.Again(static () => { });
    }

    /// <summary>Lets a new player come to the weekend party.</summary>
    public string? Invite()
    {
        WeekLimitChallControl.I.Unlock_GM();
        return Live(1.1f);
    }

    /// <summary>Brings a new player to the lake, if there is a Moon Fair on this day.</summary>
    public string? VisitMoonFair()
    {
        MidAutumnActControl.I.Unlock_GM();
        return GoToMoonFair();
    }

    /// <summary>The same for one who has come far enough.</summary>
    public string? GoToMoonFair() => VisitFestival(MidAutumnActControl.I.Level, DynamicBtn.MidAutumnItem, StartUIPopType.MidAutumnActivityUI);

    /// <summary>Brings him to the village, if it is Christmas.</summary>
    public string? VisitVillage()
    {
        ChristmasActControl.I.Unlock_GM();
        return GoToVillage();
    }

    /// <inheritdoc cref="GoToMoonFair"/>
    public string? GoToVillage() => VisitFestival(ChristmasActControl.I.Level, DynamicBtn.ChristmasItem, StartUIPopType.ChristmasActivityUI);

    /// <summary>Goes there from wherever he is, unless he is on its square or in one of its levels.</summary>
    string? VisitFestival(LevelModel level, DynamicBtn button, StartUIPopType square)
    {
        Live(1.1f);
        if (LevelModelChangeCtrl.I.Current == level || Screens.GetUI(square.ToString()) != null)
            return null;
        var entry = StartUICtrl.I.Find(button)!;
        if (!entry.IsOpen())
            return $"there is no way to {square} on this day";
        StartUICtrl.I.Show(StartOpenReason.LevelBack);
        entry.Open();
        return Live(3);
    }

    /// <summary>Tells what each frame costs the processor while something is played, whatever else this machine does.</summary>
    public string? Measure(Func<string?> play, out FrameMeter cost)
    {
        cost = meter = new(host);
        var failure = play();
        meter = null;
        return failure;
    }

    public string? Shoot(string file)
    {
        host.Save(file);
        return null;
    }

    /// <summary>Finds words on screen that can hardly be told from what is behind them.</summary>
    /// <param name="least">The contrast that they need, from 1 to 21.</param>
    public string? FindFaint(float least)
    {
        var faint = Legibility.Measure(host).Where(word => word.Contrast < least).OrderBy(static word => word.Contrast).ToList();
        return faint.Count == 0 ? null : string.Join("\n  ", faint.Select(static word => $"{word.Contrast:0.0}  '{word.Text.ReplaceLineEndings(" ")}' ({word.Where.Path})"));
    }

    public string? WriteState(string file)
    {
        BoardState.Save(file);
        return null;
    }

    public string? Expect(string name, string pattern)
    {
        var shown = TextOf(Find(name));
        if (shown == null)
            return $"no text '{name}' is on screen";
        return Regex.IsMatch(shown, $"^{Regex.Escape(pattern).Replace("\\*", ".*")}$", RegexOptions.Singleline) ? null : $"it shows '{shown}'";
    }

    /// <summary>From now on it is an error when the game forgets to save something.</summary>
    public void WatchSaves() => saves = new();

    public string? CountErrors(int most) =>
        Log.ErrorCount - errorsBefore is var errors && errors > most ? $"{errors} errors were logged" : null;

    /// <summary>The time of the game goes with that of the server, as long as something is asked there.</summary>
    void Frame()
    {
        if (Window != null)
            Window.Frame();
        else if (meter != null)
            meter.Frame();
        else
            host.Frame();
        if (saves?.Find() is { } forgotten)
            Log.Error(forgotten);
        if (HttpManager.IsAsking)
            Thread.Sleep(TimeSpan.FromSeconds(Time.HostFrame));
    }

    string? Touch(Vector2 from, Vector2 to, float seconds)
    {
        Input.Press(0, from);
        Frame();
        for (var start = Time.RealNow; Time.RealNow - start < seconds;)
        {
            Input.Move(0, Vector2.Lerp(from, to, (float)((Time.RealNow - start) / seconds)));
            Frame();
        }
        Input.Release(0, to);
        Frame();
        return null;
    }

    /// <summary>One frame more, in which the title is left if it can be.</summary>
    void Step()
    {
        if (WXStartUI.instance == null || Tap("open") != null)
            Frame();
    }

    static GameObject? TakerOf(Vector2 pixel)
    {
        var hit = EventSystem.IsOverUI(pixel) ? EventSystem.FrontMost(pixel) : Camera.Main is { } camera ? PickArea.At(camera.ScreenToWorld(pixel))?.GameObject : null;
        return EventSystem.HandlerOf<IPointerClickHandler>(hit) ?? EventSystem.HandlerOf<IPointerDownHandler>(hit);
    }

    static Vector2 ToScreen(Vector2 point) => new Vector2(point.X, layout.Y - point.Y) * Screen.Size / layout;

    static string? TextOf(GameObject? shown) =>
        shown?.GetComponentInChildren<Text>()?.Value ?? shown?.GetComponentInChildren<TextRenderer>()?.Value;

    /// <summary>The first visible object of that name; hidden ones and those beside the screen, behind the title, or cut off by a view, do not count.</summary>
    static GameObject? Find(string name) =>
        (WXStartUI.instance is { } title ? [title.GameObject] : World.Current.Roots).Select(root => Find(root, name, new(0, 0, Screen.Width, Screen.Height))).FirstOrDefault(found => found != null);

    static GameObject? Find(GameObject at, string name, Rect view)
    {
        if (!at.ActiveInHierarchy || at.Transform.LocalScale is { X: 0 } or { Y: 0 } || at.GetComponent<CanvasGroup>()?.Alpha == 0)
            return null;
        if (at.Name == name && view.Contains(MiddleOf(at)))
            return at;
        if (at.GetComponent<RectMask>() is { Transform: RectTransform mask })
            view = Rect.FromMinMax(Vector2.Max(view.Min, mask.LocalToScreen(mask.Rect.Min)), Vector2.Min(view.Max, mask.LocalToScreen(mask.Rect.Max)));
        for (var i = 0; i < at.Transform.ChildCount; i++)
            if (Find(at.Transform.GetChild(i).GameObject, name, view) is { } found)
                return found;
        return null;
    }

    static Vector2 MiddleOf(GameObject shown)
    {
        var middle = shown.Transform is RectTransform rect ? new Vector3(rect.Rect.Center, 0) : Vector3.Zero;
        return (shown.GetComponentInParent<Canvas>() != null ? View.Overlay : Camera.Main?.View ?? View.Overlay)
            .ToScreen(shown.Transform.TransformPoint(middle));
    }
}
