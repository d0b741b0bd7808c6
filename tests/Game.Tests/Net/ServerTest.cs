/*
 * Prepares a small game around a local server and puts the global settings back afterwards. The
 * field initializers copy the static settings, the constructor defines layers and templates and
 * starts the framework, and Dispose closes the server before it restores the copies. Tests derive
 * from this class, steer the server through its properties and read the collected log lines.
 */
using Zoqa.Engine;
using Zoqa.Engine.Drawing;

namespace Zoqa.Tests.Net;

/// <summary>Provides a server on this computer, and the templates that a small game needs.</summary>
public abstract class ServerTest : AssetTest
{
    static readonly string layers = string.Concat(Enum.GetNames<EUINode>().Select(name => $"""<rect name="{name}"/>"""));

    /// <summary>
    /// Field initializers run before the base constructor, so these copies hold the values from
    /// before the base class could change them.
    /// </summary>
    readonly IReadOnlyList<string> sortingLayersBefore = SortingLayers.Names;
    readonly string folderBefore = Platform.UserFolder;
    readonly object servicesBefore = SdkBridge.Services;
    readonly (TimeSpan, TimeSpan, TimeSpan) pausesBefore = (SaveUploads.Interval, HttpManager.Timeout, LoginControl.FirstPause);
    readonly Func<GameDataVersionMgr, Task<bool>> questionBefore = LoginControl.AskToKeepLocalShop;

    protected ServerTest()
    {
        SortingLayers.Define("Default", "UIWindow");
        Startup.DefineElements();
        AddTemplate("scenes/Start", """<object name="Scene"/>""");
        AddTemplate("UI/UIRoot", $"""<rect name="UIRoot">{layers}<rect name="Loading" active="false"/></rect>""");
        AddTemplate("UI/LoadingUI", """<rect name="LoadingUI"/>""");
        AddTemplate("UI/MainMenu/LoginTipUI", """
            <screen name="LoginTipUI"><text name="logoText"/><button name="reStart"/><button name="goOn"/></screen>
            """);
        AddTemplate("UI/MainMenu/StartLoginTipUI", """<screen name="StartLoginTipUI"><button name="btnContinue"/><button name="close"/></screen>""");
        StartFramework();
        GameFrameEntry.Shutdown();
        // With pauses of one millisecond, uploads and repeated logins happen within a test's few
        // frames.
        SaveUploads.Interval = TimeSpan.FromMilliseconds(1);
        LoginControl.FirstPause = TimeSpan.FromMilliseconds(1);
        Log.Written += AddLine;
    }

    protected TestServer Server { get; } = new();

    /// <summary>All lines of the log.</summary>
    protected List<string> Lines { get; } = [];

    public override void Dispose()
    {
        Log.Written -= AddLine;
        // Disposing the server installs offline services, so this must come before the earlier
        // services are restored.
        Server.Dispose();
        (SaveUploads.Interval, HttpManager.Timeout, LoginControl.FirstPause) = pausesBefore;
        LoginControl.AskToKeepLocalShop = questionBefore;
        Platform.UserFolder = folderBefore;
        SdkBridge.Services = servicesBefore;
        SortingLayers.Define([.. sortingLayersBefore]);
        base.Dispose();
    }

    void AddLine(LogLevel level, string line)
    {
        lock (Lines)
            Lines.Add($"{level} {line}");
    }
}
