using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Tests.Net;

/// <summary>A computer with its own data folder, which runs a small game. The game has two records: a till and shelves.</summary>
public sealed class Machine : IDisposable
{
    readonly string name = "machine" + Guid.NewGuid().ToString("N");
    readonly Services services;
    World? world;

    public Machine(TestServer server, string account = "")
    {
        Folder = Directory.CreateTempSubdirectory("zoqa").FullName;
        services = new(name) { Host = server.Host, Account = account };
    }

    public string Folder { get; }

    /// <summary>Id by which the server knows the guest of this computer.</summary>
    public string DeviceId => name;

    /// <summary>Host of the server; empty for none.</summary>
    public string Host { get => services.Host; set => services.Host = value; }

    public string Account { get => services.Account; set => services.Account = value; }

    /// <summary>Host of a separate server for letters.</summary>
    public string MailHost { init => services.MailHost = value; }

    /// <summary>Host of the service that checks whether others may read a text.</summary>
    public string WordHost { set => services.WordHost = value; }

    /// <summary>Device services of this computer, as the game sees them.</summary>
    public object Device => services;

    public bool IsPlaying => world != null;

    public static Till Till => DataManagerPool.Instance.GetModel<Till>()!;

    public static Shelves Shelves => DataManagerPool.Instance.GetModel<Shelves>()!;

    public List<string> Toasts => services.Toasts;

    public void Dispose()
    {
        if (IsPlaying)
            Kill();
        Directory.Delete(Folder, true);
    }

    /// <summary>Starts the game, and waits until the start is complete.</summary>
    public void Open()
    {
        Platform.UserFolder = Folder;
        SdkBridge.Services = services;
        MainThread.Claim();
        world = new();
        CreateScene();
        RunUntil(static () => GameStartEntry.IsComplete);
    }

    /// <summary>Buys a thing for one coin. Both records change.</summary>
    public static void Buy(string what)
    {
        Till.data.coins--;
        Till.data.sold.Add(what);
        Till.Save();
        Shelves.data.goods.Add(what);
        Shelves.Save();
    }

    /// <summary>Ends the game in the regular way, as when the player closes its window.</summary>
    public void Close()
    {
        Platform.Quitting.Raise();
        ShutDown();
    }

    /// <summary>Ends the game as a crash does: nothing more is saved.</summary>
    public void Kill()
    {
        SaveQueue.Discard();
        DataManagerPool.SetSaveDisabled(true);
        ShutDown();
    }

    public void RunUntil(Func<bool> until)
    {
        for (var end = DateTime.UtcNow.AddSeconds(20); !until(); RunFrame())
            Assert.True(DateTime.UtcNow < end, "The condition was not met in time");
    }

    /// <summary>Runs frames until a task is complete, and returns its result.</summary>
    public T Wait<T>(Task<T> task)
    {
        RunUntil(() => task.IsCompleted);
        return task.Result;
    }

    public void RunFrame()
    {
        MainThread.Enter();
        world!.Step(0.01);
        world.EndFrame();
        // When the game restarts, its first scene is gone and has to be created again.
        if (GameObject.FindObjectOfType<GameStartEntry>() == null)
            CreateScene();
        Thread.Yield();
    }

    /// <summary>All purchases in shops that were put aside.</summary>
    public IEnumerable<string> PutAside() => FilesOf("Aside");

    /// <summary>All purchases that are saved on the disk.</summary>
    public IEnumerable<string> Saved() => FilesOf(AppSetting.MineGameName);

    IEnumerable<string> FilesOf(string part)
    {
        Platform.UserFolder = Folder;
        var folder = GamePath.RootPath + part;
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder, "Till.txt", SearchOption.AllDirectories) : [])
        {
            var till = new Till();
            Assert.True(till.UpdateDataCallBack(EncryptedFileStore.ReadGameDataText(file)));
            foreach (var thing in till.data.sold)
                yield return thing;
        }
    }

    public T? Screen<T>() where T : BaseUI => GameFrameEntry.GetModule<UIModule>().GetUI<T>() is { isInstance: true } shown ? shown : null;

    void ShutDown()
    {
        GameObject.FindObjectOfType<GameStartEntry>()?.GameObject.Destroy();
        GameFrameEntry.Shutdown();
        MsgDispatcher.ClearEvent();
        UserDataPrefs.Reset();
        TimeControl.I.OnDispose();
        world = null;
    }

    static void CreateScene()
    {
        var canvas = GameObject.Rect("GFUICanvas");
        canvas.Tag = "GFUICanvas";
        canvas.AddComponent<Canvas>();
        new GameObject("UICamera", canvas.Transform).AddComponent<Camera>();
        var start = new GameObject("Start");
        var entry = start.AddComponent<GameStartEntry>();
        (entry.gameId, entry.m_Fastmode) = (3001, true);
        start.AddComponent<Game>();
    }

    sealed class Game : IGameStart
    {
        protected override void InitPatchManager() => LoadingUIShow();

        protected override void InitConfig() => InitConfigOver();

        protected override void RegisterLogicCtr()
        {
            GameFrameEntry.GetModule<MineGameLogicModule>().RegisterLogicCtr(TimeControl.I, true);
            GameFrameEntry.GetModule<MineGameLogicModule>().RegisterLogicCtr(LoginControl.I, true);
        }

        protected override void StartGame()
        {
            // These replace the records of the real game.
            DataManagerPool.Instance.AddModel(new Till(), true);
            DataManagerPool.Instance.AddModel(new Shelves(), true);
            LoginControl.I.InitUserNetModule(GameStartEntry.Complete);
        }
    }

    sealed class Services(string id) : OfflineServices
    {
        public string Host { get; set; } = "";

        public string Account { get; set; } = "";

        public string MailHost { get; set; } = "";

        public string WordHost { get; set; } = "";

        public List<string> Toasts { get; } = [];

        public new string getDeviceId() => id;

        public new string getAccount() => Account;

        public new void setAccount(string words) => Account = words;

        public new int getNetworkingStateStatic() => Host == "" ? 0 : 1;

        public new string getGameBizDomainStatic(string game, string business) => business == "mini-mail" ? MailHost : Host;

        public new string getSDKDomain(string service) => WordHost;

        public void showToast(string text) => Toasts.Add(text);
    }
}

public sealed class TillRecord
{
    public int coins = 1000;
    public List<string> sold = [];
}

public sealed class ShelvesRecord
{
    public List<string> goods = [];
}

public sealed class Till : DataManager<TillRecord>;

public sealed class Shelves : DataManager<ShelvesRecord>;
