using Zoqa.Engine;
using Zoqa.MainMenu;

namespace Zoqa.Flow;

/// <summary>
/// Logs the player in, and keeps his records and those on the server together. Without a server the first attempt ends at
/// once, and everything stays on this computer. Whatever the server does, the game is played.
/// </summary>
public sealed partial class LoginControl : ControlBase<LoginControl>
{
    /// <summary>What the title hears of a login that fails.</summary>
    const int SecondAttempt = 1, GivenUp = 2;

    /// <summary>The only kind of device that the server knows.</summary>
    const string DeviceKind = "Android";

    /// <summary>A server whose records never fit would have the game begin anew for ever.</summary>
    const int MostRestarts = 2;

    static readonly TimeSpan lastUploads = TimeSpan.FromSeconds(2), longestLook = TimeSpan.FromSeconds(1),
        longestStep = TimeSpan.FromSeconds(10), longestComparison = TimeSpan.FromSeconds(30);

    static int restarts;

    readonly CancellationTokenSource end = new();
    LoginSession? session;
    SaveUploads? uploads;
    bool isReconnecting, isLate;

    /// <summary>Asks a player who played here and somewhere else whether he wants to keep what is here.</summary>
    public static Func<GameDataVersionMgr, Task<bool>> IsToStay { get; set; } = static shops =>
        StartTrouble.Ask("StartTrouble_question", GameFrameLang.Get("Login_both") + shops.Describe("Login_ours", "Login_theirs"), "Login_here", "Login_there");

    /// <summary>
    /// Asks a guest who signs in to an account with a shop of its own whether he brings his own along in its place. Null: nobody
    /// is asked, and the account's shop opens.
    /// </summary>
    public static Func<Task<bool>>? AllowOldPlayerBindTourist { get; set; }

    /// <summary>Asks whether the player means his words when no shop has them yet: after a slip he would look for his shop in vain elsewhere.</summary>
    public static Func<string, Task<bool>> IsToOpen { get; set; } = Ask;

    /// <summary>After a lost connection, until the next attempt; each further one takes twice as long.</summary>
    public static TimeSpan FirstPause { get; set; } = TimeSpan.FromSeconds(10);

    /// <summary>The player is logged in to the server.</summary>
    public bool isLoginSuc => session != null;

    /// <summary>The first attempt is over, well or badly.</summary>
    public bool isLoginComplete { get; private set; }

    /// <summary>The player waits at the title for the server.</summary>
    public bool IsAwaited => !isLoginComplete && State != LoginState.Idle;

    /// <summary>A change of account is under way.</summary>
    public bool isCutoverLogining { get; private set; }

    /// <summary>The player is signed in to his account; when he names another one, no more.</summary>
    public bool IsAccount => session is { User.IsGuest: false } && (LoginUserData.Account ?? session.User) == session.User;

    /// <summary>The player's number on the server, which others may see; 0 without a login.</summary>
    public long Uid => session?.Uid ?? 0;

    /// <summary>A text that lay beside his records when he logged in.</summary>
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
        end.Cancel();
        HttpManager.LoginInvalid -= OnLoginInvalid;
        MsgDispatcher.RemoveEventListener(GlobalEventType.GameFocus, OnGameFocus);
        Platform.Quitting -= OnQuitting;
        uploads?.End();
        base.OnDispose();
    }

    /// <summary>Goes on when the first attempt is over; or the game begins anew with what the player has on the server.</summary>
    public async void InitUserNetModule(Action afterLoginCom)
    {
        CLog.Log(LogTAG.Login, "初始化用户网络模块");
        await Task.Yield();
        var isOnline = HttpManager.Init();
        var set = AppInfoManager.FetchOnlineConfigParams();
        if (!isOnline)
            CLog.Log(LogTAG.Login, "Login:App没网");
        else if (!await Try(EnterFirst(), afterError: true))
            return;
        await Task.WhenAny(set, Task.Delay(longestLook));
        if (end.IsCancellationRequested)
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
    /// Signs in to another account. The end, well or badly, is told by "RefreshGoogleLoginState"; nothing has changed for a player
    /// who takes his words back.
    /// </summary>
    /// <param name="words">Without any he is a guest again.</param>
    public async void CutoverLogin(string words)
    {
        if (isCutoverLogining)
            return;
        isCutoverLogining = true;
        ConfirmTips.ShowLoadingUI();
        Report(GameFrame.Report.login_request, new() { login_type = ChangeOfAccount });
        Report(GameFrame.Report.login_sdk, new() { login_result = 1 });
        var isDone = await Try<bool?>(SignIn(LoginUserData.Of(words)), afterError: false);
        if (end.IsCancellationRequested)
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

    /// <summary>Deletes all that the game has of the player, on the server first: what stays there would come back.</summary>
    /// <returns>False when everything is as it was.</returns>
    public async Task<bool> LogOut()
    {
        if (HttpManager.Server != null)
        {
            var answer = session == null ? default : await HttpManager.LoginTransmitter.RequestLoginOut(session.User.userId);
            if (answer.Data?.state != ResponseLoginOut.Gone)
                return false;
        }
        uploads?.End();
        if (!EncryptedFileStore.ClearLocalData())
            return false;
        end.Cancel();
        AppInfoManager.ForgetPlayer();
        return true;
    }

    /// <summary>The game begins anew, and logs in again.</summary>
    public static void BeginAnew() => BeginAnew(Startup.FirstScene);

    /// <summary>Another game of this program begins, and finds everything saved.</summary>
    public static void BeginAnew(string scene)
    {
        Save();
        Startup.AgainSoon(scene: scene);
    }

    /// <summary>No mistake in here may keep the player from his shop.</summary>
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

    /// <summary>Each step of a login has a time of its own.</summary>
    async Task<T> Within<T>(TimeSpan patience, Func<CancellationToken, Task<T>> step)
    {
        using var giveUp = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
        giveUp.CancelAfter(patience);
        var result = await step(giveUp.Token);
        isLate = giveUp.IsCancellationRequested;
        return result;
    }

    /// <returns>False when the game begins anew.</returns>
    async Task<bool> EnterFirst()
    {
        var (last, before) = (LoginUserData.Last, GlobalData.LoginUserID);
        var user = last ?? LoginUserData.Account ?? LoginUserData.Guest;
        if (await MeetAtTitle(user, user == last || before == "" ? before : null) is { } met)
        {
            var theirs = met.How == SaveMeeting.Theirs || met.How == SaveMeeting.Both && !await IsToStay(met.Saves);
            if (end.IsCancellationRequested)
                return false;
            if (!theirs && met.Saves.Source == GamePath.DataPathOf(before))
            {
                restarts = 0;
                GoOn(met);
                return true;
            }
            met.Sending.End();
            if (restarts++ < MostRestarts)
            {
                Take(met.Saves, theirs);
                Startup.AgainSoon();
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
    /// The owner of an account may have played somewhere else: a moment's trouble shall not open the shop as he left it here. A
    /// server that is out of reach keeps nobody waiting twice.
    /// </summary>
    async Task<Meeting?> MeetAtTitle(LoginUserData user, string? from)
    {
        var met = await Meet(user, from);
        if (met != null || user.IsGuest || State == LoginState.CheckServerConnection || end.IsCancellationRequested)
            return met;
        MsgDispatcher.SendMessage(GlobalEventType.WXStartUI_RefreshLoadShow, SecondAttempt);
        return await Meet(user, from);
    }

    /// <summary>An empty account takes over what the guest has; one with a shop of its own opens that, unless he brings his along.</summary>
    /// <returns>Null when he takes his words back.</returns>
    async Task<bool?> SignIn(LoginUserData user)
    {
        await SendAll();
        if (await LogIn(user) is not { } login)
            return false;
        var isGuest = (session?.User ?? LoginUserData.Last) is null or { IsGuest: true };
        var before = (Words: AppInfoManager.GetAccount(), Id: GlobalData.LoginUserID);
        if (user != LoginUserData.Account)
        {
            var words = user.IsGuest ? "" : user.userId;
            if (!login.IsUploaded && !await IsToOpen(Lang.Text(isGuest ? "Login_newWords" : "Login_newShop", words).Trim()))
                return null;
            AppInfoManager.SetAccount(words);
            // The shop went on while he thought about it.
            await SendAll();
        }
        var guest = session is { User.IsGuest: true } && (!login.IsUploaded || (AllowOldPlayerBindTourist is { } ask && await ask())) ? session : null;
        if (guest != null)
        {
            if (await Bind(login, guest) is not { } bound)
                return false;
            login = bound;
        }
        uploads?.End();
        if (login.Uid == Uid)
        {
            // The shop stays the same, whatever the server says from here on.
            user.Save();
            session = login;
            HttpManager.Token = login.Token;
        }
        // A guest whom the server has not met in this run brings along what lies here.
        var comesAlong = session == null && !login.IsUploaded && isGuest;
        if (await Meet(login, guest != null ? $"{guest.Uid}" : comesAlong ? before.Id : null) is not { } met)
        {
            // He stays in his shop. A guest's new words are tried again.
            if (login.Uid != Uid && session is { User.IsGuest: false })
                AppInfoManager.SetAccount(before.Words);
            Reconnect();
            return login.Uid == Uid;
        }
        if (met.How == SaveMeeting.Ours && (login.Uid == Uid || (session == null && met.Saves.Source == GamePath.DataPathOf(before.Id))))
        {
            GoOn(met);
            return true;
        }
        met.Sending.End();
        // The account has a shop after all, and neither may take the other's place unasked.
        if (comesAlong && met.How == SaveMeeting.Both)
            return false;
        Save();
        Take(met.Saves, met.How == SaveMeeting.Both ? null : met.How == SaveMeeting.Theirs);
        DataManagerPool.SetSaveDisabled(true);
        if (guest == null && login.IsUploaded && !user.IsGuest)
            GameFrameEntry.GetModule<UIModule>().Show<StartLoginTipUI>();
        else
            Startup.AgainSoon();
        return true;
    }

    /// <summary>Brings the shop of a guest along into an account.</summary>
    /// <returns>The login to both.</returns>
    async Task<LoginSession?> Bind(LoginSession login, LoginSession guest)
    {
        Enter(LoginState.CutoverLoginSynData);
        var bound = await Within(longestStep, giveUp =>
        {
            LoginTransmitter server = new(login.Token, giveUp);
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

    /// <summary>The server has all of a shop before the player leaves it.</summary>
    Task SendAll()
    {
        Save();
        return Task.Run(() => uploads?.Flush(longestStep));
    }

    static Task<bool> Ask(string question)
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
        var time = await Within(longestStep, static giveUp => ServerClock.Ask(new("", giveUp)));
        failure = isLate ? "检查服务器连接超时" : "";
        if (time is not { } now)
            return null;
        if (!isCutoverLogining)
            Report(GameFrame.Report.login_request, new() { login_type = FirstLogin });
        TimeControl.I.SetTimeProvider(new ServerClock(now, end.Token));
        Enter(LoginState.LoginServer);
        Report(GameFrame.Report.login_startserver);
        var answer = await Within(longestStep, giveUp => new LoginTransmitter("", giveUp).Login(new()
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
            failure = isLate ? "登录服务器超时" : answer.IsOk ? "ReceiveLogin参数错误" : "网络异常";
            return null;
        }
        return new(user, data.uid, data.token, data.isDataUploaded) { IsNewDevice = data.isNewDevice, UserExt = data.userExt ?? "" };
    }

    static bool IsLogin(ResponseLoginInfo answer) => answer.uid > 0 && answer.token != "" && answer.token.All(static letter => letter is > ' ' and <= '~');

    async Task<Meeting?> Meet(LoginUserData user, string? from) => await LogIn(user) is { } login ? await Meet(login, from) : null;

    /// <summary>What changes while the records are compared is sent afterwards.</summary>
    async Task<Meeting?> Meet(LoginSession login, string? from)
    {
        Enter(LoginState.LoginSynData);
        var saves = new GameDataVersionMgr(login, from);
        var sending = new SaveUploads(saves, Reconnect);
        if (await Within(longestComparison, saves.Compare) is { } how && !end.IsCancellationRequested)
        {
            ReportPlayer(GameFrame.Report.login_syndata_fsmsuccess);
            return new(saves, sending, how);
        }
        failure = "同步数据超时";
        sending.End();
        return null;
    }

    /// <summary>The player's name, his folder and his records change together or not at all.</summary>
    /// <param name="theirs">Null leaves the records as they are, for the next start to ask.</param>
    static void Take(GameDataVersionMgr saves, bool? theirs)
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

    /// <summary>The game goes on with the records that it has in memory.</summary>
    void GoOn(Meeting met)
    {
        Take(met.Saves, theirs: false);
        (session, uploads) = (met.Saves.Session, met.Sending);
        HttpManager.Token = session.Token;
        uploads.Start();
        Enter(LoginState.LoginSuccess);
        ReportPlayer(GameFrame.Report.login_success);
    }

    /// <summary>Tries again and again while the player is there; somewhere else he may be playing with the same records.</summary>
    async void Reconnect()
    {
        if (isReconnecting)
            return;
        isReconnecting = true;
        for (var pause = FirstPause; !await Try(IsBack(pause), afterError: false); pause *= pause < FirstPause * 30 ? 2 : 1)
        {
        }
        isReconnecting = false;
    }

    /// <returns>Whether there is nothing more to try.</returns>
    async Task<bool> IsBack(TimeSpan pause)
    {
        await Task.WhenAny(Task.Delay(pause, end.Token));
        // The player may have signed in meanwhile.
        if (end.IsCancellationRequested || uploads is { IsOver: false })
            return true;
        if (!GameFrameMono.HasFocus || isCutoverLogining)
            return false;
        if (session != null && await CheckLogin() is not 0 and var code)
            return HttpErrorCode.EndsLogin(code);
        var before = GlobalData.LoginUserID;
        if (await Meet(session?.User ?? LoginUserData.Last ?? LoginUserData.Account ?? LoginUserData.Guest, before) is not { } met)
            return false;
        if (isCutoverLogining || uploads is { IsOver: false })
        {
            met.Sending.End();
            return false;
        }
        if (met.How == SaveMeeting.Ours && met.Saves.Source == GamePath.DataPathOf(before))
        {
            GoOn(met);
            MsgDispatcher.SendMessage(GlobalEventType.RefreshGoogleLoginState);
            return true;
        }
        met.Sending.End();
        OnLoginInvalid(HttpErrorCode.TOKEN_NO);
        return true;
    }

    /// <summary>Another computer may have taken over meanwhile.</summary>
    static async Task<int> CheckLogin() => (await HttpManager.LoginTransmitter.UserIsExists()).Code;

    /// <summary>From here on this game keeps away from the server: the player goes on with what that has, or where he plays now.</summary>
    void OnLoginInvalid(int code)
    {
        if (!isLoginComplete || end.IsCancellationRequested)
            return;
        end.Cancel();
        uploads?.End();
        GameFrameEntry.GetModule<UIModule>().Show<LoginTipUI>(code);
    }

    void OnGameFocus(object[] args)
    {
        if ((bool)args[0] && isLoginSuc)
            _ = CheckLogin();
    }

    /// <summary>What was saved last is to be there when the player opens another computer.</summary>
    void OnQuitting() => uploads?.Flush(lastUploads);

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

    sealed record Meeting(GameDataVersionMgr Saves, SaveUploads Sending, SaveMeeting How);
}
