using Zoqa.Engine;

namespace GameFrame;

/// <summary>Publishers keep their servers apart.</summary>
public enum DomainGroup { None, A, B, C, D, E, F, G, H }

/// <summary>What each publisher of the game has of his own: the group of his servers, and the screens that speak in his name.</summary>
public sealed class ResourceCollection : Component
{
    public static ResourceCollection? Current { get; private set; }

    public DomainGroup domainGroup { get; set; } = DomainGroup.A;

    /// <summary>The template that asks how the player likes the game.</summary>
    public string? Evaluate { get; set; }

    /// <summary>The template that deletes his account, for a high screen.</summary>
    public string? LoginoutUIV { get; set; }

    /// <summary>The same for a wide one.</summary>
    public string? LoginoutUIH { get; set; }

    /// <summary>Warns of a game that speaks with the servers of another publisher.</summary>
    public static void CheckDomain()
    {
        var group = SDKToolManager.GetGameNetGroup();
        if (Current == null || group == "")
            return;
        CLog.Log("检测域名是否合规");
        var own = Current.domainGroup == DomainGroup.None ? "O" : $"{Current.domainGroup}";
        if (own == group)
            return;
        CLog.Error($"域名不合法：资管桶选择的是[{own}]域名，实际发布任务为[{group}]");
        GlobalData.Device.ShowToast("错误!，域名隔离发生异常!!!");
    }

    protected override void Awake() => Current = this;

    protected override void OnDestroy()
    {
        if (Current == this)
            Current = null;
    }
}
