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

/// <summary>
/// Plays the game by code: finds objects on the screen by name, and touches them through the normal input. Most methods return
/// null if they succeed, otherwise the reason why not.
/// </summary>
public sealed class Player : IDisposable
{
    public const float TimeoutSeconds = 30;

    static readonly Vector2 layout = new(1080, 1920);

    readonly Offscreen host;
    readonly SingleInstance instance;
    readonly bool isTemporary;
    readonly int errorsBefore = Log.ErrorCount;
    readonly Exhibit exhibit = new();
    FrameMeter? meter;
    ForgottenSaves? saves;

    public Player(Options options)
    {
        Seed = options.Seed;
        isTemporary = options.Data == null;
        Platform.UserFolder = isTemporary ? Directory.CreateTempSubdirectory("zoqa-play-").FullName : Path.GetFullPath(options.Data!);
        instance = SingleInstance.Claim(Platform.UserFolder) ?? throw new IOException($"Another copy of the game is using '{Platform.UserFolder}'");
        BundleStore.Content.IsDeterministic = true;
        GuideControl.TeachesNewPlayers = options.Tutorial;
        Startup.Prepare(options.Scene);
        _ = new World();
        host = new(options.Width, options.Height);
        if (options.Sound != null)
            host.Record(options.Sound);
        Startup.Begin(options.Scene, options.Language, options.Tools);
    }

    public int Seed { get; }

    /// <summary>The window in which the game runs in real time. If it is null, frames run as fast as the computer can.</summary>
    public Window? Window { get; set; }

    public void Dispose()
    {
        host.Dispose();
        instance.Dispose();
        if (isTemporary)
            Directory.Delete(Platform.UserFolder, true);
    }

    /// <summary>Lets game time pass.</summary>
    public string? RunFor(float seconds)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end;)
            Frame();
        return null;
    }

    /// <summary>Waits until an object is on the screen. Leaves the title first, if necessary.</summary>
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

    /// <summary>Leaves the title as soon as the game allows it.</summary>
    public string? LeaveTitle()
    {
        for (var end = Time.RealNow + TimeoutSeconds; WXStartUI.instance != null; Step())
            if (Time.RealNow >= end)
                return "the shop cannot be opened";
        return null;
    }

    /// <summary>Leaves the title, then closes everything that has opened automatically over the start screen.</summary>
    public string? GoToStartScreen()
    {
        if (LeaveTitle() is { } failure)
            return failure;
        for (var end = Time.RealNow + TimeoutSeconds; IsStartScreenCovered(); RunFor(0.5f))
            if (Time.RealNow >= end)
                return "something on the start screen cannot be closed";
            else if (Screens.GetUI<ForceGuideUI>() != null)
                Tap("Finger");
            else if (Home.HasArrived)
                Press(Key.Escape);
        return null;

        static bool IsStartScreenCovered() =>
            Screens.GetUI<StartUI>() != null && (!Home.CheckComPop || Screens.GetUI<ForceGuideUI>() != null || ConfirmTips.IsAsking);
    }

    /// <summary>Waits until an entry of the start screen is visible, since some take turns. Ignores other objects.</summary>
    public string? WaitForTurn(string name)
    {
        if (Screens.GetUI<StartUI>()?.gameObject?.FindDeep(name) is not { ActiveInHierarchy: true } entry
            || entry.GetComponentInParent<ScrollRect_Rej>() == null)
            return null;
        var place = Vector2.Zero;
        for (var end = Time.RealNow + TimeoutSeconds; Time.RealNow < end && !(CenterOf(entry) == place && IsClickable(name)); Frame())
            place = CenterOf(entry);
        return null;
    }

    public string? Tap(string name) => WaitForTurn(name) ?? (Find(name) is { } found ? Tap(found) : $"no '{name}' is on screen");

    public string? Tap(GameObject target) => Touch(CenterOf(target), CenterOf(target), 0);

    /// <summary>Taps a point in the 1080 x 1920 layout, measured from its upper left corner.</summary>
    public string? TapAt(Vector2 point) => Touch(ToScreen(point), ToScreen(point), 0);

    /// <summary>Taps two points at the same time, with two fingers.</summary>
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

    /// <summary>The object that would receive a tap at this point, or null.</summary>
    public static GameObject? TakerAt(Vector2 point) => TakerOf(HitAt(ToScreen(point)));

    /// <summary>Whether a tap on an object would reach it or one of its parts.</summary>
    public static bool IsClickable(string name) =>
        Find(name) is { } found && TakerOf(HitAt(CenterOf(found))) is { } taker && (taker == found || taker.Transform.IsChildOf(found.Transform));

    /// <summary>Returns what covers an object on the screen. Null if a tap would reach the object or one of its parts.</summary>
    public static string? FindCover(string name)
    {
        if (Find(name) is not { } found || HitAt(CenterOf(found)) is not { } hit)
            return null;
        // What is hit can also cover the object without reacting to taps, as the dark layer behind some pop-ups does.
        var taker = TakerOf(hit) ?? hit;
        return taker == found || taker.Transform.IsChildOf(found.Transform) || found.Transform.IsChildOf(taker.Transform)
            ? null : $"'{taker.Name}' lies over it";
    }

    public string? Drag(Vector2 from, Vector2 to, float seconds) => Touch(ToScreen(from), ToScreen(to), seconds);

    /// <summary>Drags one object onto another.</summary>
    public string? Drag(GameObject from, GameObject to) => Touch(CenterOf(from), CenterOf(to), 0.2f);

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

    /// <summary>Switches the language, as the player does in the settings.</summary>
    public string? ChooseLanguage(ELangType language)
    {
        GameFrameEntry.GetModule<LangModule>().LangType = language;
        return null;
    }

    /// <summary>
    /// Shows a template over the game, as soon as the game has started. It can also be a file outside the game's content.
    /// </summary>
    public string? OpenTemplate(string template)
    {
        for (var end = Time.RealNow + TimeoutSeconds; WXStartUI.instance != null || !Screens.IsInitialized; Step())
            if (Time.RealNow >= end)
                return "the game has not begun";
        var failure = exhibit.Open(template);
        Frame();
        return failure;
    }

    /// <summary>Removes all opened templates.</summary>
    public string? CloseTemplates()
    {
        exhibit.Close();
        Frame();
        return null;
    }

    /// <summary>Runs a developer command by its name. Leaves the title first, unless the command only sets the clock.</summary>
    public string? Command(string name, string argument) =>
        Commands.Find(name) is not { } command ? $"there is no such command; perhaps '{Commands.Nearest(name).Name}' is meant"
        : (command.Group == CommandGroup.Time ? null : LeaveTitle()) ?? command.Run(argument);

    /// <summary>Gives the player some of an item, with its pop-up.</summary>
    public string? Give(int item, long count) => Command("Give", $"{item} {count}");

    /// <summary>Sets the player's clock forward, as if the computer had been asleep.</summary>
    public string? Sleep(double days) => Command("Days", days.ToString(CultureInfo.InvariantCulture));

    /// <summary>Sets the player's clock.</summary>
    public string? SetClock(DateTime moment) => Command("Date", moment.ToString("s"));

    /// <summary>Shows the conversation that contains a line of a festival's story.</summary>
    public string? ShowConversation(int line)
    {
        if (!Tables.dicChat.TryGetValue(line, out var known))
            return $"there is no line {line}";
        var conversation = Tables.chatConfigDic.Values.First(lines => lines.Contains(known)).Where(other =>
            (other.chatType, other.paramInt1, other.paramInt2) == (known.chatType, known.paramInt1, known.paramInt2));
        Story.Show([.. conversation], (float)Settings.cityEventChatRectH, static () => { });
        return null;
    }

    /// <summary>Closes the game, and starts it again at another time.</summary>
    public void RestartAt(DateTime moment)
    {
        Platform.Quitting.Raise();
        SaveQueue.Flush();
        SetClock(moment);
        Startup.Restart(static () => { });
    }

    /// <summary>Unlocks the weekend party for a new player.</summary>
    public string? UnlockParty()
    {
        WeekLimitChallControl.I.Unlock_GM();
        return RunFor(1.1f);
    }

    /// <summary>Unlocks the Moon Fair for a new player, and goes there. Fails if there is none on this day.</summary>
    public string? VisitMoonFair()
    {
        MidAutumnActControl.I.Unlock_GM();
        return GoToMoonFair();
    }

    /// <summary>Goes to the Moon Fair, if the player has already unlocked it.</summary>
    public string? GoToMoonFair() => VisitFestival(MidAutumnActControl.I.Level, DynamicBtn.MidAutumnItem, StartUIPopType.MidAutumnActivityUI);

    /// <summary>Unlocks the Christmas village for a new player, and goes there. Fails if it is not Christmas.</summary>
    public string? VisitVillage()
    {
        ChristmasActControl.I.Unlock_GM();
        return GoToVillage();
    }

    /// <summary>Goes to the Christmas village, if the player has already unlocked it.</summary>
    public string? GoToVillage() => VisitFestival(ChristmasActControl.I.Level, DynamicBtn.ChristmasItem, StartUIPopType.ChristmasActivityUI);

    /// <summary>
    /// Opens the main screen of a festival. Does nothing if the player is already there, or in one of its levels.
    /// </summary>
    string? VisitFestival(LevelModel level, DynamicBtn button, StartUIPopType square)
    {
        RunFor(1.1f);
        if (LevelModelChangeCtrl.I.Current == level || Screens.GetUI(square.ToString()) != null)
            return null;
        var entry = Home.Find(button)!;
        if (!entry.IsOpen())
            return $"there is no way to {square} on this day";
        Home.Show(StartOpenReason.LevelBack);
        entry.Open();
        return RunFor(3);
    }

    /// <summary>Measures the CPU time of frames while something is played. Other programs hardly influence the result.</summary>
    public string? Measure(Func<string?> play, out FrameMeter cost)
    {
        cost = meter = new(host);
        var failure = play();
        meter = null;
        return failure;
    }

    public string? SaveScreenshot(string file)
    {
        host.Save(file);
        return null;
    }

    /// <summary>Fails if texts on the screen have too little contrast, and lists them.</summary>
    /// <param name="minimum">The contrast that every text needs, from 1 to 21.</param>
    public string? FindLowContrast(float minimum)
    {
        var faint = Legibility.Measure(host).Where(word => word.Contrast < minimum).OrderBy(static word => word.Contrast).ToList();
        return faint.Count == 0
            ? null
            : string.Join("\n  ", faint.Select(static word => $"{word.Contrast:0.0}  '{word.Text.ReplaceLineEndings(" ")}' ({word.Where.Path})"));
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

    /// <summary>From now on, logs an error whenever the game forgets to save a change.</summary>
    public void WatchSaves() => saves = new();

    public string? CountErrors(int maximum)
    {
        var errors = Log.ErrorCount - errorsBefore;
        return errors > maximum ? $"{errors} errors were logged" : null;
    }

    /// <summary>
    /// Runs a frame. While the game waits for a server, a frame takes as long as in real time, so that timeouts are right.
    /// </summary>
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
        if (HttpManager.HasOpenRequests)
            Thread.Sleep(TimeSpan.FromSeconds(Time.SecondsPerFrame));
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

    /// <summary>Runs a frame, and leaves the title if the game allows it.</summary>
    void Step()
    {
        if (WXStartUI.instance == null || Tap("open") != null)
            Frame();
    }

    /// <summary>The frontmost object at a pixel of the screen that catches taps, even if it does not react to them.</summary>
    static GameObject? HitAt(Vector2 pixel) =>
        EventSystem.FrontmostAt(pixel) ?? (Camera.Main is { } camera ? PickArea.At(camera.ScreenToWorld(pixel))?.GameObject : null);

    /// <summary>The object that reacts to a tap on another one: that object itself, or its nearest parent that does.</summary>
    static GameObject? TakerOf(GameObject? hit) =>
        EventSystem.HandlerOf<IPointerClickHandler>(hit) ?? EventSystem.HandlerOf<IPointerDownHandler>(hit);

    static Vector2 ToScreen(Vector2 point) => new Vector2(point.X, layout.Y - point.Y) * Screen.Size / layout;

    static string? TextOf(GameObject? target) =>
        target?.GetComponentInChildren<Text>()?.Value ?? target?.GetComponentInChildren<TextRenderer>()?.Value;

    /// <summary>The first visible object with this name. Skips those off the screen, behind the title, or cut off.</summary>
    static GameObject? Find(string name) =>
        (WXStartUI.instance is { } title ? [title.GameObject] : World.Current.Roots)
            .Select(root => Find(root, name, new(0, 0, Screen.Width, Screen.Height)))
            .FirstOrDefault(found => found != null);

    static GameObject? Find(GameObject at, string name, Rect view)
    {
        if (!at.ActiveInHierarchy || at.Transform.LocalScale is { X: 0 } or { Y: 0 } || at.GetComponent<CanvasGroup>()?.Alpha == 0)
            return null;
        if (at.Name == name && view.Contains(CenterOf(at)))
            return at;
        if (at.GetComponent<RectMask>() is { Transform: RectTransform mask })
            view = Rect.FromMinMax(Vector2.Max(view.Min, mask.LocalToScreen(mask.Rect.Min)),
                Vector2.Min(view.Max, mask.LocalToScreen(mask.Rect.Max)));
        for (var i = 0; i < at.Transform.ChildCount; i++)
            if (Find(at.Transform.GetChild(i).GameObject, name, view) is { } found)
                return found;
        return null;
    }

    static Vector2 CenterOf(GameObject target)
    {
        var middle = target.Transform is RectTransform rect ? rect.Rect.Center : target.GetComponent<BoxArea>()?.Center ?? default;
        return (target.GetComponentInParent<Canvas>() != null ? View.Overlay : Camera.Main?.View ?? View.Overlay)
            .ToScreen(target.Transform.TransformPoint(new(middle, 0)));
    }
}
