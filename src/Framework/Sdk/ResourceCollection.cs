using Zoqa.Engine;

namespace GameFrame;

/// <summary>Group of servers. Each publisher has its own.</summary>
public enum DomainGroup { None, A, B, C, D, E, F, G, H }

/// <summary>
/// Settings that differ between the publishers of the game: the group of servers, and the templates of some screens.
/// </summary>
public sealed class ResourceCollection : Component
{
    public static ResourceCollection? Current { get; private set; }

    public DomainGroup domainGroup { get; set; } = DomainGroup.A;

    /// <summary>Template of the screen that asks for a rating.</summary>
    public string? Evaluate { get; set; }

    /// <summary>Template of the screen that deletes the account, in portrait format.</summary>
    public string? LoginoutUIV { get; set; }

    /// <summary>Template of the screen that deletes the account, in landscape format.</summary>
    public string? LoginoutUIH { get; set; }

    /// <summary>Shows a warning if the game uses the servers of another publisher.</summary>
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
