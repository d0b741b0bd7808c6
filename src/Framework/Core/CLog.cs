/*
 * Turns values into one line of text and hands it to the engine's log as information, a warning or
 * an error. Most helpers only pick a tag or a colour and end in Log or LogByColor, where Shows
 * decides whether the line is written. Warning and Plain look only at isShowLog, and the error
 * methods look at neither switch. Both switches are static, so a change applies to the whole
 * program from the next call.
 */
using System.Globalization;
using Zoqa.Engine;
using EngineLog = Zoqa.Engine.Log;

namespace GameFrame;

/// <summary>The game's log. Lines with a tag are written only while that tag is active.</summary>
public static class CLog
{
    /// <summary>Tag for errors that are not bugs of the game.</summary>
    public const string ExternalErrorTag = "ErrorNoBugly";

    const string TagColour = "F1EB0C";

    /// <summary>
    /// If the tag is a single bit, subtracting one clears it and sets every bit below: 8 - 1 = 7,
    /// or 1000 to 0111 in binary. Tags made only of those lower bits start active.
    /// </summary>
    static LogTAG activeTags = LogTAG.AssetBundlesDetailed - 1;

    public static bool isShowLog { get; private set; } = true;

    public static void Log(params object?[] args) => Log(LogTAG.GameTAG1, args);

    public static void Log(LogTAG tag, params object?[] args)
    {
        // The text is built only after this check, so a hidden line does not run ToString on its
        // arguments.
        if (Shows(tag))
            EngineLog.Info($"{Timestamp()}<color=#{TagColour}>[{tag}:] </color>{ObjectsToString(args)}");
    }

    public static void Warning(params object?[] args)
    {
        if (isShowLog)
            EngineLog.Warning(Timestamp() + ObjectsToString(args));
    }

    /// <summary>Writes an error, even while the log is switched off.</summary>
    public static void Error(params object?[] args) => EngineLog.Error(Timestamp() + ObjectsToString(args));

    /// <summary>Writes an error that is not the game's fault, such as a server's invalid answer, with its own tag.</summary>
    public static void ErrorNoBugly(params object?[] args) => EngineLog.Error($"{Timestamp()}[{ExternalErrorTag}:] {ObjectsToString(args)}");

    public static void LogByColor(LogTAG tag, string colour, params object?[] args)
    {
        if (Shows(tag))
            EngineLog.Info($"{Timestamp()}<color=#{colour}>[{tag}:]{ObjectsToString(args)}</color>");
    }

    /// <summary>
    /// Drops the first character of the colour's text, because the overload called here writes the
    /// # itself.
    /// </summary>
    public static void LogByColor(LogTAG tag, float r, float g, float b, float a, params object?[] args) =>
        LogByColor(tag, new Color(r, g, b).ToString()[1..], args);

    public static void LogByColor(float r, float g, float b, float a, params object?[] args) =>
        LogByColor(LogTAG.GameTAG1, r, g, b, a, args);

    public static void NetLog(params object?[] args) => LogByColor(LogTAG.NetWork, "D95BA5", args);

    public static void Sys(params object?[] args) => Plain("FF8000", "SYS", args);

    public static void LogProcedure(params object?[] args) => Plain("4688BC", "Fsm", args);

    public static void UILog(params object?[] args) => Log(LogTAG.UI, args);

    public static void LangLog(params object?[] args) => Log(LogTAG.Lang, args);

    public static void GMST(params object?[] args) => Log(LogTAG.GameModel, args);

    public static void EffectLog(params object?[] args) => Log(LogTAG.Effect, args);

    public static void AudioLog(params object?[] args) => Log(LogTAG.Audio, args);

    public static void DownloadLog(params object?[] args) => Log(LogTAG.Download, args);

    public static void AssetBundleLog(params object?[] args) => Log(LogTAG.AssetBundles, args);

    public static void SdkLog(params object?[] args) => Log(LogTAG.SDK, args);

    public static void AdsLog(params object?[] args) => Log(LogTAG.Ads, args);

    public static void FrameworkLog(params object?[] args) => Log(LogTAG.GFDefault, args);

    public static void ReportLog(params object?[] args) => LogByColor(LogTAG.Report, 0, 1, 0, 1, args);

    public static void IAPLog(params object?[] args) => Log(LogTAG.IAP, args);

    public static void ConfigAudioLog(params object?[] args) => Log(LogTAG.Config | LogTAG.Audio, args);

    /// <summary>
    /// Shows requires every bit of a combined tag, so deactivating any one of these four hides the
    /// line.
    /// </summary>
    public static void DataLog(params object?[] args) =>
        Log(LogTAG.Fsm | LogTAG.GameModel | LogTAG.Config | LogTAG.Audio, args);

    /// <summary>
    /// Writes details about the services of the device. They are hidden unless <see cref="ActiveLogTag"/> also activates bits
    /// that have no named tag.
    /// </summary>
    public static void SdkDetailLog(params object?[] args) => Log((LogTAG)(-115), args);

    public static void ActiveLogTag(LogTAG mask) => activeTags = mask;

    public static void SetIsShowLog(bool on)
    {
        // Goes straight to the engine's log, so the notice appears whichever way the switch turns.
        // Setting the same value again writes nothing.
        if (on != isShowLog)
            EngineLog.Info(on ? "开启日志 (every step follows)" : "关闭日志 (from here on only what goes wrong)");
        isShowLog = on;
    }

    /// <summary>
    /// A null array, which is what a lone null argument passes, counts as one null value. An empty
    /// array gives just the prefix. The values 1, null and "a" become "1, null, a".
    /// </summary>
    public static string ObjectsToString(object?[]? args, string? prefix = null) =>
        prefix + string.Join(", ", (args ?? [null]).Select(static part => part?.ToString() ?? "null"));

    /// <summary>
    /// No bit of the tag may lie outside the active mask. With 011 active, tag 001 shows, but 101
    /// leaves 100 over and is hidden.
    /// </summary>
    static bool Shows(LogTAG tag) => isShowLog && (tag & ~activeTags) == 0;

    /// <summary>
    /// Takes no tag, so ActiveLogTag cannot hide these lines. They also carry no timestamp.
    /// </summary>
    static void Plain(string colour, string title, object?[] args)
    {
        if (isShowLog)
            EngineLog.Info($"<color=#{colour}>[{title}:]{ObjectsToString(args)}</color>");
    }

    static string Timestamp()
    {
        // Off the engine's main thread the frame stays empty, as in [12:30:05:120-].
        var frame = SynchronizationContext.Current is MainThread ? Time.FrameCount.ToString(CultureInfo.InvariantCulture) : "";
        return $"[{DateTime.Now:HH:mm:ss:fff}-{frame}]";
    }
}
