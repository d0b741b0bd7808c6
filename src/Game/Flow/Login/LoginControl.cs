using Zoqa.Engine;

namespace Zoqa.Flow;

/// <summary>
/// Logs the player in, and syncs their records with the server. Without a server, everything stays on this computer. The player
/// can always play, whatever the server does.
/// </summary>
public sealed partial class LoginControl : ControlBase<LoginControl>
{
    /// <summary>Values of the message to the title about a failed login.</summary>
    const int SecondAttempt = 1, GivenUp = 2;

    /// <summary>The only kind of device that the server knows.</summary>
    const string DeviceKind = "Android";

    /// <summary>
    /// Maximum number of restarts to load the server's records. If they never match, the game would otherwise restart forever.
    /// </summary>
    const int MaxRestarts = 2;

    static readonly TimeSpan uploadTimeoutAtExit = TimeSpan.FromSeconds(2), parametersTimeout = TimeSpan.FromSeconds(1),
        stepTimeout = TimeSpan.FromSeconds(10), comparisonTimeout = TimeSpan.FromSeconds(30);

    /// <summary>Number of restarts since the records on this computer last matched those on the server.</summary>
    static int restarts;

    /// <summary>Cancelled when the game ends, or no longer uses the server.</summary>
    readonly CancellationTokenSource ended = new();
    LoginSession? session;
    SaveUploads? uploads;
    bool isReconnecting;

    /// <summary>Whether the last step of the login has exceeded its time limit.</summary>
    bool isTimedOut;

    /// <summary>Asks a player who has played on two computers whether to keep the records of this one.</summary>
    public static Func<GameDataVersionMgr, Task<bool>> AskToKeepLocalShop { get; set; } = static shops =>
    {
        var message = GameFrameLang.Get("Login_both") + shops.Describe("Login_ours", "Login_theirs");
        return StartTrouble.Ask("StartTrouble_question", message, "Login_here", "Login_there");
    };

    /// <summary>
    /// Asks a guest who signs in to an account with a shop whether the guest's shop replaces it. Null to keep the account's shop.
    /// </summary>
    public static Func<Task<bool>>? AllowOldPlayerBindTourist { get; set; }

    /// <summary>
    /// Asks the player to confirm the secret words of a new account, because after a typing error they would not find it again.
    /// </summary>
    public static Func<string, Task<bool>> AskToOpenAccount { get; set; } = AskInDialog;

    /// <summary>Time from a lost connection to the next attempt. It doubles with each further attempt.</summary>
    public static TimeSpan FirstPause { get; set; } = TimeSpan.FromSeconds(10);

    /// <summary>Whether the game has restarted to load the records that it has downloaded.</summary>
    public static bool HasDownloadedShop => restarts > 0;

    /// <summary>Whether the player is logged in to the server.</summary>
    public bool isLoginSuc => session != null;

    /// <summary>Whether the first login has ended, successfully or not.</summary>
    public bool isLoginComplete { get; private set; }

    /// <summary>Whether the player is waiting at the title for the server.</summary>
    public bool IsAwaited => !isLoginComplete && State != LoginState.Idle;

    /// <summary>Whether a change of account is in progress.</summary>
    public bool isCutoverLogining { get; private set; }

    /// <summary>Whether the player is logged in to an account, and has not entered the words of another one since.</summary>
    public bool IsAccount => session is { User.IsGuest: false } && (LoginUserData.Account ?? session.User) == session.User;

    /// <summary>Number of the player on the server, which other players may see; 0 without a login.</summary>
    public long Uid => session?.Uid ?? 0;

    /// <summary>The text that the server had stored with the player's records at the login.</summary>
    public string UserExt => session?.UserExt ?? "";

    public LoginState State { get; private set; }

    public override void OnInit()
    {
        HttpManager.LoginInvalid += OnLoginInvalid;
        MsgDispatcher.AddEventListener(GlobalEventType.GameFocus, OnGameFocus);
        Platform.Quitting += OnQuitting;
    }

    public override void OnDispose()
    {
        ended.Cancel();
        HttpManager.LoginInvalid -= OnLoginInvalid;
        MsgDispatcher.RemoveEventListener(GlobalEventType.GameFocus, OnGameFocus);
        Platform.Quitting -= OnQuitting;
        uploads?.End();
        base.OnDispose();
    }

    /// <summary>
    /// Logs the player in and then calls <paramref name="afterLoginCom"/>, unless the game restarts with the server's records.
    /// </summary>
    public async void InitUserNetModule(Action afterLoginCom)
    {
        CLog.Log(LogTAG.Login, "初始化用户网络模块");
        await Task.Yield();
        var isOnline = HttpManager.Init();
        var parameters = AppInfoManager.FetchOnlineConfigParams();
        if (!isOnline)
            CLog.Log(LogTAG.Login, "Login:App没网");
        else if (!await Try(LogInAtStart(), afterError: true))
            return;
        await Task.WhenAny(parameters, Task.Delay(parametersTimeout));
        if (ended.IsCancellationRequested)
            return;
        if (!isLoginSuc)
            MsgDispatcher.SendMessage(GlobalEventType.WXStartUI_RefreshLoadShow, GivenUp);
        isLoginComplete = true;
        afterLoginCom();
        await PatchManager.Fetch();
        if (AppSetting.UseNewRes)
            await new PackagePatch(AssetPackage.Current).Update(PatchProcess.V1);
    }

    /// <summary>
    /// Signs in to another account, and sends <see cref="GlobalEventType.RefreshGoogleLoginState"/> unless the player cancels.
    /// </summary>
    /// <param name="words">Secret words of the account; empty to become a guest.</param>
    public async void CutoverLogin(string words)
    {
        if (isCutoverLogining)
            return;
        isCutoverLogining = true;
        ConfirmTips.ShowLoadingUI();
        Report(GameFrame.Report.login_request, new() { login_type = ChangeOfAccount });
        Report(GameFrame.Report.login_sdk, new() { login_result = 1 });
        var isDone = await Try<bool?>(SignIn(LoginUserData.Of(words)), afterError: false);
        if (ended.IsCancellationRequested)
            return;
        ConfirmTips.CloseLoadingUI();
        isCutoverLogining = false;
        if (isDone != true)
        {
            Enter(session == null ? LoginState.Idle : LoginState.LoginSuccess);
            if (isDone == null)
                return;
            ReportFailure();
            SDKToolManager.ShowToast(Lang.Text("Login_failed"));
        }
        MsgDispatcher.SendMessage(GlobalEventType.RefreshGoogleLoginState);
    }

    /// <summary>Deletes all data of the player, first on the server, because the game would load it again from there.</summary>
    /// <returns>False if something could not be deleted. The game then continues with the data on this computer.</returns>
    public async Task<bool> LogOut()
    {
        if (HttpManager.Server != null)
        {
            var answer = session == null ? default : await HttpManager.LoginTransmitter.RequestLoginOut(session.User.userId);
            if (answer.Data?.state != ResponseLoginOut.Deleted)
                return false;
        }
        uploads?.End();
        if (!EncryptedFileStore.ClearLocalData())
            return false;
        ended.Cancel();
        AppInfoManager.ForgetPlayer();
        return true;
    }

    /// <summary>Saves everything and restarts the game, which then logs in again.</summary>
    public static void Restart() => Restart(Startup.FirstScene);

    /// <summary>Saves everything and starts another game of this program.</summary>
    public static void Restart(string scene)
    {
        Save();
        Startup.RestartSoon(scene: scene);
    }

    /// <summary>
    /// Awaits a task of the login. Errors are only logged, so that they cannot prevent the player from playing.
    /// </summary>
    async Task<T> Try<T>(Task<T> work, T afterError)
    {
        try
        {
            return await work;
        }
        catch (Exception error)
        {
            Log.Error(this, error);
            return afterError;
        }
    }

    /// <summary>Runs a step of the login with a time limit.</summary>
    async Task<T> WithTimeout<T>(TimeSpan timeout, Func<CancellationToken, Task<T>> step)
    {
        using var cancellation = CancellationTokenSource.CreateLinkedTokenSource(ended.Token);
        cancellation.CancelAfter(timeout);
        var result = await step(cancellation.Token);
        isTimedOut = cancellation.IsCancellationRequested;
        return result;
    }

    /// <returns>False if the game restarts.</returns>
    async Task<bool> LogInAtStart()
    {
        var last = LoginUserData.Last;
        var before = GlobalData.LoginUserID;
        var user = last ?? LoginUserData.Account ?? LoginUserData.Guest;
        if (await CompareAtTitle(user, user == last || before == "" ? before : null) is { } compared)
        {
            var theirs = compared.Result == SyncState.Theirs || compared.Result == SyncState.Both && !await AskToKeepLocalShop(compared.Saves);
            if (ended.IsCancellationRequested)
                return false;
            if (!theirs && compared.Saves.Source == GamePath.DataPathOf(before))
            {
                restarts = 0;
                Continue(compared);
                return true;
            }
            compared.Uploads.End();
            if (restarts++ < MaxRestarts)
            {
                SwitchTo(compared.Saves, theirs);
                Startup.RestartSoon();
                return false;
            }
        }
        Enter(LoginState.Idle);
        ReportFailure();
        SDKToolManager.ShowToast(Lang.Text("Login_later"));
        Reconnect();
        return true;
    }

    /// <summary>
    /// Logs in and compares the records. For the owner of an account it tries twice, because the records on this computer may be
    /// outdated. There is no second attempt if the server cannot be reached.
    /// </summary>
    async Task<Comparison?> CompareAtTitle(LoginUserData user, string? from)
    {
        var compared = await Compare(user, from);
        if (compared != null || user.IsGuest || State == LoginState.CheckServerConnection || ended.IsCancellationRequested)
            return compared;
        MsgDispatcher.SendMessage(GlobalEventType.WXStartUI_RefreshLoadShow, SecondAttempt);
        return await Compare(user, from);
    }

    /// <summary>
    /// Signs in to an account and opens its shop. A new account takes over the guest's shop, others only if the guest wants it.
    /// </summary>
    /// <returns>Null if the player cancels.</returns>
    async Task<bool?> SignIn(LoginUserData user)
    {
        await UploadAll();
        if (await LogIn(user) is not { } login)
            return false;
        var isGuest = (session?.User ?? LoginUserData.Last) is null or { IsGuest: true };
        var before = (Words: AppInfoManager.GetAccount(), Id: GlobalData.LoginUserID);
        if (user != LoginUserData.Account && !await SetAccount(login, isGuest))
            return null;
        var movesGuestShop = session is { User.IsGuest: true } && (!login.IsUploaded || await AskToReplaceShop());
        var guest = movesGuestShop ? session : null;
        if (guest != null)
        {
            if (await Bind(login, guest) is not { } bound)
                return false;
            login = bound;
        }
        uploads?.End();
        if (login.Uid == Uid)
        {
            // It is the same player, so the login counts even if the comparison fails.
            user.Save();
            session = login;
            HttpManager.Token = login.Token;
        }
        // A guest who is not logged in takes over the records of this computer.
        var takesLocalRecords = session == null && !login.IsUploaded && isGuest;
        if (await Compare(login, guest != null ? $"{guest.Uid}" : takesLocalRecords ? before.Id : null) is not { } compared)
        {
            // The current shop stays open. A guest's new words are kept for another attempt; an account gets its own words back.
            if (login.Uid != Uid && session is { User.IsGuest: false })
                AppInfoManager.SetAccount(before.Words);
            Reconnect();
            return login.Uid == Uid;
        }
        var usesCurrentRecords = login.Uid == Uid || (session == null && compared.Saves.Source == GamePath.DataPathOf(before.Id));
        if (compared.Result == SyncState.Ours && usesCurrentRecords)
        {
            Continue(compared);
            return true;
        }
        compared.Uploads.End();
        // The account has a shop after all, and neither shop may replace the other without a question.
        if (takesLocalRecords && compared.Result == SyncState.Both)
            return false;
        Save();
        SwitchTo(compared.Saves, compared.Result == SyncState.Both ? null : compared.Result == SyncState.Theirs);
        DataManagerPool.SetSaveDisabled(true);
        if (guest == null && login.IsUploaded && !user.IsGuest)
            Screens.Show<StartLoginTipUI>();
        else
            Startup.RestartSoon();
        return true;
    }

    /// <summary>Saves the words of an account. If the account is new, asks the player to confirm them first.</summary>
    /// <returns>False if the player cancels.</returns>
    async Task<bool> SetAccount(LoginSession login, bool isGuest)
    {
        var words = login.User.IsGuest ? "" : login.User.userId;
        if (!login.IsUploaded && !await AskToOpenAccount(Lang.Text(isGuest ? "Login_newWords" : "Login_newShop", words).Trim()))
            return false;
        AppInfoManager.SetAccount(words);
        // Uploads again, because the player's records may have changed while the question was open.
        await UploadAll();
        return true;
    }

    static async Task<bool> AskToReplaceShop() => AllowOldPlayerBindTourist is { } ask && await ask();

    /// <summary>Moves the records of a guest to an account.</summary>
    /// <returns>The login to the account with the guest's records; null if it has failed.</returns>
    async Task<LoginSession?> Bind(LoginSession login, LoginSession guest)
    {
        Enter(LoginState.CutoverLoginSynData);
        var bound = await WithTimeout(stepTimeout, cancellation =>
        {
            LoginTransmitter server = new(login.Token, cancellation);
            return login.IsUploaded
                ? server.RequestCutoverLoginData(login.User.userId, guest.User.userId, guest.Uid, keepGuestUserId: false, $"{login.Uid}")
                : server.RequestCutoverLoginData(login.User.userId, guest.User.userId, guest.Uid);
        });
        if (!bound.IsOk || !IsLogin(bound.Data))
        {
            failure = "绑定数据超时";
            return null;
        }
        ReportPlayer(GameFrame.Report.login_bind);
        return login with { Uid = bound.Data.uid, Token = bound.Data.token };
    }

    /// <summary>Saves and uploads all records before the player leaves the shop.</summary>
    Task UploadAll()
    {
        Save();
        return Task.Run(() => uploads?.Flush(stepTimeout));
    }

    static Task<bool> AskInDialog(string question)
    {
        TaskCompletionSource<bool> answer = new();
        ConfirmTips.CloseLoadingUI();
        ConfirmTips.ShowConfirm(question, () =>
        {
            ConfirmTips.ShowLoadingUI();
            answer.SetResult(true);
        }, () => answer.SetResult(false));
        return answer.Task;
    }

    async Task<LoginSession?> LogIn(LoginUserData user)
    {
        Enter(LoginState.CheckServerConnection);
        var time = await WithTimeout(stepTimeout, static cancellation => ServerClock.RequestTime(new("", cancellation)));
        failure = isTimedOut ? "检查服务器连接超时" : "";
        if (time is not { } now)
            return null;
        if (!isCutoverLogining)
            Report(GameFrame.Report.login_request, new() { login_type = FirstLogin });
        TimeControl.I.SetTimeProvider(new ServerClock(now, ended.Token));
        Enter(LoginState.LoginServer);
        Report(GameFrame.Report.login_startserver);
        var answer = await WithTimeout(stepTimeout, cancellation => new LoginTransmitter("", cancellation).Login(new()
        {
            userId = user.userId,
            channel = user.type,
            deviceID = AppInfoManager.GetDeviceId(),
            packVersion = AppInfoManager.GetVersionName(),
            packId = AppInfoManager.GetAppChannel(),
            os = DeviceKind,
            env = Json.ToJson(new LoginExt()),
        }));
        var data = answer.IsOk && IsLogin(answer.Data) ? answer.Data : null;
        ReportServer(data);
        if (data == null)
        {
            failure = isTimedOut ? "登录服务器超时" : answer.IsOk ? "ReceiveLogin参数错误" : "网络异常";
            return null;
        }
        return new(user, data.uid, data.token, data.isDataUploaded) { IsNewDevice = data.isNewDevice, UserExt = data.userExt ?? "" };
    }

    static bool IsLogin(ResponseLoginInfo answer) =>
        answer.uid > 0 && answer.token != "" && answer.token.All(static letter => letter is > ' ' and <= '~');

    async Task<Comparison?> Compare(LoginUserData user, string? from) =>
        await LogIn(user) is { } login ? await Compare(login, from) : null;

    /// <summary>Compares the player's records with the server. Changes during the comparison are uploaded afterwards.</summary>
    async Task<Comparison?> Compare(LoginSession login, string? from)
    {
        Enter(LoginState.LoginSynData);
        var saves = new GameDataVersionMgr(login, from);
        var newUploads = new SaveUploads(saves, Reconnect);
        if (await WithTimeout(comparisonTimeout, saves.Compare) is { } result && !ended.IsCancellationRequested)
        {
            ReportPlayer(GameFrame.Report.login_syndata_fsmsuccess);
            return new(saves, newUploads, result);
        }
        failure = "同步数据超时";
        newUploads.End();
        return null;
    }

    /// <summary>
    /// Switches to the player of a login, with their folder and records. Everything is written together or not at all.
    /// </summary>
    /// <param name="theirs">Whether the server's records replace those on this computer; null to ask the player at the next
    /// start.</param>
    static void SwitchTo(GameDataVersionMgr saves, bool? theirs)
    {
        saves.Session.User.Save();
        if (GlobalData.LoginUserID != $"{saves.Session.Uid}")
            Report(GameFrame.Report.login_SynDatachangeuser, new() { login_uid = $"{saves.Session.Uid}", login_lastuid = GlobalData.LoginUserID });
        GlobalData.LoginUserID = $"{saves.Session.Uid}";
        UserDataPrefs.OnSave();
        if (theirs is { } known)
            saves.Settle(known);
        SaveQueue.Flush();
    }

    /// <summary>Completes the login without a restart, because the records in memory stay valid.</summary>
    void Continue(Comparison compared)
    {
        SwitchTo(compared.Saves, theirs: false);
        session = compared.Saves.Session;
        uploads = compared.Uploads;
        HttpManager.Token = session.Token;
        uploads.Start();
        Enter(LoginState.LoginSuccess);
        ReportPlayer(GameFrame.Report.login_success);
    }

    /// <summary>
    /// Tries to log in again until it succeeds, but only while the window is focused: the player may be using another computer.
    /// </summary>
    async void Reconnect()
    {
        if (isReconnecting)
            return;
        isReconnecting = true;
        for (var pause = FirstPause; !await Try(TryReconnect(pause), afterError: false); pause *= pause < FirstPause * 30 ? 2 : 1)
        {
        }
        isReconnecting = false;
    }

    /// <returns>Whether no further attempt is needed.</returns>
    async Task<bool> TryReconnect(TimeSpan pause)
    {
        await Task.WhenAny(Task.Delay(pause, ended.Token));
        // The player may have signed in during the pause.
        if (ended.IsCancellationRequested || uploads is { IsOver: false })
            return true;
        if (!GameFrameMono.HasFocus || isCutoverLogining)
            return false;
        if (session != null && await CheckLogin() is not 0 and var code)
            return HttpErrorCode.EndsLogin(code);
        var before = GlobalData.LoginUserID;
        if (await Compare(session?.User ?? LoginUserData.Last ?? LoginUserData.Account ?? LoginUserData.Guest, before) is not { } compared)
            return false;
        if (isCutoverLogining || uploads is { IsOver: false })
        {
            compared.Uploads.End();
            return false;
        }
        if (compared.Result == SyncState.Ours && compared.Saves.Source == GamePath.DataPathOf(before))
        {
            Continue(compared);
            MsgDispatcher.SendMessage(GlobalEventType.RefreshGoogleLoginState);
            return true;
        }
        compared.Uploads.End();
        OnLoginInvalid(HttpErrorCode.TOKEN_NO);
        return true;
    }

    /// <summary>
    /// Asks the server whether the login is still valid. Returns 0 if it is, otherwise the result code, for example because the
    /// player has logged in on another computer.
    /// </summary>
    static async Task<int> CheckLogin() => (await HttpManager.LoginTransmitter.UserIsExists()).Code;

    /// <summary>
    /// Stops using the server and tells the player, who can restart the game or continue on the other computer.
    /// </summary>
    void OnLoginInvalid(int code)
    {
        if (!isLoginComplete || ended.IsCancellationRequested)
            return;
        ended.Cancel();
        uploads?.End();
        Screens.Show<LoginTipUI>(code);
    }

    void OnGameFocus(object[] args)
    {
        if ((bool)args[0] && isLoginSuc)
            _ = CheckLogin();
    }

    /// <summary>Uploads the last changes, so that the player finds them on another computer.</summary>
    void OnQuitting() => uploads?.Flush(uploadTimeoutAtExit);

    static void Save()
    {
        UserDataPrefs.OnSave();
        DataManagerPool.Instance.SaveData();
    }

    void Enter(LoginState state)
    {
        Report(GameFrame.Report.login_leavefsm, new() { login_fsmname = $"{State}" });
        State = state;
        Report(GameFrame.Report.login_enterfsm, new() { login_fsmname = $"{state}" });
        MsgDispatcher.SendMessage(GlobalEventType.LoginProgress, state);
    }

    sealed record Comparison(GameDataVersionMgr Saves, SaveUploads Uploads, SyncState Result);
}
